using System.Xml;
using System.Xml.Linq;
using Engine;

namespace Client.Hall;

/// <summary>The private chats that the device keeps: the last lines with each friend, for everybody who logs on here.</summary>
public static class XMLGenerater
{
    private const int MostLines = 20;

    internal static string path => Path.Combine(Host.Current.CacheFolder, "UserChatHistory_1.xml");

    /// <summary>Adds a line to the player's chat with a friend; the oldest ones make room. Who wrote last stands last.</summary>
    public static void CreateXML(string friendID, string sender, string message)
    {
        try
        {
            var history = Load() ?? new XElement("ChatHistory");
            var user = Take(history, "LogonUser", "logonUser", $"{HallDataMgr.Instance.m_accountData.m_dwUserID}");
            var friend = Take(user, "Friend", "friendId", friendID);
            foreach (var old in friend.Elements("contents").SkipLast(MostLines - 1).ToArray()) old.Remove();
            friend.Add(new XElement("contents", new XAttribute("message", Writable(message)), new XAttribute("sender", sender)));

            // A file that is only half written must not take the place of a whole one.
            Directory.CreateDirectory(Host.Current.CacheFolder);
            new XDocument(history).Save(path + ".new");
            File.Move(path + ".new", path, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, "a line of a chat is not kept");
        }
    }

    /// <summary>The chats of a player, by the friend's user id.</summary>
    public static Dictionary<string, List<ChatContents>> LoadXmlByAcount(string logonUser)
    {
        var chats = new Dictionary<string, List<ChatContents>>();
        var user = Load()?.Elements("LogonUser").FirstOrDefault(u => (string?)u.Attribute("logonUser") == logonUser);
        foreach (var friend in user?.Elements("Friend") ?? [])
            chats.TryAdd((string?)friend.Attribute("friendId") ?? "",
                [.. friend.Elements("contents")
                    .Select(line => new ChatContents((string?)line.Attribute("sender") ?? "", (string?)line.Attribute("message") ?? ""))]);
        return chats;
    }

    /// <summary>Nothing for a file that cannot be read: the next line begins a new one.</summary>
    private static XElement? Load()
    {
        if (!File.Exists(path)) return null;
        try
        {
            return XDocument.Load(path).Root is { Name.LocalName: "ChatHistory" } root ? root : null;
        }
        catch (XmlException error)
        {
            Log.Warn($"the kept chats cannot be read: {error.Message}");
            return null;
        }
    }

    /// <summary>The child of that id, a new one if need be, behind all others.</summary>
    private static XElement Take(XElement parent, string kind, string attribute, string id)
    {
        var child = parent.Elements(kind).FirstOrDefault(c => (string?)c.Attribute(attribute) == id) ?? new XElement(kind, new XAttribute(attribute, id));
        if (child.Parent != null) child.Remove();
        parent.Add(child);
        return child;
    }

    /// <summary>Without what such a file cannot hold: control characters, and halves of a pair.</summary>
    private static string Writable(string message) =>
        string.Concat(message.EnumerateRunes().Where(static r => r.Value is >= 0x20 and not (0xFFFD or 0xFFFE or 0xFFFF)));
}
