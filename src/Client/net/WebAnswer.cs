using System.Text.Json;

namespace Client.Net;

/// <summary>The answer of a web service to a request of the player: a code and a text to show.</summary>
public sealed record WebAnswer(int Code, string Msg)
{
    /// <summary>Reads an answer; null if it has another format.</summary>
    public static WebAnswer? Parse(string text)
    {
        try
        {
            using var json = JsonDocument.Parse(text);
            return json.RootElement.ValueKind == JsonValueKind.Object
                && json.RootElement.TryGetProperty("code", out var code) && int.TryParse(code.ToString(), out var number)
                && json.RootElement.TryGetProperty("msg", out var msg)
                ? new WebAnswer(number, msg.ToString())
                : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Reads all fields of another service's answer as texts; null if it isn't a JSON object.</summary>
    public static Dictionary<string, string>? Fields(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(text)?.ToDictionary(static field => field.Key,
                static field => field.Value.ToString());
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Puts values into a configured address, for "{0}", "{1}" and so on, in the form that addresses need.</summary>
    public static string Address(string template, params ReadOnlySpan<string> values)
    {
        for (var i = 0; i < values.Length; i++) template = template.Replace($"{{{i}}}", Uri.EscapeDataString(values[i]));
        return template;
    }
}
