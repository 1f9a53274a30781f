/*
 * Opens the script bundle, starts the runtime with its "boot" script and passes frames, focus
 * changes and pauses to functions that the scripts define. The runtime fetches script text through
 * CustomLoader, which reads the same bundle. OnCreated sets up the bundle, the runtime and the
 * three delegates, and Release drops them together, so the engine callbacks do nothing afterwards.
 */
using Engine;

namespace Client.Boot.Scripts;

/// <summary>
/// Runs the script package, starting with its script "boot". It is the client's first component, so that scripts can replace
/// methods of all others.
/// </summary>
public sealed class HotfixSystem : Component
{
    private const double SecondsBetweenTicks = 60;

    private Bundle? assetBundle;
    private LuaRuntime? luaEnv;
    private Action? update;
    private Action<bool>? onApplicationFocus;
    private Action<bool>? onApplicationPause;
    private double lastGCTime;

    /// <summary>Ends all scripts and restores the methods that they replaced.</summary>
    public void Release()
    {
        (update, onApplicationFocus, onApplicationPause) = (null, null, null);
        // The scripts' own cleanup needs a living runtime, and the hooks hold script functions, so
        // both go before Dispose.
        luaEnv?.Get<Action>("unhotfix")?.Invoke();
        MethodHooks.Clear();
        luaEnv?.Dispose();
        luaEnv = null;
        assetBundle?.Dispose();
        assetBundle = null;
    }

    protected override void OnCreated()
    {
        lastGCTime = Time.Now;
        // The bundle must be open first, because running "boot" calls CustomLoader, which reads
        // from it.
        assetBundle = ScriptPackage.Open();
        luaEnv = new LuaRuntime(CustomLoader);
        luaEnv.Run("require 'boot'", "chunk");
        update = luaEnv.Get<Action>("update");
        onApplicationFocus = luaEnv.Get<Action<bool>>("onApplicationFocus");
        onApplicationPause = luaEnv.Get<Action<bool>>("onApplicationPause");
    }

    protected override void OnFrame()
    {
        update?.Invoke();
        // After a tick at 100, a frame at 160 still returns; the next later one ticks.
        if (Time.Now - lastGCTime <= SecondsBetweenTicks) return;
        luaEnv?.Tick();
        lastGCTime = Time.Now;
    }

    protected override void OnFocus(bool focused) => onApplicationFocus?.Invoke(focused);

    protected override void OnPause(bool paused) => onApplicationPause?.Invoke(paused);

    protected override void OnDestroyed() => Release();

    private byte[]? CustomLoader(string filepath)
    {
        var name = filepath + ScriptPackage.Ending;
        if (assetBundle == null)
        {
            LogToFile.Log("lua AssetBundle 不存在");
            return null;
        }
        if (assetBundle.ReadBytes(name) is not { } enciphered)
        {
            LogToFile.Log($"{name}不存在");
            return null;
        }
        var script = ScriptPackage.Decipher(enciphered);
        LogToFile.Log($"CustomLoader!!!!!!!!!!name：{name}");
        return script;
    }
}
