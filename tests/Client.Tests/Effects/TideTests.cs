/*
 * Checks which sea background comes next when the server switches the scene, and when the common
 * music returns after a boss. Open chooses a room, builds the objects of the launch manager by
 * name and returns the manager with its boss background. The tests then send messages or call the
 * manager, and compare its background number with the messages the sea has recorded.
 */
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using ClientTests.Fish;
using Engine;
using static Protocol.CMD_FishServer;

namespace ClientTests.Effects;

public sealed class TideTests : IDisposable
{
    private readonly Sea _sea = new();

    public void Dispose()
    {
        // The room choice is static, so it is reset here to keep later tests from starting in this
        // room.
        RoomEntry.Current = RoomChoice.None;
        _sea.Dispose();
    }

    [Theory]
    [InlineData(GameServerServerLevel.Fish1, 1, new[] { 2, 3, 4, 3, 4, 3 })]
    [InlineData(GameServerServerLevel.Fish1, 3, new[] { 4, 3, 4 })]
    [InlineData(GameServerServerLevel.FishPiranha, 5, new[] { 3, 4, 3 })]
    public void EachTideBringsTheNextSeaAndThenItsFish(GameServerServerLevel level, int first, int[] seas)
    {
        var (seaManager, boss) = Open(level);
        _sea.Listen(32164, 32115);
        Sea.Play(0.1);
        // The message counts from zero: 2 gives background 3. In the piranha room, 0 leads to
        // background 5 with the boss scene shown.
        MsgCenter.Send(new MsgInt(32037, first == 5 ? 0 : first - 1));
        Assert.Equal(first, seaManager.bg_id);
        Assert.Equal(first == 5, boss.Active);

        // The background is read right after each switch. After 4 the sea goes back to 3 and not
        // to 1, as in 2, 3, 4, 3, 4, 3.
        Assert.Equal(seas, seas.Select(_ =>
        {
            Sea.Send(32018, new CMD_S_NewSwitchScene());
            return seaManager.bg_id;
        }));
        // Each switch must send 32164 before 32115, so three switches give six ids.
        Assert.Equal(seas.SelectMany(static _ => new[] { 32164, 32115 }), _sea.Ids);
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 1)]
    public void TheCommonMusicWaitsUntilTheLastBossHasGone(bool another, int times)
    {
        var (seaManager, _) = Open(GameServerServerLevel.FishPiranha);
        Sea.Play(0.1);
        // Listening starts after the room has been set up, so music loaded by then isn't counted.
        _sea.Listen(AssetMessages.Load);
        seaManager.ShowBossSceneBG(true, fire: another);
        Assert.Equal(times, _sea.Heard.OfType<HunkAssetRes>().Count(static asked => asked.resName == "bgm_bossscene.mp3"));
    }

    private static (LaunchManager Sea, SceneObject Boss) Open(GameServerServerLevel level)
    {
        RoomEntry.Current = new RoomChoice(GameServerKindID.Fish, level);
        new SceneObject("assets").AddComponent<AssetBundleManager>();
        var sea = new SceneObject("Empty_LaunchManager");
        new SceneObject("FishMainCamera_BG_n", sea).AddComponent<Camera>();
        new SceneObject("Sprite_LaunchBg", sea).AddComponent<SpriteRenderer>();
        new SceneObject("Launch_LastBg", sea).AddComponent<Image>();
        var boss = new SceneObject("Effect_BossBg", sea);
        foreach (var part in new[] { "Effect_BossBgWarter", "Effect_BossBgFire", "Sprite_BossLaunchBg" }) _ = new SceneObject(part, boss);
        sea.AddComponent<View>().AddBehaviour();
        return (sea.AddComponent<LaunchManager>(), boss);
    }

    private sealed class View : FishRedPackageBase;
}
