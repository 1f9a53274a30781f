namespace Client.Hall;

// The private chats of this run, by the friend's user id.
public sealed partial class HallDataMgr
{
    private readonly Dictionary<string, List<ChatContents>> dicOffLineChatContents = [];
    private readonly Dictionary<string, List<ChatContents>> dicOnLineChatContents = [];

    /// <summary>Lines that had waited for the player.</summary>
    public Dictionary<string, List<ChatContents>> GetDicOffLineChatContents() => dicOffLineChatContents;

    public Dictionary<string, List<ChatContents>> GetDicOnLineChatContents() => dicOnLineChatContents;

    public void AddDicOffLineChatContents(string friend, ChatContents chatContents) => Add(dicOffLineChatContents, friend, chatContents);

    public void AddDicOnLineChatContents(string friend, ChatContents chatContents) => Add(dicOnLineChatContents, friend, chatContents);

    /// <summary>What was said in this run goes to the device, the lines that had waited first.</summary>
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
