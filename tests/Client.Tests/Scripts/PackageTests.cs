/*
 * Checks which Lua scripts the client runs, and how it limits and releases them. A test writes
 * signed packages into the bundle folder, and sometimes one at the download path, then starts a
 * HotfixSystem and drives it with frames, focus and pauses through Scene. What scripts print and
 * what the client reports both arrive through Log.Written in _log, which the assertions read.
 * Packages, settings and time limits must be in place before Start, because that loads the boot
 * script.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Security.Cryptography;
using Client.Boot;
using Client.Boot.Scripts;
using Client.Framework;
using ClientTests.Boot;
using Engine;
using Sign;

namespace ClientTests.Scripts;

public sealed class PackageTests : IDisposable
{
    private readonly BundleFolder _folder = new();
    private readonly ClientSettings _before = ClientSettings.Current;
    private readonly ECDsa _key = PackageMaker.NewKey();
    private readonly List<string> _log = [];

    /// <summary>
    /// Installs the public half of this instance's own key, then begins a trial. Cases that call
    /// DownloadTrial add to it: "the player closed the game early" thus runs Begin, Begin, End,
    /// Begin.
    /// </summary>
    public PackageTests()
    {
        ClientSettings.Current = _before with { ScriptPublicKey = PackageMaker.PublicHalf(_key) };
        Log.Written += Hear;
        DownloadTrial.Begin();
    }

    /// <summary>
    /// xUnit makes a new instance for each test case. Log.Written is static, so without the
    /// unsubscription it would keep finished instances alive and go on filling their lists.
    /// </summary>
    public void Dispose()
    {
        Log.Written -= Hear;
        ClientSettings.Current = _before;
        _key.Dispose();
        _folder.Dispose();
    }

    private void Hear(LogKind kind, string text, string stack) => _log.Add(text);

    private static string Downloaded => AssetBundleManager.pathStorage + ScriptPackage.Name;

    /// <summary>Writes a signed package of scripts.</summary>
    private static void Pack(string file, ECDsa key, params (string Name, string Text)[] scripts)
    {
        var folder = Directory.CreateDirectory(Path.Combine(Host.Current.DataFolder, "scripts")).FullName;
        foreach (var (name, text) in scripts) File.WriteAllText(Path.Combine(folder, name + ".lua"), text);
        PackageMaker.Make(folder, key, file);
        Directory.Delete(folder, recursive: true);
    }

    private void PackBoot(string packed, string downloaded)
    {
        Pack(Path.Combine(Host.Current.BundleFolder, ScriptPackage.Name), _key, ("boot", packed));
        Pack(Downloaded, _key, ("boot", downloaded));
    }

    private static HotfixSystem Start() => new SceneObject("boot").AddComponent<HotfixSystem>();

    // Changes to a downloaded package or to the keys, and which scripts run then: the packed, or the downloaded ones.
    public static TheoryData<string, Action, string> Downloads => new()
    {
        { "nothing", () => { }, "downloaded" },
        { "no public key is set", () => ClientSettings.Current = ClientSettings.Current with { ScriptPublicKey = "" }, "packed" },
        { "another's public key is set", () => ClientSettings.Current = ClientSettings.Current with { ScriptPublicKey = OtherKey() }, "packed" },
        { "the public key is none", () => ClientSettings.Current = ClientSettings.Current with { ScriptPublicKey = "abc" }, "packed" },
        { "its signature is removed", () => Change(archive => archive.GetEntry(ScriptPackage.SignatureFile)!.Delete()), "packed" },
        { "the last start ended before the login view", static () => { DownloadTrial.Begin(); DownloadTrial.Begin(); }, "packed" },
        { "the player closed the game early", static () => { DownloadTrial.Begin(); DownloadTrial.End(); DownloadTrial.Begin(); }, "downloaded" },
        { "he closed it after an error", static () => { DownloadTrial.Begin(); Log.Error("stuck"); DownloadTrial.End(); DownloadTrial.Begin(); }, "packed" },
        { "the last start came to the login view", static () => { DownloadTrial.Begin(); DownloadTrial.Pass(); DownloadTrial.Begin(); }, "downloaded" },
        { "it names the same zeros 400 times", static () => Forge(100 << 20, 100 << 20, 400), "packed" },
        { "it has a length that no file has", static () => Forge(10, 0xFFFF_FFF0, 1), "packed" },
        { "a script is added", () => Change(archive => archive.CreateEntry("more.lua.bytes")), "packed" },
        { "a script is replaced", () => Change(Forge), "packed" },
        { "it is cut short", () => File.WriteAllBytes(Downloaded, File.ReadAllBytes(Downloaded)[..^40]), "packed" },
    };

    /// <summary>
    /// Gives a well-formed public key whose private half is disposed of at once, so neither package
    /// matches it. The packed script is still expected to run.
    /// </summary>
    private static string OtherKey()
    {
        using var key = PackageMaker.NewKey();
        return PackageMaker.PublicHalf(key);
    }

    /// <summary>
    /// ZipArchive writes its updates when it is disposed of, here at the end of the method, so the
    /// file is complete before Start.
    /// </summary>
    private static void Change(Action<ZipArchive> change)
    {
        using var archive = ZipFile.Open(Downloaded, ZipArchiveMode.Update);
        change(archive);
    }

    /// <summary>Makes a package with a single file of zeros, whose directory lists it several times and with a false length.</summary>
    private static void Forge(int zeros, uint length, int files)
    {
        // Offset of the uncompressed size in a ZIP central directory header. The header in front
        // of the data isn't touched.
        const int LengthAt = 24;
        File.Delete(Downloaded);
        // The block must end before the bytes are read, because disposing of the archive writes
        // its directory. Zeros go in pieces of at most 1 MiB: 100 << 20 takes 100 writes, 10 takes
        // one.
        using (var archive = ZipFile.Open(Downloaded, ZipArchiveMode.Create)) 
        using (var entry = archive.CreateEntry("a").Open())
            for (var left = zeros; left > 0; left -= 1 << 20) entry.Write(new byte[Math.Min(left, 1 << 20)]);
        var bytes = File.ReadAllBytes(Downloaded);
        // Without an archive comment, the end record fills the last 22 bytes. Its field at 16
        // holds the directory's offset, so start..end is the header of the only entry.
        var end = bytes.Length - 22;
        var start = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(end + 16));
        var named = bytes[start..end];
        BinaryPrimitives.WriteUInt32LittleEndian(named.AsSpan(LengthAt), length);
        var last = bytes[end..];
        // The two entry counts and the directory size at 12 have to agree with the repeated
        // headers. The directory's offset stays valid, because nothing in front of it moves.
        foreach (var at in new[] { 8, 10 }) BinaryPrimitives.WriteUInt16LittleEndian(last.AsSpan(at), (ushort)files);
        BinaryPrimitives.WriteInt32LittleEndian(last.AsSpan(12), files * named.Length);
        // Each repeated header points to the same compressed data: 400 headers of 100 MiB promise
        // 40,000 MiB, but the file holds the zeros once. The other case promises 4,294,967,280
        // bytes for 10 real ones.
        File.WriteAllBytes(Downloaded, [.. bytes[..start], .. Enumerable.Repeat(named, files).SelectMany(static e => e), .. last]);
    }

    /// <summary>Replaces the boot script. Every client contains the cipher's key, so only the signature can reveal this.</summary>
    private static void Forge(ZipArchive archive)
    {
        var script = Path.Combine(Host.Current.DataFolder, "forged.lua");
        File.WriteAllText(script, "print 'forged'");
        // A ZIP archive can hold two entries of the same name, so creating one wouldn't replace
        // the old.
        archive.GetEntry("boot.lua.bytes")!.Delete();
        using var entry = archive.CreateEntry("boot.lua.bytes").Open();
        entry.Write(ScriptPackage.Encipher(script));
    }

    /// <summary>
    /// The change comes after both packages are written and before the start. List.Contains
    /// compares whole messages, so an error that merely mentions "downloaded" doesn't count as that
    /// script's output.
    /// </summary>
    [Theory]
    [MemberData(nameof(Downloads))]
    public void ADownloadedPackageRunsOnlyAsItWasSigned(string what, Action change, string runs)
    {
        PackBoot("print 'packed'", "print 'downloaded'");
        change();
        Start();
        Assert.True(_log.Contains(runs) && !_log.Contains(runs == "packed" ? "downloaded" : "packed") && !_log.Contains("forged"),
            $"{what}: {string.Join("\n", _log)}");
    }

    [Fact]
    public void ScriptsHearOfFramesFocusAndPausesUntilTheyAreReleased()
    {
        Pack(Path.Combine(Host.Current.BundleFolder, ScriptPackage.Name), _key, ("boot", """
            require 'hall.part'
            hook(class 'Client.Framework.Util', 'GetNumber', function() return 'hooked' end)
            function update() print 'frame' print(nothing.x) end
            function onApplicationFocus(on) print('focus', on) end
            function onApplicationPause(on) print('pause', on) end
            function unhotfix() print 'bye' end
            """), ("hall.part", "print 'part'"));
        var host = Start();
        Scene.Frame(0.01);
        Scene.Frame(0.01);
        Scene.Focus(false);
        Scene.Pause(true);
        Assert.Equal("hooked", Util.GetNumber("a1"));
        // Leaving out messages with "ua" drops errors that name boot.lua, so printed lines remain.
        // print puts a tab between its arguments.
        Assert.Equal(["part", "frame", "frame", "focus\tfalse", "pause\ttrue"], _log.Where(l => !l.Contains("ua")));
        Assert.Single(_log, l => l.Contains("boot.lua:3: attempt to index a nil value"));

        _log.Clear();
        host.Release();
        Scene.Frame(0.01);
        Scene.Focus(true);
        Assert.Equal("1", Util.GetNumber("a1"));
        Assert.Equal(["bye"], _log);
    }

    /// <summary>
    /// The script destroys the object that carries its own HotfixSystem. The running call must
    /// still finish and print, and the second frame must not call update again.
    /// </summary>
    [Fact]
    public void AScriptCanEndTheSceneInWhichItRuns()
    {
        Pack(Path.Combine(Host.Current.BundleFolder, ScriptPackage.Name), _key, ("boot", """
            function update()
                class 'Engine.Scene'.Find 'boot':DestroyNow()
                print 'still here'
            end
            """));
        Start();
        Scene.Frame(0.01);
        Scene.Frame(0.01);
        Assert.Single(_log, "still here");
        Assert.DoesNotContain(_log, l => l.Contains("error"));
    }

    /// <summary>The time limit also holds for scripts that catch their errors, and in coroutines.</summary>
    [Theory]
    [InlineData("while true do end")]
    [InlineData("while true do pcall(function() while true do end end) end")]
    [InlineData("coroutine.wrap(function() while true do end end)()")]
    public void AScriptThatNeverEndsIsEndedAndNamed(string loop)
    {
        var before = LuaRuntime.Patience;
        LuaRuntime.Patience = TimeSpan.FromSeconds(0.2);
        try
        {
            Pack(Path.Combine(Host.Current.BundleFolder, ScriptPackage.Name), _key, ("boot", $"function update() print 'frame' end\n{loop}"));
            Start();
            Scene.Frame(0.01);
        }
        finally
        {
            LuaRuntime.Patience = before;
        }
        Assert.Single(_log, static line => line.Contains("boot.lua:2: it has run for 0.2 seconds"));
        Assert.Contains("frame", _log);
    }

    [Theory]
    [InlineData("while true do end", "it has run for 0.2 seconds")]
    [InlineData("local all = {} while true do all[#all + 1] = ('x'):rep(1000000) .. #all end", "512 MB")]
    public void AFunctionThatHadToBeStoppedIsNotCalledAgain(string loop, string reason)
    {
        var before = LuaRuntime.Patience;
        // The memory case gets 60 seconds so that the time limit doesn't strike first. Each round
        // keeps a new string of about 1 MB, so 512 MB takes a little over 500 rounds.
        LuaRuntime.Patience = TimeSpan.FromSeconds(reason.Contains("0.2") ? 0.2 : 60);
        try
        {
            Pack(Path.Combine(Host.Current.BundleFolder, ScriptPackage.Name), _key, ("boot", $"""
                function update() print 'frame' {loop} end
                function onApplicationFocus() for i = 1, 100000 do end print 'focus' end
                """));
            Start();
            for (var i = 0; i < 3; i++) Scene.Frame(0.01);
            Scene.Focus(true);
        }
        finally
        {
            LuaRuntime.Patience = before;
        }
        // Three frames pass, but only the first reaches update. onApplicationFocus must still run
        // through its 100,000 rounds, so stopping one function leaves the others usable.
        Assert.Single(_log, static line => line == "frame");
        Assert.Single(_log, line => line.Contains(reason));
        Assert.Contains("focus", _log);
    }

    [Fact]
    public void AMissingKeyIsNamed()
    {
        Pack(Path.Combine(Host.Current.BundleFolder, ScriptPackage.Name), _key, ("boot", ""));
        ClientSettings.Current = ClientSettings.Current with { ScriptKey = "" };
        Start();
        Assert.Contains(_log, static line => line.Contains("client.json has no \"scriptKey\""));
    }

    /// <summary>
    /// No package is written here. The start has to report both the absent bundle and the missing
    /// boot script, and a frame must still pass without an exception.
    /// </summary>
    [Fact]
    public void TheClientStartsWithoutScripts()
    {
        Start();
        Scene.Frame(0.01);
        Assert.Contains("lua AssetBundle 不存在", _log);
        Assert.Contains(_log, l => l.Contains("there is no script \"boot\""));
    }
}
