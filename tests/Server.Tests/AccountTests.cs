using Microsoft.Data.Sqlite;

namespace Server.Tests;

/// <summary>What is left of the accounts when something breaks.</summary>
public sealed class AccountTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("accounts").FullName;

    private string File => Path.Combine(_folder, "practice.db");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void AGiftIsSavedWithBothPlayersOrWithNeither()
    {
        using (var accounts = new Accounts(File, new World(TimeProvider.System)))
        {
            var (giver, receiver) = (accounts.Create("giver", "", ""), accounts.Create("receiver", "", ""));
            Run($"CREATE TRIGGER full BEFORE UPDATE ON player WHEN NEW.id = {receiver.UserID} BEGIN SELECT RAISE(ABORT, 'full'); END");
            (giver.Gold, receiver.Gold) = (1, 2);
            Assert.Throws<SqliteException>(accounts.Save);
            System.IO.File.Copy(File, File + ".killed");
            using (var after = new Accounts(File + ".killed", new World(TimeProvider.System))) Assert.NotEqual(1, after.Find("giver")!.Gold);
            Run("DROP TRIGGER full");
        }
        using var saved = new Accounts(File, new World(TimeProvider.System));
        Assert.Equal((1, 2), (saved.Find("giver")!.Gold, saved.Find("receiver")!.Gold));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4_100)]
    public void ADamagedFileIsPutAsideAndANewOneBegun(int from)
    {
        using (var accounts = new Accounts(File, new World(TimeProvider.System)))
            for (var i = 0; i < 20; i++) accounts.Create($"account{i}", "", "");
        using (var stream = System.IO.File.OpenWrite(File))
        {
            stream.Position = from;
            stream.Write(new byte[4_000]);
        }
        using (var accounts = new Accounts(File, new World(TimeProvider.System)))
        {
            Assert.Equal("practice.damaged.db", Path.GetFileName(accounts.PutAside));
            Assert.Null(accounts.Find("account1"));
            accounts.Create("account1", "", "");
        }
        using var whole = new Accounts(File, new World(TimeProvider.System));
        Assert.Null(whole.PutAside);
        Assert.NotNull(whole.Find("account1"));
    }

    [Fact]
    public void TwoWorldsNeverShareTheirPlayersAndOneUnreadablePlayerCostsNobodyElse()
    {
        using (var accounts = new Accounts(File, new World(TimeProvider.System)))
        {
            foreach (var name in new[] { "whole", "broken" }) accounts.Create(name, "", "");
            Assert.Throws<WorldInUseException>(() => new Accounts(File, new World(TimeProvider.System)));
        }
        Run("UPDATE player SET state = '{' WHERE account = 'broken'");
        using var again = new Accounts(File, new World(TimeProvider.System));
        Assert.Equal(["whole"], again.All().Select(player => player.Account));
        again.Create("broken", "", "");
    }

    private void Run(string sql)
    {
        using var database = new SqliteConnection($"Data Source={File};Pooling=False");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }
}
