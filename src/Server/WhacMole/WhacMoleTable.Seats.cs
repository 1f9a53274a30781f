/*
 * Fills the chairs that no player holds with robots, and describes both kinds of guest to clients
 * in the same packets. Lookups by chair ask for a player first and fall back on the robot. Tick
 * calls PlayRobots, whose strikes go through the same Strike as those of players, so they change
 * gold through Pay and help to call the boss. Enter removes the robot from a chair, and Leave sets
 * the time at which a new one may come.
 */
using static Protocol.CMD_WhacMoleServer;

namespace Server;

// The seats of the table, including robots, and the packets that show the table to a client.
public sealed partial class WhacMoleTable
{
    private readonly Robot?[] _robots = new Robot?[Table.Chairs];

    /// <summary>Table time at which a robot takes an empty chair.</summary>
    private readonly double[] _robotComes = new double[Table.Chairs];

    /// <summary>The hole at which each robot keeps striking.</summary>
    private readonly int[] _aims = new int[Table.Chairs];

    private void SendConfig(Seat seat) => seat.Send(new CMD_PM_S_ServerConfigFour
    {
        wTableID = Table.ID,
        wMyChairID = seat.Chair,
        i64Score = seat.Player.Gold,
        nAttackProgress = _progress,
        nBaseScore = [.. HammerPrices],
        nBossBoxTask = BossTask,
    });

    /// <summary>
    /// A scene without an end, such as the meadow, reports 0 seconds left. Otherwise the pause
    /// before the scene counts too: when the boss has just been called, 5.2 + 60 seconds are cut to
    /// 65.
    /// </summary>
    private void SendScene(Seat seat)
    {
        // Change notes the scene it leaves, so this holds from the end of the boss scene until the
        // next scene opens.
        var beaten = _now < _opens && _lastScene == MoleField.BossField;
        var scene = new CMD_PM_S_SendMoleScene
        {
            wSceneType = (ushort)_field.Scene,
            bBossEnd = !beaten,
            dwBossLeaveTime = double.IsInfinity(_ends) ? 0 : (uint)(_ends - _now),
        };
        for (var hole = 0; hole < HoleCount; hole++) (scene.nHoleMoleInfo[hole], scene.nRandMoleInfo[hole]) = Shown(hole);
        for (ushort chair = 0; chair < Table.Chairs; chair++)
        {
            var who = Arrival(chair);
            (scene.cbExists[chair], scene.szNickName[chair], scene.szUserIcon[chair], scene.i64Gold[chair]) =
                (who.cbSitOrStandUp, who.szNickName, who.szUserIcon, who.i64Gold);
        }
        seat.Send(scene);
    }

    private CMD_PM_S_UserAction Arrival(ushort chair)
    {
        var name = Table[chair]?.Player.NickName ?? _robots[chair]?.NickName;
        return new CMD_PM_S_UserAction
        {
            cbSitOrStandUp = (byte)(name != null ? 1 : 0),
            wChairID = chair,
            szNickName = name ?? "",
            szUserIcon = _robots[chair] is { } robot ? Table.Room.HeadOf(robot) : "",
            i64Gold = GoldOf(chair),
        };
    }

    private void TellLuck(int chair, byte luck, int stake, int times) => Table.Room.News.Tell(new()
    {
        cbMessageType = luck,
        wMemberOrder = (ushort)(Table[chair] is { } seat ? VipLevel.Of(seat.Player) : _robots[chair]?.VIP ?? 0),
        szServerName = Table.Room.Name,
        szNickName = Arrival((ushort)chair).szNickName,
        nFireMul = stake,
        nFishMul = times,
        i64Score = (long)stake * times,
    });

    private long GoldOf(int chair) => Table[chair]?.Player.Gold ?? _robots[chair]?.Gold ?? 0;

    private void Pay(int chair, long score)
    {
        if (Table[chair]?.Player is { } player) player.Gold += score;
        else if (_robots[chair] is { } robot) robot.Gold += score;
    }

    /// <summary>Creates a robot whose name nobody else at the table has.</summary>
    private Robot NewRobot()
    {
        while (true)
        {
            var robot = Table.Room.NextRobot(Luck, HammerPrices[^1] / 10);
            if (!_robots.Any(r => r?.NickName == robot.NickName)) return robot;
        }
    }

    private void PlayRobots()
    {
        for (ushort chair = 0; chair < Table.Chairs; chair++)
        {
            if (Table[chair] != null) continue;
            if (_robots[chair] is not { } robot)
            {
                if (_now < _robotComes[chair]) continue;
                _robots[chair] = NewRobot();
                Table.Send(Arrival(chair));
                continue;
            }
            if (_now < robot.NextShot || Table.Room.IsQuiet) continue;
            // A burst of 5 gives five turns; the sixth finds 0 and starts a rest of 1 to 4
            // seconds.
            if (robot.Burst-- <= 0)
            {
                robot.Burst = Luck.Next(5, 14);
                robot.NextShot = _now + 1 + (Luck.NextDouble() * 3);
                // The upper bound is exclusive, so this draws one of the four cheaper hammers, not
                // the one for 10,000.
                if (Luck.Next(3) == 0) robot.Multiple = Luck.Next(HammerPrices.Length - 1);
                continue;
            }
            robot.NextShot = _now + 0.5 + (Luck.NextDouble() * 0.5);
            // Strike takes the price without looking at the robot's gold, so a robot that can't
            // pay first gets 1,000,000.
            if (robot.Gold < HammerPrices[robot.Multiple]) robot.Gold += 100L * HammerPrices[^1];
            // The new hole may be empty too. Strike then returns false, nothing is paid, and the
            // robot looks again on a later turn.
            if (_field[_aims[chair]] == null) _aims[chair] = Luck.Next(HoleCount);
            // A mole that was brought for a player is left to him.
            if (_nextStrikeHits && _aims[chair] == Middle) continue;
            Strike(chair, robot.Multiple, _aims[chair]);
        }
    }
}
