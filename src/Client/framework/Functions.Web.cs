using Client.Net;
using Client.Ui;

namespace Client.Framework;

/// <summary>Web requests for scripts that need the answer before they continue.</summary>
public static partial class Functions
{
    /// <summary>Sends a form and returns the answer, blocking the game until it arrives. Errors are shown to the player.</summary>
    public static string HttpPost(string Url, string postDataStr)
    {
        using var patience = new CancellationTokenSource(HttpWeb.Patience);
        try
        {
            using var request = HttpWeb.Ask(Url, postDataStr);
            using var answer = HttpWeb.Http.Send(request, patience.Token);
            if (!answer.IsSuccessStatusCode) GlobalTip.Instance?.ShowErrorTip(HttpWeb.Refusal(answer.StatusCode));
            using var reader = new StreamReader(answer.Content.ReadAsStream(patience.Token));
            return reader.ReadToEnd();
        }
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException or IOException or UriFormatException)
        {
            GlobalTip.Instance?.ShowErrorTip(HttpWeb.Report(Url, error));
            return "";
        }
    }
}
