using System.Numerics;
using Client.Fishing.GameFishRedPackage;
using Client.Tables;
using Engine;

namespace ClientTests.Room;

/// <summary>Watches a lively sea: what swims and flies looks where it goes, shots come from their cannons, and everything written can be read.</summary>
public sealed class SeaSightTests : IDisposable
{
    private const int Fish = -1;

    private readonly SteppedGame _game = new();

    /// <summary>Where everything was at this look and at the one before, by its seat and number.</summary>
    private Dictionary<(int Seat, int Id), Vector3> _places = [], _last = [];

    /// <summary>How often something looked right and wrong, by what it was.</summary>
    private readonly Dictionary<string, (int Right, int Wrong)> _seen = [];

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("Button_HallClassic", 2)]
    [InlineData("Button_HallFish3DNormal", 7)]
    public void EverythingLooksWhereItGoes(string way, int level)
    {
        _game.LogOn();
        _game.Sit(way, level);
        for (var moment = 0; moment < 300; moment++)
        {
            if (moment % 20 == 0) _game.Play($"tap {200 + (moment * 2)} 250");
            _game.Pass(0.08);
            (_last, _places) = (_places, []);
            foreach (var (id, fish) in FishManager.Instance!.m_dicFishItem) WatchFish(id, fish);
            foreach (var (seat, bullets) in BulletManager.Instance!.GetBulletItem().Index())
                foreach (var (id, bullet) in bullets) WatchBullet(seat, id, bullet.Object);
            if (moment % 5 == 0) Read();
        }

        // A bullet that bounces off an edge between two looks seems to fly aside, and a text that appears has no direction yet.
        Assert.Empty(
            from one in _seen
            where one.Value.Wrong > one.Value.Right
            select $"{one.Key}: right {one.Value.Right} times, wrong {one.Value.Wrong}");
    }

    /// <summary>Fish swim head first, and never on their backs. Tickets look the same from both ends, so that they can be read.</summary>
    private void WatchFish(int id, FishItem fish)
    {
        if (WayOf((Fish, id), fish.Object) is not { } way || fish.m_fFishData?.m_nFishKind is >= 59 and <= 65) return;
        Note($"fish {fish.m_fFishData?.m_nFishKind}", Vector3.Dot(way, Side(fish.Object, Vector3.UnitX)) > 0.7f && Side(fish.Object, Vector3.UnitY).Y > -0.3f);
    }

    /// <summary>Bullets start at the cannon of their seat and fly where they point.</summary>
    private void WatchBullet(int seat, int id, SceneObject bullet)
    {
        var cannon = new Vector3(Define.PointArray[seat], bullet.WorldPosition.Z);
        var way = WayOf((seat, id), bullet) ?? (_last.ContainsKey((seat, id)) ? null : Vector3.Normalize(bullet.WorldPosition - cannon));
        if (way is { } flies) Note($"bullet of seat {seat}", Vector3.Dot(flies, Side(bullet, Vector3.UnitX)) > 0.9f);
    }

    /// <summary>No text is mirrored or upside down, except on goods that turn while they fly to a seat.</summary>
    private void Read()
    {
        foreach (var text in Scene.RootObjects.SelectMany(static root => root.GetAllBelow<Text>()))
            if (text.Value != "" && text.Object.Parent?.Name != "Property_Item")
                Note(text.Object.Path, Side(text.Object, Vector3.UnitX).X > 0 && Side(text.Object, Vector3.UnitY).Y > 0);
    }

    private void Note(string what, bool isRight)
    {
        var (right, wrong) = _seen.GetValueOrDefault(what);
        _seen[what] = isRight ? (right + 1, wrong) : (right, wrong + 1);
    }

    /// <summary>Direction in which something has moved since the last look. Null if it is new or stands still.</summary>
    private Vector3? WayOf((int, int) one, SceneObject body)
    {
        _places[one] = body.WorldPosition;
        return _last.TryGetValue(one, out var before) && Vector3.Distance(before, body.WorldPosition) > 2 ? Vector3.Normalize(body.WorldPosition - before) : null;
    }

    /// <summary>Where one side of an object points on the screen.</summary>
    private static Vector3 Side(SceneObject one, Vector3 side) => Vector3.Normalize(one.ToWorld(side) - one.ToWorld(Vector3.Zero));
}
