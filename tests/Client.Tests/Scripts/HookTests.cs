/*
 * Checks the Lua function hook, which replaces methods of the running client, by calling those
 * methods from C# and comparing results. The tests cover replacing and restoring, inherited
 * methods, calls to the replaced method or to the class above, by-reference arguments, iterators
 * and failures. Hooks change methods for the whole process, so each test relies on Dispose of its
 * ScriptWorld and on hooks being put back to leave other tests undisturbed.
 */
using System.Collections;
using Client.Boot;
using Client.Boot.Scripts;
using Client.Framework;
using Client.Hall;
using Engine;
using static Protocol.CMD_GR_USER;

namespace ClientTests.Scripts;

public sealed class HookTests : IDisposable
{
    private readonly ScriptWorld _scripts = new();

    public void Dispose() => _scripts.Dispose();

    // A class, a script's replacement for one of its methods, and a result before and during the replacement.
    public static TheoryData<string, string, Func<object?>, object?, object?> Replacements => new()
    {
        { "Client.Framework.Util", "'GetNumber', function(text) return text .. '!' end", () => Util.GetNumber("a1"), "1", "a1!" },
        { "Client.Boot.AppConst", "'get_VERSION', function() return 9 end", () => AppConst.VERSION, 2.1f, 9f },
        { "Client.Framework.TellurFrame.MsgBase", "'GetManager', function(self) return self.msgId + 1 end", () => new MsgBase(26001).GetManager(), 26000,
            26002 },
        { "Client.Framework.MsgString", "'.ctor', function(self, id, text) self.item = text .. id end", () => new MsgString(7, "a").item, "a", "a7" },
        { "Client.Hall.UserData", "'UpdateData(CMD_GR_UserStatus)', function(self) self.m_tagUserInfo.wTableID = 3 end", () => Updated(), 0, 3 },
    };

    /// <summary>
    /// Goes through both ways to end a replacement: the script calls hook without a function, or
    /// the host clears all hooks.
    /// </summary>
    [Theory]
    [MemberData(nameof(Replacements))]
    public void AScriptReplacesAMethodAndPutsItBack(string type, string hook, Func<object?> look, object? before, object? replaced)
    {
        Assert.Equal(before, look());
        // What the function returns is converted to the method's return type: the Lua number 9
        // comes out of get_VERSION as the float 9.
        _scripts.Run($"hook(class '{type}', {hook})");
        Assert.Equal(replaced, look());
        // Cutting the row before ", function" leaves just the method's name, as in hook(class
        // 'Client.Framework.Util', 'GetNumber'), which restores the method.
        _scripts.Run($"hook(class '{type}', {hook.Split(", function")[0]})");
        Assert.Equal(before, look());
        // Hooking again shows that a restored method can be replaced once more, and gives Clear
        // something to remove.
        _scripts.Run($"hook(class '{type}', {hook})");
        MethodHooks.Clear();
        Assert.Equal(before, look());
    }

    /// <summary>
    /// FishRoomBase serves as the control: it gets the same message but must keep its own
    /// behaviour.
    /// </summary>
    [Fact]
    public void AnInheritedMethodIsReplacedForOneClass()
    {
        new SceneObject("boot").AddComponent<MsgCenter>().AddManagers();
        var (table, tide) = (new SceneObject("a").AddComponent<FishBase>(), new SceneObject("b").AddComponent<FishRoomBase>());
        _scripts.Run("hook(class 'Client.Framework.FishBase', 'ProcessEvent', function(self, message) self.Object.Name = 'heard' end)");
        // Both calls go through the common base type, so the replacement has to depend on the
        // object's actual class. Only the FishBase object is renamed to "heard", and the other
        // stays "b".
        foreach (var part in new PellamBase[] { table, tide }) part.ProcessEvent(new MsgBase(1));
        Assert.Equal(("heard", "b"), (table.Name, tide.Name));
        Scene.Reset();
    }

    /// <summary>As the scripts' README shows it.</summary>
    [Fact]
    public void AReplacementCanCallTheMethodThatItReplaces()
    {
        // The function removes its own hook before it calls GetNumber, as it would otherwise call
        // itself without end. It must hook itself again before it returns, or only the first call
        // would be changed.
        _scripts.Run("""
            local Util = class 'Client.Framework.Util'
            local function longer(text)
                hook(Util, 'GetNumber')
                local number = Util.GetNumber(text) .. '!'
                hook(Util, 'GetNumber', longer)
                return number
            end
            hook(Util, 'GetNumber', longer)
            """);
        // The second call proves that the hook was put back: "a2" gives "2" from the real method
        // and "2!" from the replacement.
        Assert.Equal(("1!", "2!"), (Util.GetNumber("a1"), Util.GetNumber("a2")));
    }

    /// <summary>
    /// Runs the one overload of UpdateData that its row replaces. The cast makes the boxed result
    /// an int, as a boxed number of another type would not equal the 0 and 3 of the row.
    /// </summary>
    private static object Updated()
    {
        var user = new UserData(new tagMobileUserInfoHead());
        user.UpdateData(new CMD_GR_UserStatus());
        return (int)user.m_tagUserInfo.wTableID;
    }

