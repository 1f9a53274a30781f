using Client.Framework;

namespace Client.Games.Small;

/// <summary>A small game that is all script: scripts put their functions in the place of its empty methods.</summary>
public sealed class GameSton : StonBase
{
    public void Show() => SetActive(true);

    public void Hide() => SetActive(false);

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

    protected override void OnDestroyed() => base.OnDestroyed();

    public void AddScript()
    {
    }
}
