using System.Text.Json;

namespace Client.Hall;

/// <summary>Answer of an exchange service on the web.</summary>
/// <param name="Done">Whether the exchange has succeeded, and the coupons are spent.</param>
/// <param name="Message">Text for the player.</param>
/// <param name="Card">Password of the card, if the service sends it immediately.</param>
public sealed record CardAnswer(bool Done, string Message, string? Card)
{
    /// <summary>
    /// Parses an answer. Success is the code 0, or data with a card and no message. An answer without a message is shown to the player as it is.
    /// Returns null for other formats.
    /// </summary>
    public static CardAnswer? Parse(string reply)
    {
        try
        {
            using var json = JsonDocument.Parse(reply);
            if (json.RootElement.ValueKind != JsonValueKind.Object) return null;
            var message = json.RootElement.TryGetProperty("msg", out var msg) && msg.ValueKind != JsonValueKind.Null ? msg.ToString() : null;
            var card = json.RootElement.TryGetProperty("data", out var data) && data.ValueKind == JsonValueKind.Object
                && data.TryGetProperty("cardpwd", out var password) ? password.ToString() : null;
            var done = json.RootElement.TryGetProperty("code", out var code) ? code.ToString() == "0" : message == null && card != null;
            return new CardAnswer(done, message ?? (done ? "兑换成功！请在邮件中领取" : reply), card);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
