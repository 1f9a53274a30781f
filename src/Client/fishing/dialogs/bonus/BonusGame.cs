using Client.Framework;
using Client.Hall;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>A game that starts when a special fish is caught. The catch already contains the result; the game only shows it.</summary>
public abstract class BonusGame : FishRedPackageBase
{
    private bool _over;

    protected static int OwnPlace => HallDataMgr.Instance.GetDisplayChairID(HallDataMgr.Instance.m_accountData.m_wChairID);

    protected override void OnCreated() => AddBehaviour();

    /// <summary>Ends the game: the sea takes shots again, the server is informed, and the seat shows the winnings.</summary>
    /// <param name="show">Effect for the winnings. It appears at the player's seat, or for fish kind 0 in the middle of the screen.</param>
    protected void End(int endType, long won, EffectId show, int fishKind, CMD_S_CatchFish record)
    {
        if (_over) return;
        _over = true;
        Object.DestroyNow();
        RoomMessages.TouchesOn.Send(true);
        TableRequests.BonusSeen.Send(won, endType);
        if (won > 0) EffectMananger.Show(show, seat: fishKind == 0 ? 0 : OwnPlace, score: won, kind: fishKind);
        RoomMessages.TreasureAfterShow.Send(record);
        ButtonManager.Instance?.AutoFireJudge();
    }

    /// <summary>Opens a panel of the game, with a slight overshoot.</summary>
    protected void Pop(string name)
    {
        if (GetHolon(name) is not { } panel) return;
        panel.Active = true;
        panel.LocalScale = default;
        panel.TweenScale(1, 0.5).Ease(Ease.OutBack);
    }
}
