using System.Reflection;
using System.Text.RegularExpressions;
using Client.Framework;
using Engine;

namespace ClientTests.Framework;

public sealed partial class MessageNameTests
{
    /// <summary>Messages that the client itself doesn't listen for. Some are for scripts. A name leaves this list with its first listener.</summary>
    private static readonly string[] Unheard =
    [
        "HallMessages.ActivitiesComplete", "HallMessages.AddressSaved", "HallMessages.BagAccepted", "HallMessages.BankRefused", "HallMessages.BoxOpened",
        "HallMessages.DiceResult",
        "HallMessages.FlowersExchanged", "HallMessages.GemsExchanged", "HallMessages.GoldFishTaken", "HallMessages.GuildApplicants", "HallMessages.ItemMade",
        "HallMessages.ItemSent", "HallMessages.Refused",
        "HallMessages.ShopPage", "HallMessages.SignedIn", "HallMessages.TasksComplete", "HallMessages.WalletChanged",
        "LevelMessages.WalletChanged",
        "MoleMessages.BossMoles",
        "RoomMessages.CashExchanged", "RoomMessages.CashRedPacketOpened", "RoomMessages.GodsOnOffer", "RoomMessages.OwnSeatLost",
        "RoomMessages.RedPackageOpened", "RoomMessages.StarsFull",
    ];

    private static IEnumerable<(string Name, ushort Id)> Names =>
        from type in typeof(MessageName).Assembly.GetTypes()
        from one in type.GetFields(BindingFlags.Public | BindingFlags.Static)
        where one.FieldType.IsSubclassOf(typeof(MessageName))
        select ($"{type.Name}.{one.Name}", ((MessageName)one.GetValue(null)!).Id);

    /// <summary>Finds the messages that the client listens for, and those that only pass a reply of the hall on ("told:").</summary>
    [GeneratedRegex(@"\b(?:(?:On(?:<[^(]+>)?|Ask(?:<[^(]+>)?|OnGuild|OnTemplate|AddFlight|RegisterSelf)\((?:this, msgIds = \[)?|Post\(|told: )(\w+(?:Messages|Requests)\.\w+)")]
    private static partial Regex Listener { get; }

    /// <summary>Only the ids 15190 to 15229 are shared: each game uses them for requests to its server, and only one game is open at a time.</summary>
    [Fact]
    public void NoTwoShareANumber() =>
        Assert.DoesNotContain(Names.Where(name => name.Id is < 15190 or > 15229).GroupBy(name => name.Id), same => same.Count() > 1);

    [Fact]
    public void EachIsDelivered()
    {
        Scene.Reset();
        new SceneObject("boot").AddComponent<MsgCenter>().AddManagers();
        Assert.Equal([], Names.Where(name => Record.Exception(() => MsgCenter.ManagerOf(name.Id)) != null));
        Scene.Reset();
    }

    [Fact]
    public void EachIsHeardBySomebody()
    {
        var top = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(top.FullName, "Fishing.slnx"))) top = top.Parent!;
        var sources = Directory.EnumerateFiles(Path.Combine(top.FullName, "src", "Client"), "*.cs", SearchOption.AllDirectories);
        var heard = sources.SelectMany(file => Listener.Matches(File.ReadAllText(file))).Select(match => match.Groups[1].Value).ToHashSet();
        // Replies of the hall need no listener in the client: a script may have sent the request.
        var answers = Directory.EnumerateFiles(Path.Combine(top.FullName, "src", "Client", "protocol", "hall"), "UserServiceReplies*.cs")
            .Select(File.ReadAllText).ToArray();
        bool IsAnswer(string name) => Array.Exists(answers, text => text.Contains(name, StringComparison.Ordinal));
        var silent = Names.Select(name => name.Name)
            .Where(name => !heard.Contains(name) && !IsAnswer(name) && !name.StartsWith(nameof(OlderRoomMessages), StringComparison.Ordinal));
        Assert.Equal(Unheard.Where(name => !IsAnswer(name)), silent.Order(StringComparer.Ordinal));
    }
}
