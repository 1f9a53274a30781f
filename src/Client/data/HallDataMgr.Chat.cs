namespace Client.Hall;

// Private chats since the start of the client, by the friend's user ID.
public sealed partial class HallDataMgr
{
    private readonly Dictionary<string, List<ChatContents>> dicOffLineChatContents = [];
    private readonly Dictionary<string, List<ChatContents>> dicOnLineChatContents = [];

    /// <summary>Messages that arrived while the player was offline.</summary>
    public Dictionary<string, List<ChatContents>> GetDicOffLineChatContents() => dicOffLineChatContents;

    public Dictionary<string, List<ChatContents>> GetDicOnLineChatContents() => dicOnLineChatContents;

    public void AddDicOffLineChatContents(string friend, ChatContents chatContents) => Add(dicOffLineChatContents, friend, chatContents);

    public void AddDicOnLineChatContents(string friend, ChatContents chatContents) => Add(dicOnLineChatContents, friend, chatContents);

    /// <summary>Saves the chats since the start on the device, with those received offline first.</summary>
    public void SaveChats()
    {
        foreach (var chats in new[] { dicOffLineChatContents, dicOnLineChatContents })
        {
            foreach (var (friend, lines) in chats)
                foreach (var line in lines) XMLGenerater.CreateXML(friend, line.sender, line.message);
            chats.Clear();
        }
    }

    private static void Add(Dictionary<string, List<ChatContents>> chats, string friend, ChatContents line)
    {
        if (chats.TryGetValue(friend, out var lines)) lines.Add(line);
        else chats[friend] = [line];
    }
}
