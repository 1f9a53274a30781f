/*
 * Runs the account store against a real SQLite file and checks what is left in it after refused
 * writes, locks, damage and failed starts. A test usually opens an Accounts, changes players,
 * closes it or disturbs the file with raw SQL or bytes, and then opens another Accounts on the
 * same path to see what was kept. Closing counts as a last save, so the order of the using blocks
 * is part of each scenario. Open, Overwrite and Run are the shared tools for this, and all of them
 * work on the database in the test's own folder.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Microsoft.Data.Sqlite;

namespace Server.Tests;

/// <summary>Accounts must survive damaged files, other programs and failed starts.</summary>
public sealed class AccountTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for each test case, so every case, including each row of a
    /// theory, gets its own empty folder.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("accounts").FullName;

    /// <summary>
    /// This name hides System.IO.File within the class, which is why the file methods are called by
    /// their full name.
    /// </summary>
    private string File => Path.Combine(_folder, "practice.db");

    /// <summary>
    /// Runs after the using declarations of the test have ended, so the databases are closed before
    /// the folder is deleted.
    /// </summary>
    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void AGiftIsSavedWithBothPlayersOrWithNeither()
    {
        using (var accounts = Open())
        {
            var (giver, receiver) = (accounts.Create("giver", "", ""), accounts.Create("receiver", "", ""));
            // Only the receiver's row is refused. A save that wrote each player on his own would
            // still store the giver, and that half is what the test looks for.
            Run(File, $"CREATE TRIGGER full BEFORE UPDATE ON player WHEN NEW.id = {receiver.UserID} BEGIN SELECT RAISE(ABORT, 'full'); END");
            (giver.Gold, receiver.Gold) = (1, 2);
            Assert.False(accounts.Save());
            // Copies the database with its write-ahead log while the accounts are still open. This
            // is the state a killed process leaves, since closing first would save once more.
            foreach (var ending in new[] { "", "-wal" }) System.IO.File.Copy(File + ending, $"{File}.killed{ending}");
            using (var after = new Accounts(File + ".killed", new World(TimeProvider.System))) Assert.NotEqual(1, after.Find("giver")!.Gold);
            // Must come before the block ends: the save on closing then succeeds and writes both
            // players.
            Run(File, "DROP TRIGGER full");
        }
        using var saved = Open();
        Assert.Equal((1, 2), (saved.Find("giver")!.Gold, saved.Find("receiver")!.Gold));
    }

    /// <summary>
    /// Each row names a damage and does it to the closed file. With SQLite's default page of 4096
    /// bytes, bytes 4100 to 8099 lie within the second page, so the head stays readable. The last
    /// row leaves a valid database that merely lacks the player table.
    /// </summary>
    public static TheoryData<string, Action<string>> Damages => new()
    {
        { "its head is gone", static file => Overwrite(file, 0, new byte[4_000]) },
        { "a page is gone", static file => Overwrite(file, 4_100, new byte[4_000]) },
        { "it is empty", static file => System.IO.File.WriteAllText(file, "") },
        { "it is something else", static file => System.IO.File.WriteAllText(file, "not a database") },
        { "it has no players", static file => { System.IO.File.Delete(file); Run(file, "CREATE TABLE other (id)"); } },
    };

    [Theory]
    [MemberData(nameof(Damages))]
    public void ACopyTakesThePlaceOfADamagedFileAsOftenAsThatHappens(string what, Action<string> damage)
    {
        using (var accounts = Open())
            for (var i = 0; i < 20; i++) accounts.Create($"account{i}", "", "");
        // The second round shows that a restored file gets a copy of its own again, and that the
        // first damaged file is not overwritten: the next one gets a 2 in its name.
        foreach (var aside in new[] { "practice.damaged.db", "practice.damaged2.db" })
        {
            damage(File);
            using var accounts = Open();
            Assert.Equal((aside, true), (Path.GetFileName(accounts.PutAside), accounts.AreRestored));
            Assert.True(accounts.Find("account1") != null, what);
        }
        // After the last repair the file opens normally, so nothing may be put aside.
        using var whole = Open();
        Assert.Null(whole.PutAside);
    }

    [Fact]
    public void WithoutACopyPlayersBeginAnew()
    {
        Open().Dispose();
        // Every file in the folder is hit, the copy as well, so there is nothing left to restore
        // from.
        foreach (var file in Directory.GetFiles(_folder)) Overwrite(file, 0, new byte[4_000]);
        using var accounts = Open();
        Assert.Equal(("practice.damaged.db", false), (Path.GetFileName(accounts.PutAside), accounts.AreRestored));
        accounts.Create("account1", "", "");
    }

    [Fact]
    public void ADamagedPlayerKeepsHisPlaceUntilHeCanBeReadAgain()
    {
        uint id;
        using (var accounts = Open())
        {
            // The amount is unusual so that the SQL below can find it in the saved text and
            // replace nothing else.
            var player = accounts.Create("unlucky", "", "");
            (id, player.Gold) = (player.UserID, 959_307);
        }
        // Puts a string where a number belongs: the state is still well-formed, but this player
        // can't be read.
        Run(File, "UPDATE player SET state = replace(state, '959307', '\"much\"')");
        using (var accounts = Open())
        {
            Assert.Null(accounts.Find("unlucky"));
            Assert.Equal((true, false), (accounts.TellOfDamage("unlucky"), accounts.TellOfDamage("unlucky")));
            // The number of the unreadable player stays reserved: a stranger must not get it, but
            // the same name does.
            Assert.NotEqual(id, accounts.Create("other", "", "").UserID);
            Assert.Equal(id, accounts.Create("unlucky", "", "").UserID);
        }
        // Makes the old state readable again in the table where it was put aside. The next start
        // of the server should then prefer it to the new account, which moves to the table
        // "replaced".
        Run(File, "UPDATE damaged SET state = replace(state, '\"much\"', '959307')");
        using var server = PracticeServer.Start(new ServerOptions { LoginPort = 0, ChatPort = 0, HttpPort = 0, Database = File });
        var later = server.Accounts;
        Assert.Equal(959_307, later.Find("unlucky")!.Gold);
        Assert.Single(later.Find("unlucky")!.Letters, static letter => letter.Title == "您的旧存档已恢复");
        Assert.Equal("unlucky", Run(File, "SELECT account FROM replaced"));
        Assert.False(later.TellOfDamage("unlucky"));
    }

    [Fact]
    public void WhatOnlyALaterVersionCountsIsKeptForIt()
    {
        using (var accounts = Open()) accounts.Create("returned", "", "").Diary.Note(Deed.Torpedoes, 3);
        // Adds an entry to the saved diary that this program has no deed for.
        Run(File, "UPDATE player SET state = replace(state, '\"Now\":{', '\"Now\":{\"Balloons\":[1,2,3,4],')");
        using (var accounts = Open())
        {
            var player = accounts.Find("returned")!;
            Assert.Equal(3, player.Diary.Count(Deed.Torpedoes));
            // Changes the player so that his state has to be written again; otherwise the entry
            // could survive just because the row was left alone.
            player.Gold++;
        }
        Assert.Contains("\"Balloons\":[1,2,3,4]", (string)Run(File, "SELECT state FROM player")!);
    }

    /// <summary>A viewer or a backup may hold the file: the last changes must be saved as soon as it is free.</summary>
    [Theory]
    [InlineData("BEGIN; SELECT * FROM player")]
    [InlineData("BEGIN IMMEDIATE")]
    public void AnotherProgramThatUsesTheFileHoldsNobodyUp(string use)
    {
        using (var accounts = Open())
        {
            var player = accounts.Create("busy", "", "");
            using (var other = new SqliteConnection($"Data Source={File};Pooling=False"))
            {
                // The transaction opened here lasts until this connection is disposed. The first
                // case holds a read lock, the second the write lock.
                other.Open();
                using var command = other.CreateCommand();
                command.CommandText = use;
                command.ExecuteScalar();
                player.Gold = 7;
                var watch = Stopwatch.StartNew();
                // The result is ignored, as a save may fail here. It only has to return quickly,
                // and the gold must arrive when the accounts close after the other program.
                accounts.Save();
                Assert.True(watch.ElapsedMilliseconds < 500, $"{watch.ElapsedMilliseconds} ms");
            }
        }
        using var after = Open();
        Assert.Equal(7, after.Find("busy")!.Gold);
    }

    [Fact]
    public void AServerThatCannotStartLeavesItsFileToTheNextAttempt()
    {
        using var taken = new TcpListener(IPAddress.Loopback, 0);
        taken.Start();
        var port = ((IPEndPoint)taken.LocalEndpoint).Port;
        var options = new ServerOptions { LoginPort = 0, ChatPort = port, HttpPort = 0, Database = File };
        // The second attempt must fail for the same reason as the first. If the first had kept the
        // database open, the message would be about the file and not the port.
        for (var i = 0; i < 2; i++) Assert.Contains($"port {port}", Assert.Throws<IOException>(() => PracticeServer.Start(options)).Message);
        PracticeServer.Start(options with { ChatPort = 0 }).Dispose();
    }

    [Fact]
    public void ThatNothingCanBeSavedIsToldOnce()
    {
        var told = 0;
        using var accounts = Open();
        accounts.SavingFailed += _ => told++;
        Run(File, "CREATE TRIGGER full BEFORE INSERT ON player BEGIN SELECT RAISE(ABORT, 'full'); END");
        accounts.Create("poor", "", "");
        accounts.Save();
        // Creating and saving both meet the trigger, yet together they may raise the event only
        // once.
        Assert.Equal(1, told);
        Assert.NotNull(accounts.Find("poor"));
        Assert.NotEqual(accounts.Find("poor")!.UserID, accounts.Create("next", "", "").UserID);
    }

    /// <summary>The player would lose the whole evening without knowing why.</summary>
    [Fact]
    public void AProgramThatNeverFreesTheFileIsToldAndSoIsTheNextFailure()
    {
        var clock = new SteppedClock(DateTime.UnixEpoch);
        var told = new List<AccountsProblem>();
        using var accounts = new Accounts(File, new World(clock));
        accounts.SavingFailed += told.Add;
        var player = accounts.Create("busy", "", "");
        using (var editor = new SqliteConnection($"Data Source={File};Pooling=False"))
        {
            editor.Open();
            using var command = editor.CreateCommand();
            command.CommandText = "BEGIN IMMEDIATE";
            command.ExecuteNonQuery();
            player.Gold++;
            // Nine failed saves are still taken for a short wait. Somewhere in the next twenty the
            // problem is reported, and then not again.
            Save(9);
            Assert.Empty(told);
            Save(20);
            Assert.Equal([AccountsProblem.Held], told);
        }
        // One save succeeds now that the file is free. This ends the first problem, so the next
        // failure counts as new.
        Save(1);
        Run(File, "CREATE TRIGGER full BEFORE UPDATE ON player BEGIN SELECT RAISE(ABORT, 'full'); END");
        player.Gold++;
        Save(1);
        Assert.Equal([AccountsProblem.Held, AccountsProblem.Other], told);

        void Save(int times)
        {
            for (; times > 0; times--)
            {
                accounts.Save();
                clock.Advance(1);
            }
        }
    }

    [Fact]
    public void TwoWorldsNeverShareTheirPlayersAndOneUnreadablePlayerCostsNobodyElse()
    {
        using (var accounts = Open())
        {
            foreach (var name in new[] { "whole", "broken" }) accounts.Create(name, "", "");
            // A second Accounts on the same file is refused while the first is open.
            Assert.Equal(AccountsProblem.InUse, Assert.Throws<AccountsException>(Open).Problem);
        }
        Run(File, "UPDATE player SET state = '{' WHERE account = 'broken'");
        using var again = Open();
        Assert.Equal(["whole"], again.All().Select(player => player.Account));
        again.Create("broken", "", "");
    }

    private Accounts Open() => new(File, new World(TimeProvider.System));

    /// <summary>
    /// OpenWrite doesn't truncate: bytes outside the written range stay, and a shorter file grows.
    /// </summary>
    private static void Overwrite(string file, int from, byte[] bytes)
    {
        using var stream = System.IO.File.OpenWrite(file);
        stream.Position = from;
        stream.Write(bytes);
    }

    /// <summary>
    /// Returns the first column of the first row, or null if there is none. Without pooling,
    /// disposing the connection really closes the file, so no lock outlasts the call.
    /// </summary>
    private static object? Run(string file, string sql)
    {
        using var database = new SqliteConnection($"Data Source={file};Pooling=False");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }
}
