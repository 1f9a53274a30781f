using System.Runtime.CompilerServices;
using Engine;

namespace Client.Framework;

/// <summary>A small game that is written entirely in Lua. Scripts replace the empty methods of this class.</summary>
public abstract class ScriptGameBase(int group, Func<SceneObject, BaseBehaviour> behaviour) : ViewBase(group, behaviour)
{
    public void Show() => SetActive(true);

    public void Hide() => SetActive(false);

    /// <summary>Empty: scripts replace it to start the game.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void AddScript()
    {
    }

    public override void ProcessEvent(MsgBase tmpMsg)
    {
    }

    protected override void OnCreated() => AddScript();

    protected override void OnFirstRun()
    {
    }

    protected override void OnFrame()
    {
    }
}
