using System.Diagnostics;
using System.Runtime.InteropServices;
using KeraLua;
using LuaState = KeraLua.Lua;

namespace Client.Boot.Scripts;

// Ends scripts that run too long. An endless loop would freeze the game, and again at every start.
public sealed partial class LuaRuntime
{
    private const int StepsBetweenLooks = 1_000_000;

    /// <summary>Address of lua_error. Used as a hook, it raises a Lua error without a managed frame on the stack.</summary>
    private static readonly nint Raise = NativeLibrary.GetExport(NativeLibrary.Load("lua54", typeof(LuaState).Assembly, null), "lua_error");

    private readonly LuaHookFunction _watch;
    private long _began;

    /// <summary>Where the current call exceeded its time limit, as an error message. Every further step of the call fails.</summary>
    private string? _endedAt;

    /// <summary>Time limit for a call of a script.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(8);

    private void BeginWatch() => _lua.SetHook(_watch, LuaHookMask.Count, StepsBetweenLooks);

    private void Watch(nint state, nint place)
    {
        if (Stopwatch.GetElapsedTime(_began) < Patience) return;
        if (_endedAt == null)
        {
            LuaState.FromIntPtr(state).GetInfo("Sl", place);
            var info = LuaDebug.FromIntPtr(place);
            _endedAt = $"{info.ShortSource}:{info.CurrentLine}: it has run for {Patience.TotalSeconds} seconds and was stopped";
        }
        lua_sethook(state, Raise, (int)LuaHookMask.Count, 1);
    }

    [DllImport("lua54", CallingConvention = CallingConvention.Cdecl)]
    private static extern void lua_sethook(nint state, nint function, int mask, int count);
}
