/*
 * Runs Lua against real engine and client objects and checks what crosses the border in each
 * direction. Simple expressions are compared as text, while longer scripts build components,
 * listen to messages and use objects as table keys. The message tests need the managers of
 * MsgCenter before anything registers, and they reset the static Scene at the end so that their
 * objects don't reach other tests.
 */
using Client.Framework;
using Client.Games.Small;
using Engine;

namespace ClientTests.Scripts;

public sealed class BridgeTests : IDisposable
{
    private readonly ScriptWorld _scripts = new();

    public void Dispose() => _scripts.Dispose();

    // Expressions of a script, and their results as text.
    [Theory]
    [InlineData("class 'Client.Framework.Util'.ChangeToStartStart '鱼库'", "鱼*")]
    [InlineData("class 'System.Numerics.Vector2'(1.5, 2):Length()", "2.5")]
    [InlineData("class 'Client.Tables.GameServerKindID'.SmallGame0", "503")]
    [InlineData("class('Client.Framework.Msg', class 'System.Int32')(7, 8).value", "8")]
    [InlineData("class 'Client.Framework.MsgDwordArray'(7, { 4, 5 }).value[1]", "5")]
    [InlineData("class 'Client.Framework.MsgByteArray'(7, 'ab').value[1]", "98")]
    [InlineData("class 'Engine.SceneObject'('a'):AddComponent(class 'Engine.Camera').Object.Name", "a")]
    [InlineData("class 'Engine.Scene'.Find 'nobody'", "nil")]
    [InlineData("class 'System.String'.Format('{0}{1}', 1, true)", "1True")]
    [InlineData("class 'Engine.Time' == class 'Engine.Time'", "true")]
    public void ScriptsAndClientExchangeValues(string expression, string value) => Assert.Equal(value, _scripts.Try(expression));

    /// <summary>
    /// The script never unregisters its part: destroying the object has to remove both listeners.
    /// </summary>
    [Fact]
    public void AScriptActsAsAComponentOfTheHall()
    {
        new SceneObject("boot").AddComponent<MsgCenter>().AddManagers();
        // The luatable comes back as the first argument of luaProcessEvent, so the sum is kept
        // there between messages. The global "heard" only copies it to where the test can read it.
        _scripts.Run("""
            local part = class 'Engine.SceneObject'('part'):AddComponent(class 'Client.Boot.Scripts.LuaHallBase')
            part.luatable = { heard = 0 }
            part.luaProcessEvent = function(own, message) own.heard = own.heard + message.value; heard = own.heard end
            part.msgIds = { 26001, 26002 }
            part:RegisterSelf(part, 26001, 26002)
            """);
        // Both ids must arrive at the same part: 0 + 3 + 4 gives 7.
        MsgCenter.Send(new MsgInt(26001, 3));
        MsgCenter.Send(new MsgInt(26002, 4));
        Assert.Equal("7", _scripts.Try("heard"));
        Scene.Find("part")!.DestroyNow();
        Assert.False(HallManagerMsg.Instance.HasListener(26001) || HallManagerMsg.Instance.HasListener(26002));
        Scene.Reset();
    }

    [Fact]
    public void AnEmptyGamePlaysWhatScriptsPutIntoIt()
    {
        new SceneObject("boot").AddComponent<MsgCenter>().AddManagers();
        // Both hooks have to be in place before the component is created, because AddScript
        // registers the message id while AddComponent runs.
        _scripts.Run("""
            local Game = class 'Client.Games.Small.GameSton'
            hook(Game, 'AddScript', function(self)
                self.msgIds = { 37001 }
                self:RegisterSelf(self, 37001)
            end)
            hook(Game, 'ProcessEvent', function(self, message) self.Object.Name = 'won ' .. message.value end)
            """);
        var game = new SceneObject("game").AddComponent<GameSton>();
        // The number joins the text in Lua, so the value 3 renames the object to "won 3".
        MsgCenter.Send(new MsgInt(37001, 3));
        Assert.Equal("won 3", game.Name);
        game.Object.DestroyNow();
        Assert.False(GameStonManagerMsg.Instance.HasListener(37001));
        Scene.Reset();
    }

    /// <summary>
    /// Covers two needs that pull against each other: an object must keep its identity in Lua, and
    /// the runtime must not hold it for longer than the script does.
    /// </summary>
    [Fact]
    public void AnObjectStaysTheSameTableKeyWhileAScriptHoldsIt()
    {
        // Reading b.Parent has to give the very value stored in "a", or the lookup in marks would
        // find nil. The loop then creates a thousand children that the script drops at once.
        _scripts.Run("""
            local O, marks = class 'Engine.SceneObject', {}
            local a = O 'a'
            marks[a] = 1
            local b = O('b', a)
            assert(marks[b.Parent] == 1 and not marks[b])
            for i = 1, 1000 do local _ = O('c', a).Parent.Name end
            a:DestroyNow()
            """);
        // Of the more than a thousand objects handed over, at most ten may still be held after
        // three ticks.
        for (var i = 0; i < 3; i++) _scripts.Runtime.Tick();
        Assert.InRange(_scripts.Runtime.Held, 0, 10);
    }
}
