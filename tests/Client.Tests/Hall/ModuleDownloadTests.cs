/*
 * Checks that a game's bundle is fetched once even if the card that started the download is
 * destroyed and replaced. A local web server holds its answer back until the test releases it, so
 * that the second card is pressed while the first request is still open. The number of requests,
 * the module's list of missing files and the stored file then show the outcome.
 */
using System.Security.Cryptography;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using ClientTests.Boot;
using ClientTests.Net;
using Engine;

namespace ClientTests.Hall;

public sealed class ModuleDownloadTests : IDisposable
{
    private readonly BundleFolder _folder = new();
    private readonly ClientSettings _settings = ClientSettings.Current;
    private readonly GameModule _module = GameModule.All[0];

    /// <summary>
    /// The module and the current settings are static and outlive the test, so the entry added to
    /// Missing and the changed server path are taken back here.
    /// </summary>
    public void Dispose()
    {
        _module.Missing.Clear();
        ClientSettings.Current = _settings;
        _folder.Dispose();
    }

    /// <summary>The player logs off during a game's download, and presses that game's button again after the next logon.</summary>
    [Fact]
    public void ANewButtonJoinsTheDownloadThatRuns()
    {
        BundleFolder.Pack("new", ("a.txt", "1"));
        var file = File.ReadAllBytes(Path.Combine(Host.Current.BundleFolder, "new"));
        // Length and SHA-1 are taken from the very bytes that the web server will send, so the
        // entry describes the file truthfully.
        _module.Missing.Add(new() { szFileName = _module.Bundles[0], iFileLength = file.Length, szSha1Value = Convert.ToHexString(SHA1.HashData(file)) });
        var asked = 0;
        using var answers = new ManualResetEventSlim();
        // The handler blocks until the event is set, so it has to run on another thread than the
        // frames. That is also why the counter is raised with Interlocked.
        using var web = new WebStub((_, _) =>
        {
            Interlocked.Increment(ref asked);
            answers.Wait();
            return file;
        });
        ClientSettings.Current = _settings with { ServerPath = web.Address };
        AppConst.szDownUrl = [web.Address + "/", web.Address + "/"];
        var boot = new SceneObject("boot");
        boot.AddComponent<MsgCenter>().AddManagers();
        boot.AddComponent<AssetBundleManager>();
        boot.AddComponent<GlobalTip>();

        var first = ShowCard();
        first.Find("Button")!.GetComponent<Button>()!.Click();
        // The request must have reached the server before the card goes. Otherwise the test
        // wouldn't show a download that outlives its card.
        BundleFolder.PlayUntil(() => asked == 1);
        first.DestroyNow();
        var second = ShowCard();
        second.Find("Button")!.GetComponent<Button>()!.Click();
        // Twenty frames give a second request the time to arrive while the first is held. Without
        // them, a wrong second download could come too late to be counted.
        for (var i = 0; i < 20; i++) Scene.Frame(0.1);
        answers.Set();
        BundleFolder.PlayUntil(() => _module.Missing.Count == 0);
        Assert.Equal(1, asked);
        Assert.True(File.Exists(AssetBundleManager.pathStorage + _module.Bundles[0]));
    }

    /// <summary>
    /// Builds the least that a download button needs and offers the module on it. The lookup knows
    /// only this card's name and gives null for others. The frame lets the new components start
    /// before the button is pressed.
    /// </summary>
    private SceneObject ShowCard()
    {
        var card = new SceneObject(_module.Card);
        var button = new SceneObject("Button", card);
        button.AddComponent<Image>();
        button.AddComponent<Button>();
        ModuleDownload.Offer(_module, name => name == card.Name ? card : null);
        Scene.Frame(0.1);
        return card;
    }
}
