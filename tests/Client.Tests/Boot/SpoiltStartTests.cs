/*
 * Damages files between starts that share one folder, and checks that the player comes back with
 * the same ID and gold. Start loads the static settings and makes a game on _folder, LogOn goes
 * through the login view and reads the account, and the helpers Write, Forge and Lock do the harm.
 * Each game must be disposed before its files are touched. Files in the program's own folder
 * belong to other tests too, so they are put back.
 */
using System.IO.Compression;
using Client;
using Client.Boot;
using Client.Hall;
using Engine;
using Microsoft.Data.Sqlite;
using Protocol;

namespace ClientTests.Boot;

/// <summary>
/// Starts the game with a damaged file. Either the login view comes, or the first screen says what is wrong and offers a retry.
/// Visitors keep their account.
/// </summary>
public sealed class SpoiltStartTests : IDisposable
{
    /// <summary>
    /// Makes the balance differ from the one at the first login, so that an account started afresh
    /// can't pass for the saved one.
    /// </summary>
    private const int Gift = 459_307;

    private readonly string _folder = Directory.CreateTempSubdirectory("spoilt").FullName;
    /// <summary>
    /// Start replaces both static settings. They are noted when the test object is made, before any
    /// Start, and put back by Dispose.
    /// </summary>
    private readonly (ClientSettings, WireSettings) _before = (ClientSettings.Current, WireSettings.Current);

    public void Dispose()
    {
        (ClientSettings.Current, WireSettings.Current) = _before;
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>Ways to damage a file. Disposing the result, if there is one, lets go of the file again.</summary>
    private static readonly Dictionary<string, Func<string, IDisposable?>> Harms = new()
    {
        ["emptied"] = static file => Write(file, []),
        ["cut short"] = static file => Write(file, File.ReadAllBytes(file)[..^(int)(new FileInfo(file).Length / 3)]),
        ["something else"] = static file => Write(file, "something else"u8.ToArray()),
        ["forged"] = Forge,
        ["held"] = static file => Path.GetExtension(file) == ".db" ? Lock(file) : new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None),
    };

    /// <summary>
    /// One row runs all five harms in turn on the same folder and account, so each harm also meets
    /// what the starts before it have left there.
    /// </summary>
    [Theory]
    [InlineData("settings.json")]
    [InlineData("machine")]
    [InlineData("practice.db")]
    [InlineData("practice.copy.db")]
    [InlineData("account.key")]
    [InlineData("client.json")]
    [InlineData("wire.json")]
    [InlineData("AssetBundles/kit")]
    [InlineData("AssetBundles/intro_prefab")]
    [InlineData("AssetBundles/common_prefab")]
    [InlineData("AssetBundles/ui_common")]
    [InlineData("AssetBundles/login_prefab")]
    [InlineData("AssetBundles/lua")]
    public void TheNextStartRecovers(string name)
    {
        (uint ID, long Gold) player;
        // This first game makes the account and the files that are harmed below. Its block ends
        // before the loop, so the files are closed by then.
        using (var game = Start())
        {
            player = LogOn(game);
            game.Server.Execute($"give {player.ID} 1 {Gift}");
            game.Pass(1);
            // The expected balance is the one at login plus the gift. It is compared after every
            // harm, and nothing else may change it.
            player.Gold += Gift;
        }
        // The two JSON files are read from the program's folder, all other names from the test's
        // folder: "AssetBundles/kit" becomes kit in the subfolder AssetBundles of _folder.
        var file = Path.Combine(name is "client.json" or "wire.json" ? AppContext.BaseDirectory : _folder, name);
        foreach (var (harm, apply) in Harms)
        {
            // The program's own bundle is copied to where downloads are kept, so that there is
            // something to harm. This is done again for each harm, and overwrites what the last
            // one left.
            if (name.StartsWith("AssetBundles/"))
            {
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                File.Copy(Path.Combine(Game.GameProgram.FindBundles(), Path.GetFileName(file)), file, overwrite: true);
            }
            var whole = File.ReadAllBytes(file);
            // "cut short" drops a third of the bytes, so a file of 300 keeps 200. The result is
            // null unless the harm holds the file open, and then it must live through the start
            // below.
            var harmed = apply(file);
            try
            {
                using var game = Start();
                // Either button ends the wait. The text names the file and the harm, since all
                // harms of a row run in one test.
                game.PlayUntil(() => IsShown("Button_Login_Visitor") || IsShown("Button_Retry"), $"{name} {harm}: login view or retry button");
                if (IsShown("Button_Retry"))
                {
                    // The file must be let go before it can be written: FileShare.None would make
                    // WriteAllBytes fail. The retry is clicked last, when the cause is gone.
                    harmed?.Dispose();
                    // True for the JSON files and the bundles, which lie outside _folder itself. A
                    // file directly in _folder, such as settings.json, is not repaired here, so
                    // the game has to manage without help.
                    if (Path.GetDirectoryName(file) != _folder) File.WriteAllBytes(file, whole);
                    game.Play("click Button_Retry");
                }
                // Compares ID and gold together. Where the login view came at once, a held file is
                // still held during this login.
                Assert.True(player == LogOn(game), $"{name} {harm}: another player, or another balance");
            }
            finally
            {
                // The game has been disposed at the end of the try block. After a retry this is
                // the second Dispose of the same handle, which does nothing more.
                harmed?.Dispose();
                if (Path.GetDirectoryName(file) != _folder) File.WriteAllBytes(file, whole);
            }
        }
    }