    /// <summary>Views of the hall log an object that they can't find, and their base class doesn't: the log shows which method has run.</summary>
    [Fact]
    public void AReplacementCanCallWhatTheClassAboveDoes()
    {
        var boot = new SceneObject("boot");
        boot.AddComponent<MsgCenter>().AddManagers();
        var view = boot.AddComponent<HallBase>();
        var complaints = 0;
        Action<LogKind, string, string> hear = (kind, text, _) => complaints += text.Contains("未找到") ? 1 : 0;
        // Calling base with View runs the method of the class above it, past both the replacement
        // and HallBase's own version.
        _scripts.Run("""
            local View = class 'Client.Framework.HallBase'
            hook(View, 'GetHolon', function(self, name) return base(View, 'GetHolon', self, name) end)
            """);
        // The event is static and would keep calling the handler after the test, so it is removed
        // again below.
        Log.Written += hear;
        Assert.Null(view.GetHolon("x"));
        // Registering the object between the two lookups shows that the base method really
        // searches: first it finds nothing, then this very object.
        HallManagerMsg.Instance.RegisterHolon("x", boot);
        Assert.Same(boot, view.GetHolon("x"));
        Log.Written -= hear;
        Assert.Equal(0, complaints);
    }

    /// <summary>
    /// A Lua function has no out parameters, so it returns the method's result first and the value
    /// for "out server" second.
    /// </summary>
    [Fact]
    public void ByReferenceArgumentsComeBackBehindTheResult()
    {
        _scripts.Run("""
            local Server = class 'Protocol.CMD_Server_List+tagSmallGameServerConfig'
            hook(class 'Client.Hall.HallDataMgr', 'TrySmallGameServer', function(self, kind)
                local server = Server()
                server.wServerType = kind
                return true, server
            end)
            """);
        // The enum value 7 reaches the script as kind, goes into the new structure, and comes back
        // in it.
        Assert.True(HallDataMgr.Instance.TrySmallGameServer((SmallServerType)7, out var server));
        Assert.Equal(7, server.wServerType);
    }

    /// <summary>
    /// The function that the replacement returns runs as a coroutine behind an IEnumerator: each
    /// yield becomes one MoveNext with the value as Current, and its return ends the iteration.
    /// </summary>
    [Fact]
    public void AScriptCoroutineCanReplaceAnIterator()
    {
        _scripts.Run("""
            hook(class 'Client.Boot.LoadLayerNew', 'Restart', function()
                return function()
                    coroutine.yield(1)
                    coroutine.yield(2)
                end
            end)
            """);
        // Restart is private and static, so the test reaches it by reflection and invokes it
        // without an object.
        var restart = typeof(LoadLayerNew).GetMethod("Restart", System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Static)!;
        var routine = (IEnumerator)restart.Invoke(null, [])!;
        var waits = new List<object?>();
        while (routine.MoveNext()) waits.Add(routine.Current);
        Assert.Equal([1, 2], waits);
    }

    // If a replacement fails, the original method runs instead, and the log names the script's line.
    [Theory]
    [InlineData("hook(U, 'GetNumber',\nfunction() error 'no' end)", "test.lua:2: no")]
    [InlineData("hook(U, 'GetNumber',\nfunction(text)\nreturn text.length.x end)", "test.lua:3: attempt to index a nil value")]
    [InlineData("hook(U, 'GetNumber',\nfunction() return U.Nothing end)", "test.lua:2: Util has no \"Nothing\"")]
    [InlineData("hook(U, 'GetNumber',\nfunction()\nlocal n = U.GetFontLen('a') end)",
        "test.lua:3: GetFontLen cannot be called with (string a); there is GetFontLen(Text)")]
    [InlineData("hook(U, 'GetNumber',\nfunction() return U.GetFontLen('a') end)", "in the function at test.lua:2")]
    [InlineData("hook(U, 'GetNumber',\nfunction() return U end)", "test.lua:2: returns class Util, where String is needed")]
    [InlineData("\nhook(U, 'Number', print)", "test.lua:2: Util has no method \"Number\"")]
    [InlineData("\nhook(class 'Client.Hall.UserData', 'UpdateData', print)",
        "test.lua:2: choose one of the overloads UpdateData(CMD_GR_UserStatus), UpdateData(CMD_GR_MobileUserScore)")]
    [InlineData("\nhook(U, 'RandomArray', print)", "test.lua:2: RandomArray(T[]) of Util cannot be replaced")]
    [InlineData("\n\nhook(", "test.lua:3: unexpected symbol near <eof>")]
    public void AnErrorIsLoggedWithItsPlaceAndStopsNothing(string script, string error)
    {
        _scripts.Run("U = class 'Client.Framework.Util'");
        _scripts.Runtime.Run(script, "test.lua");
        // In rows where the hook itself succeeds, this call is what makes the replacement fail, so
        // it has to come before the look at the log. In the other rows it shows that the failed
        // hook left GetNumber alone.
        Assert.Equal("1", Util.GetNumber("a1"));
        Assert.Contains(error, _scripts.Errors);
    }
}
