using System.Runtime.CompilerServices;
using Engine;

namespace Client.Framework;

/// <summary>A small game that is all script: scripts put their functions in the place of its empty methods.</summary>
public abstract class ScriptGameBase(int group, Func<SceneObject, BaseBehaviour> behaviour) : ViewBase(group, behaviour)
{
    public void Show() => SetActive(true);

    public void Hide() => SetActive(false);

    /// <summary>For scripts: the game begins.</summary>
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