    /// <summary>The wrong bundle can be opened, but holds nothing that the game needs.</summary>
    [Theory]
    [InlineData("kit")]
    [InlineData("intro_prefab")]
    [InlineData("login_prefab")]
    public void AWrongUpdateIsDoneWithoutUntilTheRightOneComes(string bundle)
    {
        // Lies inside _folder, so Dispose deletes it with the rest.
        var wrong = Directory.CreateDirectory(Path.Combine(_folder, "wrong")).FullName;
        Forge(Path.Combine(wrong, bundle));
        // Each update is offered at two starts in a row, so the second meets a bundle that the
        // first has already fetched.
        foreach (var (folder, isRight) in new[] { (wrong, false), (wrong, false), (Game.GameProgram.FindBundles(), true), (Game.GameProgram.FindBundles(), true) })
        {
            using var game = Start();
            Assert.Equal("1 bundles", game.Server.Execute($"update {folder} {bundle}"));
            LogOn(game);
            Assert.Equal(isRight, DownloadTrial.IsRunning);
            // The offered file is in the download folder after all four starts, the wrong one
            // included. What differs is DownloadTrial.IsRunning, which must be true for the right
            // bundle only.
            Assert.Equal(File.ReadAllBytes(Path.Combine(folder, bundle)), File.ReadAllBytes(AssetBundleManager.pathStorage + bundle));
        }
    }

    /// <summary>Maintenance must not cost the players what an update has mended.</summary>
    [Fact]
    public void DownloadsAreUsedAgainAfterStartsThatTheServerDidNotAnswer()
    {
        // One start with an update, three without an answer, and one with an update again. The
        // downloads must be in use at the first and the last.
        foreach (var isSilent in new[] { false, true, true, true, false })
        {
            using var game = Start();
            game.Server.Execute(isSilent ? "silent" : $"update {Game.GameProgram.FindBundles()} login_prefab");
            // Without an answer the start ends at the retry button, so there is no login to wait
            // for.
            if (isSilent) game.Play("wait Button_Retry 60");
            else LogOn(game);
            Assert.True(isSilent || DownloadTrial.IsRunning);
        }
    }

    /// <summary>The server offers the update only once, and is silent at the next start.</summary>
    [Fact]
    public void MaintenanceKeepsAnUpdateThatIsNoLongerListed()
    {
        // Each step is told to the server of a new game. The update is therefore listed in the
        // first start only, and "normal" answers without it.
        foreach (var step in new[] { $"update {Game.GameProgram.FindBundles()} login_prefab", "silent", "normal" })
        {
            using var game = Start();
            game.Server.Execute(step);
            if (step == "silent") game.Play("wait Button_Retry 60");
            else LogOn(game);
        }
        // The file alone would show that nobody deleted it. The static flag, still readable after
        // the last game has ended, shows that the last start used it.
        Assert.True(File.Exists(Path.Combine(_folder, "AssetBundles", "login_prefab")));
        Assert.True(DownloadTrial.IsRunning);
    }

    [Fact]
    public void AProgramWithDamagedBundlesSaysSoAndCanTryAgain()
    {
        using var folder = new BundleFolder();
        // This kit can be opened, but has nothing in it except an empty a.txt, so the boot screen
        // must come up with Button_Again.
        BundleFolder.Pack("kit", ("a.txt", ""));
        BootScene.Build();
        Scene.Frame(0.1);
        // The bad kit is closed before a whole one is packed under its name. The click then has to
        // load the new one, which shows in Empty_Intro.
        Bundles.CloseAll();
        BundleFolder.PackContent("kit", "intro_prefab");
        Scene.Find("Button_Again")!.GetComponent<Button>()!.Click();
        Scene.Frame(0.1);
        Assert.NotNull(Scene.Find("Empty_Intro"));
    }

    [Fact]
    public void WhatAnotherProgramHasFetchedIsForgotten()
    {
        using (var game = Start()) LogOn(game);
        // Puts a bundle among the downloads while no game runs. The changed "program" value below
        // then makes them look like another program's.
        Forge(Path.Combine(Directory.CreateDirectory(Path.Combine(_folder, "AssetBundles")).FullName, "fish_redpackage_prefab"));
        var settings = new Settings(Path.Combine(_folder, "settings.json"));
        settings.Set("program", "an older one");
        settings.Save();
        using (var game = Start()) LogOn(game);
        // GetFiles throws if the folder is missing, so the folder itself has to stay and only its
        // files may go.
        Assert.Empty(Directory.GetFiles(Path.Combine(_folder, "AssetBundles")));
    }

