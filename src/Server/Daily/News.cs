using Protocol;
using static Protocol.CMD_CM_SYSTEM;

namespace Server;

/// <summary>Everybody hears of somebody's luck: one line at a time, and when nobody near has any, that of a rival far away.</summary>
internal sealed class News(PracticeServer server)
{
    /// <summary>The kinds of news, as clients know them.</summary>
    public const byte Catch = 1, Catch3D = 2, PointsExchanged = 5, CouponsExchanged = 6, Torpedo = 7, NewNoble = 11;

    private static readonly TimeSpan s_pause = TimeSpan.FromSeconds(20);
    private static readonly TimeSpan s_silence = TimeSpan.FromSeconds(50);

    private static readonly Species[] s_great = [.. Species.Common.Where(species => species.Worth >= 100 && !species.IsBomb)];

    private readonly Random _random = server.World.Luck();
    private TimeSpan _last;

    private TimeSpan Since => server.World.Age - _last;

    /// <summary>Of moles that are worth a word; nothing for the others.</summary>
    public static byte? OfMole(int kind) => kind switch
    {
        MoleKind.Thunder => 14,
        MoleKind.Bomb => 15,
        MoleKind.Dice => 16,
        MoleKind.Boss => 17,
        _ => null,
    };

    /// <summary>What comes too soon after the last one is not told.</summary>
    public void Tell(tagMessageEcho luck)
    {
        if (Since < s_pause) return;
        _last = server.World.Age;
        server.Broadcast(luck);
    }

    public void BreakSilence()
    {
        if (Since < s_silence) return;
        var who = Rival.All[_random.Next(Rival.All.Length)];
        var fish = s_great[_random.Next(s_great.Length)];
        var room = server.Rooms[_random.Next(1, 5)];
        var multiples = room.RoomKind.Multiples;
        var shot = multiples[_random.Next(multiples.Length / 2, multiples.Length)];
        Tell(new()
        {
            cbMessageType = Catch,
            cbServerType = 1,
            wMemberOrder = (ushort)who.VIP,
            szServerName = room.Name,
            szNickName = who.Name,
            nFireMul = shot,
            nFishMul = fish.Worth,
            wUserTorID = (ushort)fish.Kind,
            i64Score = (long)shot * fish.Worth,
            // Such a fish is never without one.
            wGoodsID = fish.Kind == Species.TorpedoFish ? (ushort)Goods.BronzeTorpedo.ID : (ushort)0,
            i64GoodsCount = fish.Kind == Species.TorpedoFish ? 1 : 0,
        });
    }
}
