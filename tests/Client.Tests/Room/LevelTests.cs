using Client.Fishing.GameFish;
using Client.Fishing.Pickers;
using static Protocol.CMD_Server_List;

namespace ClientTests.Room;

public sealed class LevelTests
{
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

    [Theory]
    [InlineData(0, 0, "无金币限制")]
    [InlineData(50_000, 0, "(5万金币以上)")]
    [InlineData(0, 50_000, "(5万金币以下)")]
    [InlineData(10_000, 50_000, "1万~5万金币")]
    public void ALevelSaysWhatItAsksFor(long min, long max, string text) => Assert.Equal(text, LevelPage.LimitText(min, max));
}
