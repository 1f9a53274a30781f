using System.Xml.Linq;
using Engine;

namespace Client.Login;

/// <summary>Legal texts of the publisher.</summary>
/// <param name="deal">Title of the user agreement.</param>
/// <param name="guangdian">Notice that the law requires on the login page.</param>
/// <param name="license">Text of the user agreement.</param>
public sealed record ChannelVarianceData(string deal, string guangdian, string license, string privacyPolicy)
{
    public static ChannelVarianceData Load()
    {
        var texts = XDocument.Parse(Bundles.Get("common_image2").ReadText("ChannelVarianceData.asset")!).Root!;
        return new ChannelVarianceData(Text("deal"), Text("guangdian"), Text("license"), Text("privacyPolicy"));

        string Text(string name) => string.Join('\n', texts.Element(name)!.Value.Trim().Split('\n', StringSplitOptions.TrimEntries));
    }
}
