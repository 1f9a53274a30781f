using System.Text.Json;

namespace Client.Hall;

/// <summary>Answer of the order service.</summary>
/// <param name="Message">Reason for a refusal.</param>
public sealed record OrderAnswer(bool Accepted, string Message, string OrderID)
{
    /// <summary>Parses an answer. Returns null for other formats.</summary>
    public static OrderAnswer? Parse(string reply)
    {
        try
        {
            using var json = JsonDocument.Parse(reply);
            return json.RootElement.ValueKind == JsonValueKind.Object && json.RootElement.TryGetProperty("valid", out var valid)
                ? new OrderAnswer(valid.ToString() is "true" or "True", Text("msg"), Text("OrderID"))
                : null;

            string Text(string name) => json.RootElement.TryGetProperty(name, out var value) ? value.ToString() : "";
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
