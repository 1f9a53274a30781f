using Protocol;
using static Protocol.CMD_CM_SYSTEM;

namespace Server;

/// <summary>Announces great wins to all players, one at a time. After a long silence, it invents the catch of a rival.</summary>
internal sealed class News(PracticeServer server)
{
    /// <summary>Kinds of announcements, as clients number them.</summary>
    public const byte Catch = 1, Catch3D = 2, PointsExchanged = 5, CouponsExchanged = 6, Torpedo = 7, NewNoble = 11;

    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(20);
    private static readonly TimeSpan Silence = TimeSpan.FromSeconds(50);

    private static readonly Species[] GreatFish = [.. Species.Common.Where(species => species.Worth >= 100 && !species.IsBomb)];

    private readonly Random _random = server.World.Luck();
    private TimeSpan _last;

    private TimeSpan Since => server.World.Age - _last;

    /// <summary>The announcement for beating a special mole; null for moles that are not worth one.</summary>
    public static byte? OfMole(int kind) => kind switch
    {
        MoleKind.Thunder => 14,
        MoleKind.Bomb => 15,
        MoleKind.Dice => 16,
        MoleKind.Boss => 17,
        _ => null,
    };

    /// <summary>Announces a win, unless the last announcement was too short ago.</summary>
    public void Tell(tagMessageEcho luck)
    {
        if (Since >= Pause) Announce(luck);
    }

    /// <summary>Announces a boss after some seconds: that of a player even if the last announcement was a moment ago.</summary>
    public void TellBoss(tagMessageEcho luck, double seconds, bool isRobot) => server.After(seconds, () =>
    {
        if (isRobot) Tell(luck);
        else Announce(luck);
    });

    public void BreakSilence()
    {
        if (Since < Silence) return;
        var who = Rival.All[_random.Next(Rival.All.Length)];
        var fish = GreatFish[_random.Next(GreatFish.Length)];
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
            // Torpedo fish always have a torpedo.
            wGoodsID = fish.Kind == Species.TorpedoFish ? (ushort)Goods.BronzeTorpedo.ID : (ushort)0,
            i64GoodsCount = fish.Kind == Species.TorpedoFish ? 1 : 0,
        });
    }

    private void Announce(tagMessageEcho luck)
    {
        _last = server.World.Age;
        server.Broadcast(luck);
    }
}
