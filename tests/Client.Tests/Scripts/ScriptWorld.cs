using System.Text;
using Client.Boot.Scripts;
using Engine;

namespace ClientTests.Scripts;

/// <summary>Runs scripts without a game, and records the errors that they log.</summary>
public sealed class ScriptWorld : IDisposable
{
    private readonly List<string> _errors = [];

    public ScriptWorld()
    {
        Log.ToConsole = false;
        Log.Written += Hear;
        Runtime = new LuaRuntime(name => Modules.TryGetValue(name, out var text) ? Encoding.UTF8.GetBytes(text) : null);
    }

    public Dictionary<string, string> Modules { get; } = [];

    public LuaRuntime Runtime { get; }

    /// <summary>Errors since this property was last read.</summary>
    public string Errors
    {
        get
        {
            var text = string.Join("\n", _errors);
            _errors.Clear();
            return text;
        }
    }

    public void Run(string script)
    {
        Runtime.Run(script, "test.lua");
        Assert.Equal("", Errors);
    }

    /// <summary>The value of a script's expression as text, or its error.</summary>
    public string Try(string expression)
    {
        Runtime.Run($"local fine, value = pcall(function() return {expression} end) answer = function() return tostring(value) end", "try.lua");
        return Runtime.Get<Func<string>>("answer")!();
    }

    public void Dispose()
    {
        MethodHooks.Clear();
        Runtime.Dispose();
        Log.Written -= Hear;
    }

    private void Hear(LogKind kind, string text, string stack)
    {
        if (kind == LogKind.Error) _errors.Add(text);
    }
}
