using System.Xml.Linq;
using Engine;

namespace Client.Login;

/// <summary>The texts that a publisher owes to players.</summary>
/// <param name="deal">How the user agreement is called.</param>
/// <param name="guangdian">What every game must show before it starts.</param>
/// <param name="license">The user agreement.</param>
public sealed record ChannelVarianceData(string deal, string guangdian, string license, string privacyPolicy)
{
    public static ChannelVarianceData Load()
    {
        var texts = XDocument.Parse(Bundles.Get("common_image2").ReadText("ChannelVarianceData.asset")!).Root!;
        return new ChannelVarianceData(Text("deal"), Text("guangdian"), Text("license"), Text("privacyPolicy"));

        string Text(string name) => string.Join('\n', texts.Element(name)!.Value.Trim().Split('\n', StringSplitOptions.TrimEntries));
    }
}
