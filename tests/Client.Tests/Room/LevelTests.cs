/*
 * Checks who may enter a level, how its limits are worded, and whether an open level page follows
 * a purchase. The first two tests call FishRoomMain.Refusal and LevelPage.LimitText directly with
 * plain values and need no game. The last one runs a game with a server and keeps hold of objects
 * on the page while the account changes.
 */
using Client.Fishing.GameFish;
using Client.Fishing.Pickers;
using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;
using static Protocol.CMD_Server_List;

namespace ClientTests.Room;

public sealed class LevelTests
{
    /// <summary>
    /// A maximum of 0 sets no upper limit. Level 1 ignores the minimum, so 50 gold is enough, but
    /// refuses from 9001 on. Level 3 ignores the maximum: 99,000 passes although it is above 9000.
    /// </summary>
    [Theory]
    [InlineData(2, 1000, 0, 10, 5000, 100, null)]
    [InlineData(2, 1000, 0, 10, 999, 100, "需要1000金币才可进入！")]
    [InlineData(2, 1000, 0, 10, 5000, 9, "您不符合进场条件！")]
    [InlineData(1, 1000, 9000, 1, 50, 99, null)]
    [InlineData(1, 1000, 9000, 1, 9000, 100, null)]
    [InlineData(1, 1000, 9000, 1, 9001, 100, "您的金币不符合进场条件!")]
    [InlineData(3, 1000, 9000, 1, 99_000, 100, null)]
    [InlineData(3, 1000, 9000, 1, 999, 100, "您不符合进场条件！")]
    public void ALevelLetsInWhoFits(ushort level, long min, long max, int minGun, long gold, int cannon, string? refusal)
    {
        var room = new tagGameServerLevel { wImgID = level, i64MinEnterScore = min, i64MaxEnterScore = max, nMinGunlvl = minGun, nMaxGunlvl = 100 };
        Assert.Equal(refusal, FishRoomMain.Refusal(room, gold, cannon));
    }

    /// <summary>
    /// A 0 leaves that side open. 万 stands for 10,000, so 50,000 is written as 5万.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "无金币限制")]
    [InlineData(50_000, 0, "(5万金币以上)")]
    [InlineData(0, 50_000, "(5万金币以下)")]
    [InlineData(10_000, 50_000, "1万~5万金币")]
    public void ALevelSaysWhatItAsksFor(long min, long max, string text) => Assert.Equal(text, LevelPage.LimitText(min, max));

    /// <summary>A purchase in a dialog above the level page updates the page.</summary>
    [Fact]
    public void ThePageShowsWhatThePlayerHasBoughtOnIt()
    {
        using var game = new SteppedGame();
        game.LogOn();
        var me = HallDataMgr.Instance.m_accountData;
        game.Play("click Button_HallClassic", "wait FishRoom_Btn_5", "pause 1");
        // The same card and fish are checked before and after the purchase, so the page has to
        // update them in place.
        var card = Scene.RootObjects.Select(root => root.FindBelow("FishRoom_Btn_5")).First(found => found != null)!.GetComponent<Button>()!;
        var fish = card.Object.FindBelow("FishRoom_Skelda_5")!.GetComponent<Skeleton>()!;
        Assert.False(card.Interactable);
        Assert.NotEqual(Color.White, fish.Color);
        // This pack unlocks a cannon with a multiple of 500.
        Functions.HttpPost($"http://127.0.0.1:{game.Server.HttpPort}/order", $"goodsid=61&amount=30&opstr={(int)Sale.Pack}&userid={me.m_dwUserID}");
        game.Pass(1);
        game.Server.Execute("pay");
        game.Pass(1);
        Assert.True(card.Interactable);
        Assert.Equal(Color.White, fish.Color);

        me.m_pNickName = "新名字";
        me.SetPurse(gold: 490_000, diamonds: 1_100);
        game.Pass(0.1);
        // Only running texts count, so a hidden label with the right value can't make the test
        // pass.
        var shown = Scene.RootObjects.SelectMany(root => root.GetAllBelow<Text>()).Where(text => text.IsRunning).Select(text => text.Value).ToArray();
        Assert.Contains("新名字", shown);
        Assert.Contains("490000", shown);
        Assert.Contains("1100", shown);
    }
}
