using Protocol;
using static Protocol.CMD_FishRedPacketServer;

namespace Server;

/// <summary>Robots take free chairs. They do what players do, so that there is always something to see.</summary>
public sealed partial class FishingTable
{
    private const int LeastPause = 50;

    private static readonly FPoint Middle = new() { x = 568, y = 320 };

    /// <summary>Items that robots use. Those that are listed twice are used more often.</summary>
    private static readonly int[] Uses =
    [
        Goods.Rage.Item, Goods.Rage.Item, Goods.Scatter.Item, Goods.Scatter.Item, Goods.LockFish.Item, Goods.LockFish.Item,
        Goods.CallFish.Item, Goods.Freeze.Item, Goods.CallSuperFish.Item, Goods.BronzeTorpedo.Item,
    ];

    private IEnumerable<Robot> Robots => _chairs.Select(chair => chair.Robot).OfType<Robot>();

    private bool WantsRobot => !Table.Room.IsQuiet && Robots.Count() < Table.Room.CompanyAt(Table.ID);

    private Robot NewRobot()
    {
        while (true)
        {
            var robot = Table.Room.NextRobot(Luck, Unit);
            robot.Multiple = _multiples[Luck.Next(_multiples.Length)];
            robot.NextUse = _now + Luck.Next(2 * LeastPause);
            if (Robots.All(r => r.NickName != robot.NickName)) return robot;
        }
    }

    /// <summary>Clears the chair for a player who takes it.</summary>
    private void Dismiss(ushort chair)
    {
        _chairs[chair] = new Chair();
        EndSkills(s => s.Chair == chair, except: Table[chair]);
    }

    private void PlayRobots()
    {
        for (ushort chair = 0; chair < Table.Chairs && !Table.Room.IsQuiet; chair++)
        {
            if (Table[chair] != null) continue;
            if (_chairs[chair].Robot is not { } robot)
            {
                if (_now < _chairs[chair].RobotComes || !WantsRobot) continue;
                _chairs[chair].Robot = NewRobot();
                TellArrival(chair);
            }
            else if (_now < robot.NextShot) continue;
            else if (_chairs[chair].AimsUntil > 0) FireTorpedo(chair, robot);
            else if (_now > robot.NextUse) Use(chair, robot);
            else Shoot(chair, robot);
        }
    }

    private void Shoot(ushort chair, Robot robot)
    {
        if (AimOf(robot) is not { } at) return;
        if (robot.Burst-- <= 0)
        {
            robot.Burst = Luck.Next(4, 16);
            robot.NextShot = _now + 1 + (Luck.NextDouble() * 3);
            if (Luck.Next(3) == 0) robot.Multiple = _multiples[Luck.Next(_multiples.Length)];
            robot.Locks = Luck.Next(3) == 0 || HasSkill(chair, Goods.LockFish.Item);
            robot.Target = robot.Locks ? _fish.Values.Where(f => f.Place(_now + 1) != null).MaxBy(f => f.Species.Worth)?.ID ?? 0 : 0;
            robot.Spot = null;
            return;
        }
        robot.NextShot = _now + 0.28 + (Luck.NextDouble() * 0.12);
        var rages = HasSkill(chair, Goods.Rage.Item);
        var bullets = HasSkill(chair, Goods.Scatter.Item) && robot.Cannon is not (1 or 128) ? 3 : 1;
        var cost = (long)robot.Multiple * Coin * bullets * (rages ? 2 : 1);
        if (robot.Gold < cost) robot.Gold += 500L * Unit;
        robot.Gold -= cost;
        _chairs[chair].Staked = Math.Min(_chairs[chair].Staked + cost, cost * 40);
        _moneyChanged = true;
        var shot = new CMD_S_UserFire
        {
            chair_id = chair,
            angle = Aim(chair, at) - (IsDeep ? 90 : 0),
            lock_fishid = robot.Locks ? robot.Target : 0,
            bullet_mulriple = robot.Multiple,
            game_mulriple = 1,
            android = 1,
            wBulletCount = (ushort)bullets,
            wFireType = (byte)Barrels(robot.Multiple),
            mFortLevel = robot.VIP,
            i64GunType = robot.Cannon,
            bScatterloa = bullets == 3,
            bViolent = rages,
        };
        for (var i = 0; i < bullets; i++) shot.bullet_idArray[i] = ++robot.LastBullet;
        Table.Send(shot);
    }

    /// <summary>
    /// Where the robot shoots; null if there is nothing to hit. It stays with one fish until that has gone or the burst is over, so
    /// that its cannon turns calmly.
    /// </summary>
    private FPoint? AimOf(Robot robot)
    {
        if (PlaceOf(_fish.GetValueOrDefault(robot.Target)) is { } at) return at;
        robot.Locks = false;
        Fish[] seen = [.. _fish.Values.Where(f => PlaceOf(f) != null)];
        if (seen.Length > 0)
        {
            var fish = seen[Luck.Next(seen.Length)];
            robot.Target = fish.ID;
            return PlaceOf(fish);
        }
        // Only clients know where the fish of a tide are, but there are so many that any shot can hit.
        if (_tide != null && _now > _tideStart) return robot.Spot ??= new FPoint { x = Luck.Next(100, 1036), y = Luck.Next(120, 520) };
        // Robots don't shoot at a god: it is left to the player who called it.
        return _piranhas is { Stays: true } ? Middle : null;

        // Bullets need a moment to reach the fish.
        FPoint? PlaceOf(Fish? fish) => fish?.Place(_now + 0.4);
    }

    /// <summary>Angle in degrees as the shooter sees it, who always sits at the bottom.</summary>
    private static float Aim(int chair, FPoint at)
    {
        var top = chair < 2;
        float x = chair is 1 or 2 ? 795 : 344;
        var y = top ? 640 - at.y : at.y;
        return MathF.Atan2(y - 35, at.x - x) * (180 / MathF.PI);
    }

    private void Use(ushort chair, Robot robot)
    {
        robot.NextUse = _now + LeastPause + Luck.Next(2 * LeastPause);
        if (IsDeep || IsMatch || IsTideNear || _god != null) return;
        var item = Uses[Luck.Next(Uses.Length)];
        if (Torpedo.Is(item))
        {
            Aim(chair);
            robot.NextShot = _now + 3 + Luck.Next(5);
        }
        else if (!HasSkill(chair, item) && (item != Goods.CallSuperFish.Item || WhyNoPiranhas == null)
            && !(IsBossScene && item is Goods.CallFish.Item or Goods.Freeze.Item))
        {
            Start(chair, Array.Find(Skill.All, s => s.Item == item)!, 0);
        }
    }

    /// <summary>Fires a torpedo at the most valuable fish that torpedoes can hit.</summary>
    private void FireTorpedo(ushort chair, Robot robot)
    {
        if (_fish.Values.Where(f => f.Species.Kind is >= 22 and <= 33 && f.Place(_now) != null).MaxBy(f => f.Species.Worth) is not { } target) return;
        _fish.Remove(target.ID);
        var gold = Torpedo.Draw(Luck, Goods.BronzeTorpedo.Item, 1);
        robot.Gold += gold;
        SetOff(chair, Goods.BronzeTorpedo.Item, 1, target.ID, gold);
    }
}
