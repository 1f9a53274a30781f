using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Gods of the sea, which players call. While one is there, the sea looks different and other fish leave.
public partial class FishManager
{
    private const int NoBoss = 94;

    private int _calledBoss;

    /// <summary>Ends the call of a god and restores the sea.</summary>
    public void CallSeaBossFishEnd()
    {
        RoomMessages.GodIsGone.Send();
        SendMsg(new MsgPropertyDataExCallSeaBoss(RoomMessages.BossSea, false, NoBoss, null));
        ButtonManager.Instance?.SetCallSeaFishBossBtnState(true);
    }

    /// <summary>Ends the call after its winnings were shown, unless another god has been called since.</summary>
    private void EndCallOf(int fish)
    {
        if (fish == _calledBoss) CallSeaBossFishEnd();
    }

    private void PropertySeaFishBossStart(CMD_S_SeaFishStart call)
    {
        if (call.nFishID == 0) return;
        if (call.nFishKind < FirstSeaBoss)
        {
            CallOne(new CMD_S_UserPropertyStart
            {
                wChairID = call.wChairID, nFishID = call.nFishID, nFishKind = call.nFishKind, nPathCount = call.nPathCount, Path = call.Path,
            });
            return;
        }
        _calledBoss = call.nFishID;
        if (call.bBoss && IsOwn(call.wChairID)) RoomMessages.GodsClose.Send();
        HurryAway();
        if (!call.bBoss)
        {
            CutShow();
            Create();
            LastBoss = call.nFishKind;
            EffectMananger.Show(EffectId.BossComeEffect, score: (long)(Config?.fish_multiple[call.nFishKind] ?? 0), boom: 2);
            return;
        }
        EffectMananger.Instance?.SweepWave();
        Tween.After(0.8, () =>
        {
            // The wave has swept away the bosses whose names may still be shown.
            EffectMananger.Instance?.HideAnnouncements();
            CutShow();
            SendMsg(new MsgPropertyDataExCallSeaBoss(RoomMessages.BossSea, true, call.nFishKind, Create));
            RoomMessages.GodIsHere.Send(call);
        }, realTime: true, this);

        void Create()
        {
            Log.Info($"召唤海神鱼id：{call.nFishID}  Kind:{(FishKind)call.nFishKind}");
            var data = new FishItemData();
            data.initFishData(call.nFishID, call.nFishKind, Config?.fish_speed[call.nFishKind] ?? 0, 0);
            if (AddFish(data, [], lastSmall: 19) is { } boss) m_dicViewItem.TryAdd(call.nFishID, boss);
        }
    }

    /// <summary>Removes a god when its time is over or its winnings were shown.</summary>
    private void PropertySeaFishBossEnd(CMD_S_UserPropertyEnd end)
    {
        CallSeaBossFishEnd();
        if (m_dicFishItem.TryGetValue(end.nPropertyID, out var boss)) boss.Leave();
    }

    private void PropertySeaFishBossError(CMD_S_UserPropertyError refused)
    {
        if (!IsOwn(refused.wChairID)) return;
        GlobalTip.Instance?.ShowErrorTip(refused.szErrorMsg);
        RoomMessages.SkillsFree.Send();
        RoomMessages.GodsFree.Send();
    }
}
