using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text;
using Engine;
using KeraLua;
using LuaState = KeraLua.Lua;

namespace Client.Boot.Scripts;

/// <summary>
/// Runs Lua scripts. They can use the language, the client and the engine, but not files or other programs. Script errors are
/// logged and don't stop the client. Calls from any thread are allowed; they run one after another.
/// </summary>
public sealed partial class LuaRuntime : IDisposable
{
    private readonly LuaState _lua = new(openLibs: true) { Encoding = Encoding.UTF8 };
    private readonly Func<string, byte[]?> _loader;
    private readonly List<LuaFunction> _callbacks = [];
    private readonly ConcurrentQueue<int> _released = [];
    private readonly HashSet<string> _reported = [];
    private readonly LuaFunction _trace;

    /// <summary>The main state, or the coroutine that called the client.</summary>
    private LuaState _running;
    private int _depth;
    private bool _closing;
    private bool _closed;

    /// <summary>Creates a runtime. The loader returns the text of a script by the name that "require" asks for.</summary>
    public LuaRuntime(Func<string, byte[]?> loader)
    {
        (_loader, _running) = (loader, _lua);
        _watch = Watch;
        _trace = state =>
        {
            var l = LuaState.FromIntPtr(state);
            l.Traceback(l, _endedAt ?? l.ToString(1, false) ?? "unknown error", 1);
            return 1;
        };
        _lua.NewTable();
        _objectTable = _lua.Ref(LuaRegistry.Index);
        _lua.NewTable();
        _lua.NewTable();
        _lua.PushString("v");
        _lua.SetField(-2, "__mode");
        _lua.SetMetaTable(-2);
        _knownTable = _lua.Ref(LuaRegistry.Index);

        using var prelude = new MemoryStream();
        using (var file = typeof(LuaRuntime).Assembly.GetManifestResourceStream("prelude.lua")!) file.CopyTo(prelude);
        if (_lua.LoadBuffer(prelude.ToArray(), "=prelude.lua", "t") != LuaStatus.OK) throw new InvalidOperationException(_lua.ToString(-1, false));
        PushHost();
        if (_lua.PCall(1, 1, 0) != LuaStatus.OK) throw new InvalidOperationException(_lua.ToString(-1, false));
        MakeSteps = new ScriptFunction(this, _lua.Ref(LuaRegistry.Index));
        BeginWatch();
    }

    /// <summary>Lua function that turns a function into a coroutine; each call of the result runs it up to its next wait.</summary>
    internal ScriptFunction MakeSteps { get; }

    /// <summary>Runs a script. False if it fails; the error is then in the log.</summary>
    public bool Run(string text, string name)
    {
        lock (_lua)
        {
            if (_closed) return false;
            if (_running.LoadBuffer(Encoding.UTF8.GetBytes(text), "=" + name, "t") != LuaStatus.OK)
            {
                Report(_running.ToString(-1, false));
                _running.Pop(1);
                return false;
            }
            return new ScriptFunction(this, _running.Ref(LuaRegistry.Index)).Call([]) != null;
        }
    }

    /// <summary>Reads a global variable; null if it isn't set or has another type.</summary>
    public T? Get<T>(string global)
        where T : class
    {
        lock (_lua)
        {
            if (_closed) return null;
            _running.GetGlobal(global);
            var found = TryRead(_running, -1, typeof(T), out var value, out _) ? (T?)value : null;
            _running.Pop(1);
            return found;
        }
    }

    /// <summary>Releases objects that scripts or client no longer use.</summary>
    public void Tick()
    {
        lock (_lua)
        {
            if (_closed) return;
            while (_released.TryDequeue(out var reference)) _lua.Unref(LuaRegistry.Index, reference);
            _lua.GarbageCollector(LuaGC.Collect, 0);
        }
    }

    /// <summary>Ends the scripts. Later calls of their functions do nothing.</summary>
    public void Dispose()
    {
        lock (_lua)
        {
            _closing = true;
            if (_depth == 0) Close();
        }
    }

    internal void Release(int reference) => _released.Enqueue(reference);

    internal object?[]? Call(ScriptFunction function, object?[] arguments, Type[] results)
    {
        lock (_lua)
        {
            if (_closed || function.IsStopped) return null;
            var l = _running;
            var top = l.GetTop();
            if (_depth++ == 0) _began = Stopwatch.GetTimestamp();
            try
            {
                if (!l.CheckStack(arguments.Length + results.Length + 10))
                {
                    Report("too many nested calls");
                    return null;
                }
                l.PushCFunction(_trace);
                Push(l, function);
                foreach (var argument in arguments) Push(l, argument);
                if (l.PCall(arguments.Length, results.Length, top + 1) != LuaStatus.OK)
                {
                    // The stack trace lacks the line of a call in a return statement, so the called function is named, too.
                    Report($"{l.ToString(-1, false)}\n\tin the function at {Place(l, function)}");
                    return null;
                }
                var values = new object?[results.Length];
                for (var i = 0; i < values.Length; i++)
                {
                    if (TryRead(l, top + 2 + i, results[i], out values[i], out _)) continue;
                    Report($"{Place(l, function)}: returns {Describe(l, top + 2 + i)}, where {NameOf(results[i])} is needed");
                    return null;
                }
                return values;
            }
            finally
            {
                l.SetTop(top);
                if (--_depth == 0 && _endedAt != null)
                {
                    _endedAt = null;
                    function.IsStopped = true;
                    BeginWatch();
                    // Otherwise the next function would be stopped for the memory that this one has left behind.
                    l.GarbageCollector(LuaGC.Collect, 0);
                }
                if (_depth == 0 && _closing) Close();
            }
        }
    }

    /// <summary>File and line in which a function is defined.</summary>
    private string Place(LuaState l, ScriptFunction function)
    {
        var info = default(LuaDebug);
        Push(l, function);
        l.GetInfo(">S", ref info);
        return $"{info.ShortSource}:{info.LineDefined}";
    }

    /// <summary>Logs each error only once: a script that fails in every frame would fill the log.</summary>
    private void Report(string? error)
    {
        if (_reported.Add(error ?? "")) Log.Error($"script error: {error}");
    }

    private void Close()
    {
        if (_closed) return;
        _closed = true;
        _lua.Close();
        _objects.Clear();
        _ids.Clear();
    }
}
