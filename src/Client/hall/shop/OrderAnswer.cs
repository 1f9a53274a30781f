using System.Text.Json;

namespace Client.Hall;

/// <summary>What the order service says to an order.</summary>
/// <param name="Message">Why it was refused.</param>
public sealed record OrderAnswer(bool Accepted, string Message, string OrderID)
{
    /// <summary>Nothing for an answer of another form.</summary>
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
