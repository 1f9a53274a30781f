using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Login;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_GF_FRAME;

namespace Client.Room;

// Packets of the game, and real-name checks during a game.
public sealed partial class GameService
{
    private const ushort Game = 232;

    /// <summary>Packets that arrived before the game's view was loaded, in their order.</summary>
    private readonly Queue<MsgBase> _undelivered = [];

    private void AddGameReplies()
    {
        Reply<CMD_GF_GameStatus>(status =>
        {
            Session.m_cbGameStatus = status.cbGameStatus;
            Data.m_option.m_bOptionLookOn = status.cbAllowLookon;
            Session.m_bStartGame = GameState.Game;
            GlobalTip.Instance?.HideLoadingTip();
            BeginWatch();
        });
        _replies[(135, 101)] = packet =>
        {
            LogToFile.LogServer("[S]CMD_GF_FRAME.SUB_GF_GAME_SCENE");
            PassToGame(RoomRequests.Scene.Of(packet.Bytes));
        };
        Reply<CMD_CM_SystemMessage>(static message =>
        {
            if (message.szString != "" && !(AppConst.IsShenHe && message.szString.Contains("红包"))) GlobalTip.Instance?.ShowRollMsg(message.szString);
        });
        _replies[(135, 300)] = _ => OnCertificationWanted();
        Reply<CMD_GF_CertificationResult>(OnCertification);
    }

    /// <summary>Sends a message to the game's view, or keeps it until the view is loaded.</summary>
    private void PassToGame(MsgBase msg)
    {
        if (_undelivered.Count == 0 && HasView) SendMsg(msg);
        else _undelivered.Enqueue(msg);
    }

    /// <summary>
    /// Sends kept messages, spread over several frames because filling a table takes long. Each frame sends at least a quarter of
    /// them, so that they don't pile up on a slow machine.
    /// </summary>
    private void SendUndelivered()
    {
        for (var least = _undelivered.Count / 4; _undelivered.Count > 0 && HasView; least--)
        {
            SendMsg(_undelivered.Dequeue());
            if (least <= 0 && !Window.HasTime) return;
        }
    }

    private static bool HasView => NetManagerMsg.Instance.HasListener(RoomRequests.GamePacket);

    private void OnCertificationWanted()
    {
        Session.bVisitorMode = true;
        if (!Session.bCertification) return;
        switch (SceneManager.Instance.m_waitAddGame)
        {
            case GameServerKindID.FishRedPackage:
                Dialogs.Open<CertificationDialog>();
                RoomMessages.AutoFireOff.Send();
                RoomMessages.OwnAimOff.Send();
                RoomMessages.TouchesOn.Send(false);
                TouchManager.Instance?.AskForAge();
                break;
            case GameServerKindID.FishCrit:
                Dialogs.Open<CertificationDialog>();
                OlderRoomMessages.AutoFireOff.Send();
                OlderRoomMessages.AimOff.Send();
                OlderRoomMessages.TouchesOn.Send(false);
                break;
            case GameServerKindID.LongHu:
                CardMessages.CoverTable.Send(true);
                Dialogs.Open<CertificationDialog>();
                break;
            default:
                RealName.Demand();
                break;
        }
    }

    private void OnCertification(CMD_GF_CertificationResult result)
    {
        if (!result.bSuccess)
        {
            GlobalTip.Instance?.ShowErrorTip(result.szDescribeString);
            return;
        }
        RealName.Receive(result.cbUserView);
    }
}
