using System.Collections;
using Client.Framework;
using Engine;

namespace Client.Boot;

/// <summary>
/// Loads assets from bundles. Requests to an open bundle are answered immediately; a closed one is read in the background,
/// without delaying frames.
/// </summary>
public sealed class AssetBundleManager : AssetBase
{
    public static AssetBundleManager? Instance { get; private set; }

    /// <summary>The folder of downloaded updates. Files in it take precedence over the bundles that were installed with the game.</summary>
    public static string pathStorage => Path.Combine(Host.Current.DataFolder, "AssetBundles") + Path.DirectorySeparatorChar;

    /// <summary>
    /// Loads an asset and calls back once, with the asset alone or followed by its parts. A missing asset arrives as null; if the
    /// bundle can't be opened, there is no call.
    /// </summary>
    public void Load(bool isSingle, string bundleName, string resName, Action<object?[]> callback) =>
        StartRoutine(GetResources(isSingle, bundleName, resName, callback));

    protected override void OnCreated()
    {
        Instance = this;
        Bundles.DownloadFailed = static () => Scene.Post(static () => AppConst.ABBuildTargetError = true);
        On(AssetMessages.Load, request => Load(request.isSingle, request.bundleName, request.resName, value =>
        {
            var back = new HunkAssetResBack();
            back.Changer(request.backMsgId, value);
            SendMsg(back);
        }));
        On(AssetMessages.Open, request => StartRoutine(Preload(request)));
        On(AssetMessages.Close, bundle =>
        {
            if (!Bundles.IsOpen(bundle)) return;
            LogToFile.Log($"释放资源 ReleaseSignleBudle: key:{bundle}");
            Bundles.Close(bundle);
        });
        On(AssetMessages.CloseAll, () =>
        {
            Log.Info("assetBundles.Clear()");
            Bundles.CloseAll();
        });
    }

    private static IEnumerator GetResources(bool isSingle, string bundleName, string resName, Action<object?[]> callback)
    {
        yield return Opened(bundleName);
        if (Bundles.IsOpen(bundleName)) yield return Done(Bundles.Get(bundleName).Prepare(resName));
        object?[] value = [null];
        try
        {
            var bundle = Bundles.Get(bundleName);
            value = isSingle ? [bundle.Load(resName)] : [.. bundle.LoadWithParts(resName)];
        }
        catch (AssetException error)
        {
            Log.Error(error.Message);
            if (!Bundles.IsOpen(bundleName)) yield break;
        }
        callback(value);
    }

    /// <summary>Opens several bundles in parallel. A bundle that can't be opened is logged and counts as done.</summary>
    private IEnumerator Preload(HunkAssetReses request)
    {
        var names = request.bundleName.Where(Bundles.Exists).ToArray();
        foreach (var missing in request.bundleName.Except(names)) Log.Warn($"there is no bundle \"{missing}\"");
        foreach (var name in names) Bundles.Prepare(name);
        foreach (var name in names)
        {
            yield return Opened(name);
            try
            {
                Bundles.Get(name);
            }
            catch (AssetException error)
            {
                Log.Error(error.Message);
            }
        }
        if (request.backAllCompleteId != 0) SendMsg(new HunkAssetResProgressBack { msgId = request.backAllCompleteId });
    }

    private static IEnumerator Opened(string bundleName) => Done(Bundles.Prepare(bundleName));

    private static IEnumerator Done(Task reading)
    {
        if (!reading.IsCompleted) yield return Wait.Until(() => reading.IsCompleted);
    }
}
