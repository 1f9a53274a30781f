using System.Xml;
using System.Xml.Linq;
using Engine;

namespace Client.Hall;

/// <summary>Saves private chats on the device: the last lines with each friend, for all players who log on here.</summary>
public static class XMLGenerater
{
    private const int MostLines = 20;

    internal static string path => Path.Combine(Host.Current.CacheFolder, "UserChatHistory_1.xml");

    /// <summary>Adds a line to the player's chat with a friend, and removes the oldest ones. The latest chat is at the end of the file.</summary>
    public static void CreateXML(string friendID, string sender, string message)
    {
        try
        {
            var history = Load() ?? new XElement("ChatHistory");
            var user = MoveToEnd(history, "LogonUser", "logonUser", $"{HallDataMgr.Instance.m_accountData.m_dwUserID}");
            var friend = MoveToEnd(user, "Friend", "friendId", friendID);
            foreach (var old in friend.Elements("contents").SkipLast(MostLines - 1).ToArray()) old.Remove();
            friend.Add(new XElement("contents", new XAttribute("message", WithoutInvalidCharacters(message)), new XAttribute("sender", sender)));

            // An incomplete file must not replace a complete one.
            Directory.CreateDirectory(Host.Current.CacheFolder);
            new XDocument(history).Save(path + ".new");
            File.Move(path + ".new", path, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, "a chat line could not be saved");
        }
    }

    /// <summary>Loads the chats of a player, by the friend's user ID.</summary>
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

    /// <summary>Loads the file. Returns null if it can't be read; the next line then starts a new file.</summary>
    private static XElement? Load()
    {
        if (!File.Exists(path)) return null;
        try
        {
            return XDocument.Load(path).Root is { Name.LocalName: "ChatHistory" } root ? root : null;
        }
        catch (XmlException error)
        {
            Log.Warn($"the saved chats can't be read: {error.Message}");
            return null;
        }
    }

    /// <summary>Finds or creates the child with an ID, and moves it to the end.</summary>
    private static XElement MoveToEnd(XElement parent, string kind, string attribute, string id)
    {
        var child = parent.Elements(kind).FirstOrDefault(c => (string?)c.Attribute(attribute) == id) ?? new XElement(kind, new XAttribute(attribute, id));
        if (child.Parent != null) child.Remove();
        parent.Add(child);
        return child;
    }

    /// <summary>Removes characters that XML can't contain: control characters and unpaired surrogates.</summary>
    private static string WithoutInvalidCharacters(string message) =>
        string.Concat(message.EnumerateRunes().Where(static r => r.Value is >= 0x20 and not (0xFFFD or 0xFFFE or 0xFFFF)));
}
