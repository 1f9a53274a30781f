using Server;

var folder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "fishing");
using var server = PracticeServer.Start(new ServerOptions
{
    Database = Path.Combine(folder, "practice.db"),
    Log = Console.Error.WriteLine,
});
Console.WriteLine($"login {server.LoginPort}, chat {server.ChatPort}, configuration {server.ConfigAddress}");
Console.WriteLine(PracticeServer.Help);
while (Console.ReadLine() is { } line) Console.WriteLine(server.Execute(line));

// Without a console it serves until it is stopped.
Thread.Sleep(Timeout.Infinite);
