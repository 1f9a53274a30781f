using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;

namespace Client.Hall;

// Buttons that lead to games. Some open a list of levels first, the others enter directly.
public sealed partial class Main
{
    // ---- games with a list of levels

    public void OnClickFish() => Pick(GameServerKindID.Fish, GameRoomType.Fish2DRoom);

    public void OnClickFish3DScore() => Pick(GameServerKindID.Fish, GameRoomType.Fish3DRoom);

    public void OnClickFish3DNormal() => Pick(GameServerKindID.Fish, GameRoomType.Fish3DRoomNormal);

    // ---- games that are entered directly

    public void OnClickCanVally() => Enter(GameServerKindID.Fish, GameServerServerLevel.FishPiranha);

    public void OnClickSeaBoss() => Open(HallButtonClick.CannibalValley);

    public void OnClickMatchScore() => Open(HallButtonClick.MatchScore);

    public void OnClickPlaySmallGame0() => Enter(GameServerKindID.SmallGame0, GameServerServerLevel.SmallGame0);

    public void OnClickPlaySmallGame2() => Enter(GameServerKindID.SmallGame1, GameServerServerLevel.SmallGame2);

    /// <summary>Enters whack-a-mole, which is open to nobles.</summary>
    public void OnClickPlayMonster()
    {
        if (Me.m_MemberOrder > 0)
        {
            Enter(GameServerKindID.WhacMole, GameServerServerLevel.SmallGame1);
            return;
        }
        NobleLevels.Refuse("贵族1开放");
    }

    /// <summary>Enters dragon-and-tiger.</summary>
    public void OnClickMinigame() => Enter(GameServerKindID.LongHu, GameServerServerLevel.Undefined);

    public void OnClickDragon()
    {
        if (Me.m_MemberOrder == 0) NobleLevels.Refuse("贵族1才可进入");
        else Dialogs.Open<DragonPlayingDialog>();
    }

    public void FastStartGame() => GameEnterManager.Instance?.FastStart();

    /// <summary>Returns to a game that the player has left unfinished, or opens the first dialog of the day.</summary>
    private void OnReConnectGame()
    {
        var server = (ushort)Me.m_dwServer;
        if (server == 0) OnFirstEnter();
        else RoomEntry.Enter(new RoomChoice((GameServerKindID)Me.m_dwKindID, GameServerServerLevel.Undefined, Server: server));
    }

    private void Pick(GameServerKindID kind, GameRoomType room)
    {
        AppConst.GameRoomType = room;
        ViewMessages.EnterRoom.Send(kind);
    }

    private void Enter(GameServerKindID kind, GameServerServerLevel level) => RoomEntry.Enter(new RoomChoice(kind, level));
}
