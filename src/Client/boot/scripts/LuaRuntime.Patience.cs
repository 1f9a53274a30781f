using System.Diagnostics;
using System.Runtime.InteropServices;
using KeraLua;
using LuaState = KeraLua.Lua;

namespace Client.Boot.Scripts;

// Ends calls of scripts that run too long or fill the memory. An endless loop would freeze the game, and again at every start.
public sealed partial class LuaRuntime
{
    /// <summary>A single step, such as joining long texts, can take several milliseconds.</summary>
    private const int StepsBetweenLooks = 1_000;

    private const int MostMegabytes = 512;

    /// <summary>Address of lua_error. Used as a hook, it raises a Lua error without a managed frame on the stack.</summary>
    private static readonly nint Raise = NativeLibrary.GetExport(NativeLibrary.Load("lua54", typeof(LuaState).Assembly, null), "lua_error");

    private readonly LuaHookFunction _watch;
    private long _began;

    /// <summary>Where and why the current call was stopped, as an error message. Every further step of the call fails.</summary>
    private string? _endedAt;

    /// <summary>Time limit for a call of a script.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(8);

    private void BeginWatch() => _lua.SetHook(_watch, LuaHookMask.Count, StepsBetweenLooks);

    private void Watch(nint state, nint place)
    {
        var l = LuaState.FromIntPtr(state);
        var isFull = l.GarbageCollector(LuaGC.Count, 0) >> 10 >= MostMegabytes;
        if (!isFull && Stopwatch.GetElapsedTime(_began) < Patience) return;
        if (_endedAt == null)
        {
            l.GetInfo("Sl", place);
            var info = LuaDebug.FromIntPtr(place);
            var why = isFull ? $"the scripts need more than {MostMegabytes} MB" : $"it has run for {Patience.TotalSeconds} seconds";
            _endedAt = $"{info.ShortSource}:{info.CurrentLine}: {why}; the call was stopped, and its function is not called again";
        }
        lua_sethook(state, Raise, (int)LuaHookMask.Count, 1);
    }

    [DllImport("lua54", CallingConvention = CallingConvention.Cdecl)]
    private static extern void lua_sethook(nint state, nint function, int mask, int count);
}
