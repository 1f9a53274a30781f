using Client.Framework;
using Engine;

namespace Client.Boot;

/// <summary>Carries out the messages that switch views.</summary>
public sealed partial class GameManager : GameBase
{
    protected override void OnCreated()
    {
        var scene = new SceneOperation(Object);
        On(ViewMessages.LoginLoaded, scene.AddLogin);
        On(ViewMessages.HallLoaded, scene.AddHall);
        On(ViewMessages.RoomLoaded, scene.AddRoom);
        On(ViewMessages.GameLoaded, scene.AddGame);
        On(ViewMessages.EnterRoom, scene.EnterRoom);
        On(ViewMessages.ExitRoom, scene.ExitRoom);
        On(ViewMessages.EnterGame, scene.EnterGame);
        On(ViewMessages.ExitGame, scene.ExitGame);
        Init();
    }
}
