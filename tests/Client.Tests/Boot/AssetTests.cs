/*
 * Checks how texts get from packed bundles to those who ask for them, and how pooled objects are
 * reused. The bundle tests pack small archives into a temporary folder and then ask through
 * ResourceFactory or MsgCenter. A bundle that is not open yet needs frames, which PlayUntil
 * supplies. One that is open must answer within the call, which the tests show by asserting before
 * another frame passes.
 */
using Client.Boot;
using Client.Framework;
using Engine;

namespace ClientTests.Boot;

public sealed class AssetTests : IDisposable
{
    /// <summary>
    /// As a field initializer this runs before the constructor body, so the scene is empty and the
    /// temporary host is set before any component is created.
    /// </summary>
    private readonly BundleFolder _folder = new();

    public AssetTests()
    {
        var boot = new SceneObject("boot");
        boot.AddComponent<MsgCenter>().AddManagers();
        boot.AddComponent<AssetBundleManager>();
        Bundles.DownloadFolder = AssetBundleManager.pathStorage;
    }

    public void Dispose() => _folder.Dispose();

    private static void Pack(string bundle, string text) => BundleFolder.Pack(bundle, ("a.txt", text));

    private static string Load(string bundle)
    {
        string? text = null;
        ResourceFactory.LoadRes(true, bundle, "a.txt", value => text = (string?)value[0]);
        BundleFolder.PlayUntil(() => text != null);
        return text!;
    }

    [Fact]
    public void EveryRequestHasItsOwnAnswerAtOnceWhenTheBundleIsOpen()
    {
        Pack("one", "1");
        Pack("two", "2");
        var heard = new List<string>();
        void Ask(string who, string bundle, string asset = "a.txt") =>
            ResourceFactory.LoadRes(true, bundle, asset, value => heard.Add($"{who}:{value[0]}"));

        Ask("a", "one");
        Ask("b", "one");
        Ask("c", "two");
        BundleFolder.PlayUntil(() => heard.Count == 3);
        Assert.Equal(["a:1", "b:1", "c:2"], heard.Order());

        heard.Clear();
        Ask("d", "two");
        Ask("e", "one", "absent.txt");
        Ask("f", "no such bundle");
        // No frame has passed since these three requests. The absent asset is answered with null,
        // which prints as nothing after "e:", and the unknown bundle has not answered by now.
        Assert.Equal(["d:2", "e:"], heard);
    }

    [Fact]
    public void APreloadIsDoneWhenAllAreOpenEvenIfOneIsMissingOrDamaged()
    {
        Pack("one", "1");
        Pack("two", "2");
        File.WriteAllText(Path.Combine(Host.Current.BundleFolder, "broken"), "no bundle");
        var ear = Ear.For(25007, 25008);

        MsgCenter.Send(new HunkAssetReses(19002, ["one", "missing", "broken", "two"], 0, 0, 25007));
        MsgCenter.Send(new HunkAssetReses(19002, ["two", "two"], 0, 0, 25008));
        BundleFolder.PlayUntil(() => ear.Heard.Count == 2);
        Assert.True(Bundles.IsOpen("one") && Bundles.IsOpen("two"));

        MsgCenter.Send(new HunkAssetReses(19002, ["one", "two"], 0, 0, 25007));
        MsgCenter.Send(new HunkAssetReses(19002, [], 0, 0, 25008));
        // Open bundles and an empty list are both reported within Send. The slice skips the two
        // replies of the first round, whose order is left open.
        Assert.Equal([25007, 25008], ear.Ids[2..]);
    }

    [Fact]
    public void AnUpdateCountsOnceTheBundleWasReleased()
    {
        Pack("one", "packed");
        Assert.Equal("packed", Load("one"));
        BundleFolder.PackInto(AssetBundleManager.pathStorage, "one", ("a.txt", "downloaded"));
        // An open bundle keeps serving its old text until message 19007 releases it; the next load
        // then prefers the download folder.
        Assert.Equal("packed", Load("one"));
        MsgCenter.Send(new MsgString(19007, "one"));
        Assert.Equal("downloaded", Load("one"));
        Assert.False(AppConst.ABBuildTargetError);
        File.WriteAllText(AssetBundleManager.pathStorage + "one", "for another program");
        MsgCenter.Send(new MsgBase(19009));
        // The unreadable download is passed over and the packed bundle serves instead.
        Assert.Equal("packed", Load("one"));
        Scene.Frame(0.1);
        Assert.True(AppConst.ABBuildTargetError);
    }

    [Fact]
    public void ThePoolGivesBackWhatItWasGivenUnlessItWasDestroyed()
    {
        var pool = ObjectPool.GetSingleton();
        pool.ResetPool();
        Assert.Null(pool.GetOut("coin"));
        pool.SaveObjMode("coin", SceneObject.CreateHeld("Coin"));
        // The first model saved under a name stays, so GetOut must still give "Coin".
        pool.SaveObjMode("coin", SceneObject.CreateHeld("Other"));

        var coin = pool.GetOut("coin")!;
        Assert.Equal("Coin", coin.Name);
        pool.RecoverObj("coin", coin);
        Assert.False(coin.Active);
        Assert.Equal(1, pool.GetObjPoolCount("coin"));
        Assert.Same(coin, pool.GetOut("coin"));
        Assert.True(coin.Active);

        pool.RecoverObj("coin", coin);
        // The pool was handed this coin back before it was destroyed, so it has to notice that
        // when asked again.
        coin.Destroy();
        Assert.NotSame(coin, pool.GetOut("coin"));
    }
}
