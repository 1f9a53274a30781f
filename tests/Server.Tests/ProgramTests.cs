using System.Diagnostics;

namespace Server.Tests;

/// <summary>Runs the practice server as a separate program.</summary>
public sealed class ProgramTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("program").FullName;

    private Process? _server;

    public void Dispose()
    {
        // A failed test leaves the server running, which keeps its ports.
        if (_server is { HasExited: false }) _server.Kill();
        _server?.Dispose();
        Directory.Delete(_data, recursive: true);
    }

    private Process Run(params string[] arguments)
    {
        string[] server = ["dotnet", Path.Combine(AppContext.BaseDirectory, "Server.dll"), .. arguments];
        // If the tests run in the background, the shell lets them ignore Ctrl+C, and the server would do so, too.
        if (OperatingSystem.IsLinux()) server = ["env", "--default-signal=INT", .. server];
        var start = new ProcessStartInfo(server[0], server[1..])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
            Environment = { ["XDG_DATA_HOME"] = _data },
        };
        return _server = Process.Start(start)!;
    }

    /// <summary>Enters a console command and returns the first line of its output.</summary>
    private static string Say(Process server, string line)
    {
        server.StandardInput.WriteLine(line);
        return server.StandardOutput.ReadLine()!;
    }

    [Theory]
    [InlineData("TERM")]
    [InlineData("INT")]
    [InlineData(null)]
    public void HoweverItIsEndedNothingIsLost(string? signal)
    {
        if (!OperatingSystem.IsLinux()) return;
        // The server must take over the file of an earlier version.
        Directory.CreateDirectory(Path.Combine(_data, "Fishing"));
        using (var former = new Accounts(Path.Combine(_data, "Fishing", "practice.db"), new World(TimeProvider.System))) former.Create("diver", "", "");
        var server = Run();
        Assert.StartsWith("login", server.StandardOutput.ReadLine());
        server.StandardOutput.ReadLine();
        Assert.EndsWith("has it", Say(server, "give diver 2 77"));
        if (signal == null) server.StandardInput.WriteLine("quit");
        else Process.Start("sh", ["-c", $"kill -{signal} {server.Id}"]).WaitForExit();
        Assert.True(server.WaitForExit(20_000));
        Assert.Equal(0, server.ExitCode);
        using var accounts = new Accounts(Path.Combine(_data, "fishing", "practice.db"), new World(TimeProvider.System));
        Assert.Equal(new Player().Diamonds + 77, accounts.Find("diver")!.Diamonds);
    }

    [Theory]
    [InlineData("--help", 0)]
    [InlineData("--port", 2)]
    public void WhoAsksForOptionsStartsNoServer(string option, int result)
    {
        var server = Run(option);
        Assert.Contains("no options", server.StandardOutput.ReadToEnd());
        server.WaitForExit();
        Assert.Equal(result, server.ExitCode);
    }
}
