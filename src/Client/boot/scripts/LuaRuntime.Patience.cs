using System.Diagnostics;
using System.Runtime.InteropServices;
using KeraLua;
using LuaState = KeraLua.Lua;

namespace Client.Boot.Scripts;

// A script that never ends would freeze the game, at its start for good.
public sealed partial class LuaRuntime
{
    private const int StepsBetweenLooks = 1_000_000;

    /// <summary>Lua's own way to raise an error, without a frame of the client on the stack.</summary>
    private static readonly nint Raise = NativeLibrary.GetExport(NativeLibrary.Load("lua54", typeof(LuaState).Assembly, null), "lua_error");

    private readonly LuaHookFunction _watch;
    private long _began;

    /// <summary>Where a call was when its time was up; from then on every step of it fails.</summary>
    private string? _endedAt;

    /// <summary>How long the client waits for a script.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(8);

    private void BeginWatch() => _lua.SetHook(_watch, LuaHookMask.Count, StepsBetweenLooks);

    private void Watch(nint state, nint place)
    {
        if (Stopwatch.GetElapsedTime(_began) < Patience) return;
        if (_endedAt == null)
        {
            LuaState.FromIntPtr(state).GetInfo("Sl", place);
            var info = LuaDebug.FromIntPtr(place);
            _endedAt = $"{info.ShortSource}:{info.CurrentLine}: it has run for {Patience.TotalSeconds} seconds and is ended";
        }
        lua_sethook(state, Raise, (int)LuaHookMask.Count, 1);
    }

    [DllImport("lua54", CallingConvention = CallingConvention.Cdecl)]
    private static extern void lua_sethook(nint state, nint function, int mask, int count);
}
