/*
 * Checks two decisions of hall dialogs without opening them: who may enter the match room, and
 * which ranking texts are accepted.
 */
using Client.Hall;
using static Protocol.CMD_User_Service;

namespace ClientTests.Hall;

public sealed class DailyTests
{
    /// <summary>
    /// Null means that the player may enter. A free entry needs no gold, but no entries left
    /// refuses even a player with a free one and 900 gold. Exactly 500 gold is enough.
    /// </summary>
    [Theory]
    [InlineData(false, 5, 5, 0, "服务器未开启！")]
    [InlineData(true, 0, 1, 900, "今日剩余次数为0，无法进入比赛！")]
    [InlineData(true, 2, 1, 0, null)]
    [InlineData(true, 2, 0, 500, null)]
    [InlineData(true, 2, 0, 499, "携带的金币不足500，无法进入比赛！")]
    public void TheMatchRoomOpensForFreeEntriesOrForGold(bool isOpen, int left, int free, long gold, string? reason) =>
        Assert.Equal(reason, MatchScoreDialog.Refusal(isOpen, new CMD_GP_OpenMatchResult { nRemaining = left, nFreeTimes = free, i64EnterCost = 500 }, gold));

    /// <summary>
    /// An empty list is a valid ranking of length 0. A missing field, a null entry or a text that
    /// is not JSON makes the whole result null.
    /// </summary>
    [Theory]
    [InlineData("""[{"NickName":"阿海","UserID":7,"UserIcon":"","RankCount":1234567.0,"MemberOrder":3}]""", 1)]
    [InlineData("""[{"NickName":"阿海","UserID":7,"UserIcon":null,"RankCount":1,"MemberOrder":3}]""", 1)]
    [InlineData("[]", 0)]
    [InlineData("""[{"NickName":"阿海","UserID":7}]""", null)]
    [InlineData("[null]", null)]
    [InlineData("<html>", null)]
    public void ARankingIsTakenWholeOrNotAtAll(string text, int? count) => Assert.Equal(count, RankDialog.Read(text)?.Length);
}
