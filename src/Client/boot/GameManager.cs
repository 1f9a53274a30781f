using Client.Framework;
using Engine;

namespace Client.Boot;

/// <summary>Carries out the messages that switch views.</summary>
public sealed partial class GameManager : GameBase
{
    private Dictionary<ushort, Action<MsgBase>> _actions = [];

    public override void ProcessEvent(MsgBase tmpMsg) => _actions[tmpMsg.msgId](tmpMsg);

    protected override void OnCreated()
    {
        var scene = new SceneOperation(Object);
        _actions = new()
        {
            [24006] = m => scene.AddLogin((HunkAssetResBack)m),
            [24007] = m => scene.AddHall((HunkAssetResBack)m),
            [24009] = m => scene.AddRoom((HunkAssetResBack)m),
            [24010] = m => scene.AddGame((HunkAssetResBack)m),
            [24011] = m => scene.EnterRoom(((MsgGameType)m).gameType),
            [24012] = _ => scene.ExitRoom(),
            [24013] = m => scene.EnterGame(((MsgGameType)m).gameType),
            [24014] = _ => scene.ExitGame(),
        };
        RegisterSelf(this, msgIds = [.. _actions.Keys]);
        Init();
    }
}
