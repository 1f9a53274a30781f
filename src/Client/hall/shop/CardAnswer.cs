using System.Text.Json;

namespace Client.Hall;

/// <summary>What an exchange service on the web says.</summary>
/// <param name="Done">The coupons are spent.</param>
/// <param name="Message">For the player.</param>
/// <param name="Card">The password of the card that he got, where the service tells it at once.</param>
public sealed record CardAnswer(bool Done, string Message, string? Card)
{
    /// <summary>
    /// Services tell success by the code 0, or by a card in their data without a message. What has no words for the player is shown
    /// to him as it came. Nothing for an answer of another form.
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
