using Protocol;

namespace Server;

/// <summary>Records in the players' diaries what they do here, for tasks and contests.</summary>
public sealed partial class FishingTable
{
    internal const int Big = 30;
    internal const int Super = 100;

    /// <summary>Seconds after which players have seen what any boss pays. Its gold is counted up while it dies.</summary>
    private const double BossDies = 14;

    private bool IsMatch => Kind.IsMatch;

    /// <summary>Gold won in the current round of the match room; 0 in other rooms.</summary>
    private long RoundOf(int chair) => !IsMatch ? 0 : Table[chair]?.Round ?? _chairs[chair].Robot?.Round ?? 0;

    private static void NoteShots(Player player, int shots, long cost)
    {
        player.Diary.Note(Deed.Shots, shots);
        player.Diary.Tank += cost / 100;
    }

    private static void NoteCatch(Player player, Species species, long score)
    {
        player.Diary.Note(Deed.Fish);
        if (species.Worth >= Big) player.Diary.Note(Deed.BigFish);
        if (species.IsBoss) player.Diary.Note(Deed.Bosses);
        if (species.Worth >= Super) player.Diary.Note(Deed.SuperFish, score);
    }

    /// <summary>Announces great catches, and what they dropped, to all players, once the winner has seen the gold.</summary>
    /// <param name="worth">What the catch has paid, in stakes.</param>
    private void TellCatch(CMD_FishRedPacketServer.CMD_S_CatchFish record, Species species, long stake, int worth)
    {
        if (worth < Super || species.Often == 0) return;
        var who = Arrival(record.chair_id);
        var news = new CMD_CM_SYSTEM.tagMessageEcho
        {
            cbMessageType = IsDeep ? News.Catch3D : News.Catch,
            cbServerType = IsBossScene ? (byte)2 : IsMatch ? (byte)3 : (byte)1,
            wMemberOrder = who.wMemberOrder,
            // The message adds "场" to the name itself.
            szServerName = Table.Room.Name.TrimEnd('场'),
            szNickName = who.szNickName,
            // The multiple is told in the hall's gold, like the winnings, also if the room has coins of its own.
            nFireMul = (int)(stake / Math.Max(1, _chairs[record.chair_id].Times)),
            nFishMul = worth,
            wUserTorID = (ushort)species.Kind,
            i64Score = record.fish_score,
            wGoodsID = (ushort)record.nGoodID,
            i64GoodsCount = record.nPropertyCount,
        };
        if (IsGame(species.Kind)) _chairs[record.chair_id].PrizeNews = news;
        else if (species.IsBoss) Table.Room.News.TellBoss(news, BossDies, isRobot: Table[record.chair_id] == null);
        else Table.Room.News.Tell(news);
    }

    /// <summary>Gives a player points for a catch, which can be spent in the hall.</summary>
    private static void GiveFishPoints(Player player, long gold) =>
        player.FishPoints += With((VipLevel.CatchBonus(player) * 100) + GloryRune.BonusOf(player, RunePower.Points), gold);

    /// <summary>Counts gold from fish and torpedoes for tasks and contests.</summary>
    private void NotePoints(Player player, long gold)
    {
        var points = VipLevel.ContestPoints(player, gold);
        player.Diary.Note(Deed.CaughtGold, gold);
        player.Diary.Note(Deed.Catches, points);
        if (IsBossScene) player.Diary.Note(Deed.PiranhaPoints, points);
    }

    private static void NoteRound(Seat seat, long score)
    {
        seat.Round += score;
        if (seat.Round is { } round) seat.Player.Diary.NoteBest(Deed.Match, round);
    }

    /// <summary>A player who returns to the same chair continues the round. A new round costs gold when the free ones are used up.</summary>
    private void BeginRound(Seat seat)
    {
        if (!IsMatch || seat.Round != null) return;
        seat.Round = 0;
        var player = seat.Player;
        if (player.Diary.Count(Deed.Rounds) >= HallService.FreeMatches(player)) player.Gold = Math.Max(0, player.Gold - HallService.MatchPrice);
        player.Diary.Note(Deed.Rounds);
    }
}
