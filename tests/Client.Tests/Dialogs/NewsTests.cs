/*
 * Opens the pages of the hall one by one, listens to the records that the server sends for each,
 * and checks that the rolling strip repeats those records without mixing up winners and prizes.
 */
using Client.Boot;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace ClientTests.Dialogs;

public sealed class NewsTests : IDisposable
{
    private readonly SteppedGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>The strips of the activities tell who has won what, as the server does, one player after the other.</summary>
    [Fact]
    public void RollingNewsTellEachWinnersOwnPrize()
    {
        _game.LogOn();
        var hall = new HallPages(_game);
        hall.Enrich();
        tagActiveRecord[] records = [];
        var command = PacketAttribute.Of(typeof(CMD_GP_ActiveRecordResult));
        // Hooked up before the first page opens, as the records arrive while it is opening.
        AppConst.Network.GetConnect(20_000)!.Received += packet =>
        {
            if ((packet.MainCmd, packet.SubCmd) == (command.Main, command.Sub)) records = packet.Read<CMD_GP_ActiveRecordResult>().RecordList;
        };
        var (strips, faults) = (0, new List<string>());
        foreach (var (kind, activity) in HallPages.All)
        {
            // Emptied for each page, or one without records would be judged by those of the page
            // before.
            records = [];
            if (hall.Open(kind, activity)?.Object.GetAllBelow<BrocastItem>().FirstOrDefault() is not { IsRolling: true } strip || records.Length < 2) continue;
            strips++;
            var told = new HashSet<string>();
            // Gathers the different texts over time, as the strip changes while it rolls; fewer
            // than two mean that it stands still.
            for (var end = Time.Real + 6; Time.Real < end; _game.Pass(1)) told.UnionWith(strip.Object.GetAllBelow<Text>().Select(static text => text.Value));
            if (told.Count < 2) faults.Add($"{kind.Template} {activity} tells only {string.Join(", ", told)}");
            faults.AddRange(told.Where(news => !records.Any(record => Tells(news, record))).Select(news => $"{kind.Template} {activity} tells \"{news}\""));
        }
        Assert.True(strips > 10, $"Only {strips} pages have news");
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    /// <summary>
    /// Name, noble level, description and amount must come from the same record, so one winner's
    /// name with another's prize fails.
    /// </summary>
    private static bool Tells(string news, tagActiveRecord record) =>
        news.Contains($"贵族{record.wMemberOrder}“{record.szNickName}”") && news.Contains(record.szRecordDes) && HallPages.Numbers(news).Contains(record.GoodsInfo[0].lPropertyCount);
}
