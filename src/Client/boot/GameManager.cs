using Client.Framework;
using Engine;

namespace Client.Boot;

/// <summary>Carries out the messages that switch views.</summary>
public sealed partial class GameManager : GameBase
{
    protected override void OnCreated()
    {
        var scene = new SceneOperation(Object);
        On<HunkAssetResBack>(24006, scene.AddLogin);
        On<HunkAssetResBack>(24007, scene.AddHall);
        On<HunkAssetResBack>(24009, scene.AddRoom);
        On<HunkAssetResBack>(24010, scene.AddGame);
        On<MsgGameType>(24011, m => scene.EnterRoom(m.gameType));
        On(24012, () => scene.ExitRoom());
        On<MsgGameType>(24013, m => scene.EnterGame(m.gameType));
        On(24014, () => scene.ExitGame());
        Init();
    }
}
