namespace Client.Net;

/// <summary>An answer of the payment service: "result,code,text".</summary>
public sealed record HttpResult(int result, int code, string msg)
{
    /// <summary>Reads an answer; null if it has another format.</summary>
    public static HttpResult? Parse(string answer) =>
        answer.Split(',', 3) is [var result, var code, var msg] && int.TryParse(result, out var r) && int.TryParse(code, out var c)
            ? new HttpResult(r, c, msg)
            : null;
}