    [Fact]
    public void ThatNothingCanBeSavedIsTold()
    {
        using var game = Start();
        var player = LogOn(game).ID;
        // The trigger is stored in the database file, so it outlives this connection. From here on
        // each update of a player row is aborted, and the gift below can't be saved.
        Run(Path.Combine(_folder, "practice.db"), "CREATE TRIGGER full BEFORE UPDATE ON player BEGIN SELECT RAISE(ABORT, 'full'); END").Dispose();
        game.Server.Execute($"give {player} 1 5000000");
        game.Play("wait Button_ErrorTip1", "expect Text_ErrorTip1 存档无法保存");
    }

    [Fact]
    public void AMisspelledSettingIsNamedWithItsLine()
    {
        // The file is shared with all tests that load the settings, so its bytes are read first
        // and written back in the finally block.
        var file = Path.Combine(AppContext.BaseDirectory, "client.json");
        var whole = File.ReadAllBytes(file);
        try
        {
            // The line break after the brace puts the unknown name on the second line, which is
            // the 2 in the expected message.
            File.WriteAllText(file, "{\n  \"serverPth\": \"http://127.0.0.1/\"\n}");
            Assert.Equal("client.json 第2行有错误：serverPth", ClientSettings.Load().Problem);
        }
        finally
        {
            File.WriteAllBytes(file, whole);
        }
    }

    /// <summary>
    /// False for an object that doesn't exist, and for one that is there but not active.
    /// </summary>
    private static bool IsShown(string name) => Scene.Find(name) is { ActiveInHierarchy: true };

    /// <summary>Reads the settings again and starts the game, as a new process does.</summary>
    private SteppedGame Start()
    {
        (ClientSettings.Current, WireSettings.Current) = (ClientSettings.Load(), WireSettings.Load());
        // The settings are set before the game is made, and the folder is the same each time, so a
        // later start finds the files of the earlier ones.
        return new SteppedGame(folder: _folder);
    }

    /// <summary>
    /// Logs on as a visitor and returns ID and gold from the HallDataMgr singleton. They are read
    /// only after the hall shows Text_PlayerName. A reported damage must be clicked away first.
    /// </summary>
    private static (uint ID, long Gold) LogOn(SteppedGame game)
    {
        game.Play("wait Button_Login_Visitor 60", "pause 1");
        // A damaged file is reported in a message box.
        if (IsShown("Button_ErrorTip1")) game.Play("click Button_ErrorTip1", "pause 1");
        game.Play("click Button_Login_Visitor", "wait Text_PlayerName 20");
        return (HallDataMgr.Instance.m_accountData.m_dwUserID, HallDataMgr.Instance.m_accountData.m_UserScore);
    }

    /// <summary>
    /// Returns null because the file is closed again, so the caller has nothing to let go of.
    /// </summary>
    private static IDisposable? Write(string file, byte[] bytes)
    {
        File.WriteAllBytes(file, bytes);
        return null;
    }

    /// <summary>Replaces a file by one of the same format with other contents.</summary>
    private static IDisposable? Forge(string file)
    {
        // The old file must go first: ZipArchiveMode.Create fails if the file exists, and SQLite
        // would open the old database, where a player table can be in the way already.
        File.Delete(file);
        // The JSON can be parsed, but has a string for the volume and a number for the path. A
        // name that no branch catches becomes a zip archive with one empty entry.
        if (file.EndsWith(".json")) File.WriteAllText(file, """{"volume": "1", "serverPath": 5}""");
        else if (file.EndsWith(".db")) Run(file, "CREATE TABLE player (name)").Dispose();
        else if (Path.GetFileName(file) == "machine") File.WriteAllText(file, "0123456789abcdef0123456789abcdef");
        else using (var archive = ZipFile.Open(file, ZipArchiveMode.Create)) archive.CreateEntry("a.txt");
        return null;
    }

    /// <summary>
    /// The transaction is left open on the returned connection, so the lock lasts until the caller
    /// disposes it.
    /// </summary>
    private static SqliteConnection Lock(string file) => Run(file, "PRAGMA locking_mode = EXCLUSIVE; BEGIN EXCLUSIVE; SELECT * FROM player");

    private static SqliteConnection Run(string file, string sql)
    {
        // Without pooling, Dispose really closes the file. A pooled connection would keep it open,
        // and harming or deleting it could fail.
        var database = new SqliteConnection($"Data Source={file};Pooling=False");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = sql;
        command.ExecuteScalar();
        // The caller owns the open connection: Lock keeps it, the others dispose it at once.
        return database;
    }
}
