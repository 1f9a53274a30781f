/*
 * Builds a fishing table with fish, circling coins and bullets and measures its frames, then hands
 * the sprite renderers of that scene to one SameQuads component, destroys the scene and measures
 * the bare loop. The order matters: time and quads of the full table are taken before more fish
 * are added for the second figure of own work, and those fish are removed again before the
 * renderers are collected. A different number of quads in the two runs ends the benchmark with an
 * exception, because the times would not be comparable.
 */
using System.Numerics;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Tables;
using Engine;
using Game;
using static Protocol.CMD_FishRedPacketServer;

namespace Bench;

/// <summary>Compares a crowded fishing table with a loop that draws the same quads.</summary>
internal static class TableBench
{
    private const int FishCount = 300, ManyFish = 1000, BulletCount = 200, CoinCount = 200;

    /// <summary>Common kinds of fish.</summary>
    private static readonly int[] Kinds = [0, 1, 2, 3, 4, 5, 6, 8, 11, 15, 18];

    public static void Run(TextWriter output)
    {
        Host.Current.BundleFolder = GameProgram.FindBundles();
        ComponentNames.Add(typeof(Client.ClientAssembly).Assembly);

        // Without a graphics card, the processor draws. A small window keeps that short compared to the game's own work.
        Window.Open("bench", 568, 320);
        var boot = new SceneObject("boot");
        boot.AddComponent<MsgCenter>().AddManagers();
        boot.AddComponent<AssetBundleManager>();
        ObjectPool.GetSingleton().SaveObjMode("FishItem", Bundles.Template("fish_redpackage_prefab/FishItem.prefab"));
        FishDataMgrRedpackage.Instance.m_gameConfig = new CMD_S_GameConfig { nGameType = 1 };
        new SceneObject("camera").AddComponent<Camera>().SortsByDepth = true;

        var sea = new SceneObject("Empty_FishManager") { Layer = Layer.Fish };
        var manager = sea.AddComponent<FishManager>();
        var atlas = Bundles.Get("fish_spriteatlas").Load<SpriteAtlas>("fish_sp1.spriteatlas")!;
        // Kinds count from 0 but the names in the atlas from 1, so kind 0 takes its frames from
        // fish1_1, fish1_2 and so on.
        foreach (var kind in Kinds)
            manager.m_dicSpritesActive[kind] = [.. Enumerable.Range(1, Define.ActiveFish[kind]).Select(i => atlas.Get($"fish{kind + 1}_{i}")!)];
        AddFish(manager, 0, FishCount);
        // Swarm.Path gives positions around zero, so the parent is moved by half of the design
        // size.
        var swarm = new SceneObject("Swarm") { Layer = Layer.Fish, LocalPosition = new Vector3(Window.Design / 2, 0) }.AddComponent<Swarm>();
        var coin = Bundles.Sprite("kit/coin");
        for (var i = 0; i < CoinCount; i++)
        {
            var obj = new SceneObject("Coin", swarm.Object) { LocalScale = new Vector3(100, 100, 1) };
            obj.AddComponent<SpriteRenderer>().Sprite = coin;
            swarm.Fish.Add(obj);
        }
        var bullets = new SceneObject("Empty_BulletManager") { Layer = Layer.Fish };
        bullets.AddComponent<BulletManager>();
        bullets.AddComponent<CrashManager>();
        bullets.AddComponent<Barrage>().Shoot(BulletCount);
        var full = FrameMeter.Measure();
        // Read before the next measurement, because the additional fish would change the numbers.
        var (quads, calls) = Window.Drawn;
        var own = FrameMeter.MeasureOwnWork();
        // Starts where the first call ended, so that the table then holds 1000 fish and not 1300.
        AddFish(manager, FishCount, ManyFish);
        var ownOfMany = FrameMeter.MeasureOwnWork();
        // Removes ids 301 to 1000, the additional fish, so that the scene has the same fish again
        // as when quads was read.
        for (var i = FishCount; i < ManyFish; i++) manager.m_dicFishItem[i + 1].Object.DestroyNow();

        var seen = new SceneObject("Loop") { Layer = Layer.Fish }.AddComponent<SameQuads>();
        SceneObject[] parts = [sea, swarm.Object, bullets];
        // Sorts by Order, then from high to low Z. The sort is stable, so renderers equal in both
        // keep the order in which they were found.
        seen.Take(parts.SelectMany(part => part.GetAllBelow<SpriteRenderer>()).OrderBy(s => s.Order).ThenBy(s => -s.Object.WorldPosition.Z));
        foreach (var part in parts) part.DestroyNow();
        var bare = FrameMeter.Measure();
        if (Window.Drawn.Quads != quads) throw new InvalidOperationException($"{Window.Drawn.Quads} quads are compared with {quads}");
        output.Figure($"table: {FishCount} fish, {BulletCount} bullets and {CoinCount} coins in {calls} calls", full.Milliseconds, "0.00 ms");
        output.Figure($"table: a bare loop with the same {quads} quads in {Window.Drawn.Calls} calls", bare.Milliseconds, "0.00 ms");
        output.Figure("table: compared with the bare loop", full.Milliseconds / bare.Milliseconds, "0.00 times", atMost: 2);
        output.Figure("table: own work of a frame, without the graphics card", own, "0.00 ms", atMost: 0.2);
        // The fish become 3.3 times as many, but bullets and coins stay the same, so all objects
        // together only double from 700 to 1400.
        output.Figure($"table: own work with {ManyFish} fish, compared with that", ownOfMany / own, "0.0 times", atMost: 3);
        output.Figure("table: allocated in a steady frame", full.Bytes, "0 bytes", atMost: 0);
        Window.Close();
    }
    /// <summary>Adds fish that are slow enough to stay on the screen and follow curved paths.</summary>
    private static void AddFish(FishManager manager, int from, int to)
    {
        for (var i = from; i < to; i++)
        {
            var data = new FishItemData();
            // Ids start at 1. The last argument runs from 0 to 299000 and begins again at 0 for i
            // = 300, so additional fish repeat the values of the first ones.
            data.initFishData(i + 1, Kinds[i % Kinds.Length], 1, i % FishCount * 1000);
            // Without a size, fish are tested but never hit, so that the bullets fly on.
            (data.obbwidth, data.obbheight) = (0, 0);
            // The points are 300 apart in x, and the remainder keeps y between 100 and 539. For i
            // = 1 they are (120, 137), (420, 287), (720, 437) and (1020, 147).
            Vector3 Point(int n) => new(120 + (n * 300), 100 + (((i * 37) + (n * 150)) % 440), 0);
            manager.AddFish(data, [new BezierTool([Point(3), Point(2), Point(1), Point(0)])], lastSmall: 21);
        }
    }
}
