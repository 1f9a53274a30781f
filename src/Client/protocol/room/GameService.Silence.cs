using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Client.Tables;
using Engine;
using Protocol;

namespace Client.Room;

// Silence at a table: a quiet table stays open, a lost line is closed, and a sea that has moved on unseen is loaded again.
public sealed partial class GameService
{
    /// <summary>Null until the table's server is known to answer the question.</summary>
    private LineWatch? _watch;

    /// <summary>When the client asked for the list of players only as a sign of life. Null if it doesn't wait for one.</summary>
    private double? _signAskedAt;

    /// <summary>Tells that the server has announced a pause: until it ends, silence means nothing.</summary>
    public void ExpectSilence(double seconds) => _watch?.Expect(seconds);

    private void BeginWatch()
    {
        if (_watch != null) return;
        if (IsAtSea) AskForSign();
        else if (Room == GameServerKindID.WhacMole) _watch = new LineWatch(quiet: 15, patience: 15, RoomRequests.AskMoleConfig.Send);
        else if (Room == GameServerKindID.LongHu) _watch = new LineWatch(quiet: 15, patience: 15, RoomRequests.TellReady.Send);
    }

    private void AskForSign()
    {
        _signAskedAt = Time.Real;
        SendSocket(Game, TableCommand.AskPlayers, null);
    }

    private void WatchLine()
    {
        if (_watch == null || !IsConnected || Session.m_bStartGame != GameState.Game) return;
        _watch.Update();
        if (_watch.IsLost) Lose("the server gives no sign of life");
    }

    /// <summary>Notes that the server is there. Returns whether the packet was sent only to show that.</summary>
    private bool IsSignOfLife(Packet packet)
    {
        var isSign = _signAskedAt != null && packet is { MainCmd: Game, SubCmd: TableCommand.Players };
        var hasHung = _watch?.Hear(isAnswer: isSign || !IsAtSea) == true;
        if (hasHung && IsAtSea && AppConst.EnableReconnect && Session.m_bStartGame == GameState.Game)
        {
            // Packets that have waited are read first.
            Tween.After(0.3, RoomMessages.Reconnect.Send, realTime: true, this);
        }
        if (!isSign) return false;
        _watch ??= new LineWatch(quiet: 2.5, patience: 7.5, AskForSign, Time.Real - _signAskedAt!.Value);
        _signAskedAt = null;
        return true;
    }
}
