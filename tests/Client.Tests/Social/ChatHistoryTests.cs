/*
 * Chat lines are kept in one XML file per player, here below a temporary folder that each test
 * gets anew. Write adds a line for a given player and Read loads that player's file again, so what
 * is compared has been through the disk.
 */
using Client.Hall;
using Engine;

namespace ClientTests.Social;

public sealed class ChatHistoryTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("chats").FullName;

    public ChatHistoryTests() => Host.Current = new Host { DataFolder = _folder };

    public void Dispose()
    {
        // The host is replaced first, so nothing points to the folder once it is deleted.
        Host.Current = new Host();
        Directory.Delete(_folder, true);
    }

    private static void Write(uint user, string friend, string message)
    {
        // CreateXML isn't told the player; it takes the ID from the account data.
        HallDataMgr.Instance.m_accountData.m_dwUserID = user;
        XMLGenerater.CreateXML(friend, friend, message);
    }

    private static string[] Read(string user, string friend) =>
        [.. XMLGenerater.LoadXmlByAcount(user).GetValueOrDefault(friend, []).Select(line => line.message)];

    [Fact]
    public void EachPlayerKeepsTheLastLinesWithEachFriend()
    {
        Assert.Empty(XMLGenerater.LoadXmlByAcount("1"));
        for (var i = 0; i < 23; i++) Write(1, "8", $"{i}");
        Write(1, "9", "nine");
        Write(2, "8", "other");
        Assert.Equal(Enumerable.Range(3, 20).Select(i => $"{i}"), Read("1", "8"));
        Assert.Equal(["nine"], Read("1", "9"));
        Assert.Equal(["other"], Read("2", "8"));
    }

    [Fact]
    public void ChatsStayWithThePlayerWhoLeaves()
    {
        var data = HallDataMgr.Instance;
        data.m_accountData.m_dwUserID = 1;
        data.AddDicOffLineChatContents("8", new("8", "before"));
        data.AddDicOnLineChatContents("8", new("1", "now"));
        // Clear saves the lines of both lists, the offline ones first, before it empties them.
        data.Clear();
        Assert.Equal(["before", "now"], Read("1", "8"));
        Assert.Empty(data.GetDicOffLineChatContents().Concat(data.GetDicOnLineChatContents()));

        // A folder in the place of the temporary file makes saving fail.
        Directory.CreateDirectory(Path.Combine(Host.Current.CacheFolder, "UserChatHistory_1.xml.new"));
        data.AddDicOnLineChatContents("8", new("1", "lost"));
        // The failure must not stop the player from leaving, and the file saved earlier stays
        // whole.
        data.Clear();
        Assert.Equal(["before", "now"], Read("1", "8"));
    }

    /// <summary>
    /// Markup is escaped and a full surrogate pair survives. A control character and half a pair
    /// can't stand in XML and are dropped.
    /// </summary>
    [Theory]
    [InlineData("<b>\"&'</b>", "<b>\"&'</b>")]
    [InlineData("鱼🐟", "鱼🐟")]
    [InlineData("a\u0001\ud83db", "ab")]
    public void WhatPlayersTypeCannotSpoilTheFile(string typed, string kept)
    {
        Write(1, "8", typed);
        Assert.Equal([kept], Read("1", "8"));
    }

    /// <summary>
    /// One file breaks off, the other is valid XML with a foreign root. Both count as empty and are
    /// then replaced.
    /// </summary>
    [Theory]
    [InlineData("<ChatHistory><LogonUser")]
    [InlineData("<Other/>")]
    public void AFileThatCannotBeReadGivesWayToANewOne(string content)
    {
        Directory.CreateDirectory(Host.Current.CacheFolder);
        File.WriteAllText(Path.Combine(Host.Current.CacheFolder, "UserChatHistory_1.xml"), content);
        Assert.Empty(XMLGenerater.LoadXmlByAcount("1"));
        Write(1, "8", "new");
        Assert.Equal(["new"], Read("1", "8"));
    }
}
