/*
 * Starts and ends the players' skills on screen and adds the fish they call. PropertyStart may
 * start a skill, call a fish, or do both; PropertyEnd and a refusal in PropertyError both lead to
 * EndSkill, so controls are released the same way. Freezes share Define.AllIceUser: each chair has
 * its own entry and timer, and the sea thaws only when the last chair is removed. IceStatueCheck
 * brings that collection in line with the server's state.
 */
using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Effects of the players' skills on the fish. The server reports when each skill starts and ends.
public partial class FishManager
{
    /// <summary>Chair number of skills and called fish that belong to no player.</summary>
    internal const int NoChair = 0xFFFF;
    /// <summary>
    /// Goods number under which the horn flies in CallOne.
    /// </summary>
    private const int Summon = 30;
    /// <summary>
    /// Seconds after which a freeze found by IceStatueCheck ends by itself if no end has been
    /// reported by then.
    /// </summary>
    private const int LongestFreeze = 10;

    /// <param name="time">Seconds; 0 if only the server knows the duration.</param>
    public void IceStart(int chairid, int time)
    {
        EffectMananger.Show(EffectId.IceEffect, seat: chairid);
        ShowIce(true);
        if (IsOwn(chairid)) RoomMessages.OwnFreezeStarts.Send(time);
        SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[18]}");
        // Without a duration this sets no timer, and the freeze lasts until IceEnd is called from
        // outside.
        KeepFrozen(chairid, time);
        FreezeFish(true);
    }

    /// <summary>
    /// Called by the timer and by the server's report. Whichever comes second finds the chair gone
    /// and stops at Remove. With chairs 1 and 2 frozen, the end of 1 leaves one entry and the fish
    /// stay still; the end of 2 thaws them.
    /// </summary>
    public void IceEnd(int chairid)
    {
        Tween.Kill(IceTimer(chairid));
        if (!Define.AllIceUser.Remove(chairid)) return;
        EffectMananger.Hide(EffectId.IceEffect, chairid);
        if (IsOwn(chairid)) RoomMessages.OwnFreezeEnds.Send();
        ShowIceIcon(chairid, false);
        if (Define.AllIceUser.Count == 0) Thaw();
    }

    /// <summary>Applies freezes that were running when the player arrived. Their duration is unknown, but the server ends them.</summary>
    public void IceStatueCheck(bool[] IceState)
    {
        var before = Define.AllIceUser.Count;
        for (var chair = 0; chair < IceState.Length; chair++)
        {
            // Nothing to change for this chair. The player's own controls are still told that no
            // freeze runs, in case they wait for its end.
            if (IceState[chair] == Define.AllIceUser.Contains(chair))
            {
                if (!IceState[chair] && IsOwn(chair)) RoomMessages.OwnFreezeEnds.Send();
            }
            else if (IceState[chair])
            {
                EffectMananger.Show(EffectId.IceEffect, seat: chair);
                KeepFrozen(chair, LongestFreeze);
            }
            else
            {
                // Does the work of IceEnd without thawing, which is decided once after the loop. A
                // timer left running does no harm: it finds the chair gone, or KeepFrozen kills it
                // at the next freeze.
                Define.AllIceUser.Remove(chair);
                EffectMananger.Hide(EffectId.IceEffect, chair);
                ShowIceIcon(chair, false);
            }
        }
        // Counts chairs beyond the array too, such as NoChair, which the loop doesn't touch. The
        // thaw below is skipped if nobody was frozen before, so the sea isn't reset for nothing.
        if (Define.AllIceUser.Count > 0)
        {
            ShowIce(true);
            FreezeFish(true);
        }
        else if (before > 0)
        {
            Thaw();
        }
    }

    // The player's own skill ends first in the controls, then at the seat.
    public void LockFishEnd(int chair)
    {
        if (IsOwn(chair)) RoomMessages.OwnLockEnds.Send();
        Log.Info($"锁定结束:chair_id = {chair}");
        RoomMessages.AimOff.Send(chair);
    }

    public void RageEnd(int chair)
    {
        if (IsOwn(chair))
        {
            // Cleared before the message, so that its receivers already see rage as off.
            Define.RageFish = false;
            RoomMessages.OwnRageEnds.Send();
        }
        RoomMessages.RageOff.Send(chair);
    }

    public void ScatterloaEnd(int chair)
    {
        if (IsOwn(chair))
        {
            // As with rage, the flag must be down before receivers of the message read it.
            Define.IsScatterloa = false;
            RoomMessages.OwnScatterEnds.Send();
        }
        RoomMessages.ScatterOff.Send(chair);
    }

    /// <summary>
    /// A fish id of 0 means that the skill calls no fish. Kinds 51 to 57 go to ShowHornBoss only
    /// where the rules have piranhas; elsewhere they arrive like any called fish.
    /// </summary>
    private void PropertyStart(CMD_S_UserPropertyStart r)
    {
        if (HasEffect(r.nPropertyID, r.wChairID)) StartSkill(r, r.wChairID);
        if (r.nFishID == 0) return;
        if (SeaRules.Current.HasPiranhas && IsHornKind(r.nFishKind)) ShowHornBoss(r);
        else CallOne(r);
    }

    /// <summary>Whether a skill does anything: without a player, only those do that change the sea.</summary>
    private static bool HasEffect(int item, int chair) => chair != NoChair || item is Goods.Freeze.Item or Goods.CallSuperFish.Item;

    /// <summary>
    /// HasEffect lets NoChair through only for a freeze or a super call, so the other cases can
    /// rely on a real chair.
    /// </summary>
    private void StartSkill(CMD_S_UserPropertyStart r, int chair)
    {
        switch (r.nPropertyID)
        {
            case Goods.Freeze.Item: IceStart(chair, r.nTimes); break;
            case Goods.CallFish.Item when IsOwn(chair): RoomMessages.OwnCallStarts.Send(r.nTimes); break;
            case Goods.LockFish.Item:
                if (IsOwn(chair)) RoomMessages.OwnLockStarts.Send(r.nTimes);
                Log.Info($"锁定开始:chair_id = {chair}");
                break;
            case Goods.Rage.Item:
                if (IsOwn(chair)) RoomMessages.OwnRageStarts.Send(r.nTimes);
                RoomMessages.RageOn.Send(chair);
                break;
            case Goods.Scatter.Item:
                if (IsOwn(chair)) RoomMessages.OwnScatterStarts.Send(r.nTimes);
                RoomMessages.ScatterOn.Send(chair);
                break;
            case Goods.CallSuperFish.Item:
                RoomMessages.PiranhaCallStarts.Send(r.nTimes, IsOwn(chair), r.bBoss);
                SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[15]}");
                break;
        }
        // NoChair has no seat that could show the diamonds.
        if (chair != NoChair) SendMsg(new MsgTowInt64(RoomMessages.SeatWinsDiamonds, Display(chair), r.nChangeIngot));
    }

    /// <summary>
    /// Uses the same test as PropertyStart, so a skill that was ignored at its start is ignored at
    /// its end.
    /// </summary>
    private void PropertyEnd(CMD_S_UserPropertyEnd r)
    {
        if (HasEffect(r.nPropertyID, r.wChairID)) EndSkill(r.nPropertyID, r.wChairID);
    }

    private void EndSkill(int item, int chair)
    {
        switch (item)
        {
            case Goods.Freeze.Item: IceEnd(chair); break;
            case Goods.CallFish.Item when IsOwn(chair): RoomMessages.OwnCallEnds.Send(); break;
            case Goods.LockFish.Item: LockFishEnd(chair); break;
            case Goods.Rage.Item: RageEnd(chair); break;
            case Goods.Scatter.Item: ScatterloaEnd(chair); break;
            case Goods.CallSuperFish.Item when IsOwn(chair): RoomMessages.PiranhaCallEnds.Send(); break;
        }
    }

    /// <summary>Gives the cannon and touches back after the server has refused a torpedo.</summary>
    private static void EndTorpedo()
    {
        // Without a seat there is no cannon to give back, and the touches are left alone too.
        if (SeatManager.Instance?.GetMySelfSeat() is not { } seat) return;
        seat.YuLeiStatue(false, 0);
        seat.StopAiming();
        RoomMessages.TouchesOn.Send(true);
    }

    private void PropertyError(CMD_S_UserPropertyError r)
    {
        // Other players' refusals concern neither this player's controls nor the tip.
        if (!IsOwn(r.wChairID)) return;
        LogToFile.LogServer($"道具使用错误 wChairID:{r.wChairID} nError:{r.nError} szErrorMsg:{r.szErrorMsg} nProID:{r.nProID}");
        GlobalTip.Instance?.ShowErrorTip(r.szErrorMsg);
        RoomMessages.SkillsFree.Send();
        // Numbers 100 to 104 are torpedoes, which have no case in EndSkill. A number unknown there
        // changes nothing.
        if (r.nProID is >= 100 and <= 104) EndTorpedo();
        else EndSkill(r.nProID, r.wChairID);
    }

    /// <summary>Lets the horn fly to the place where the called fish then appears.</summary>
    protected virtual void CallOne(CMD_S_UserPropertyStart r)
    {
        // No seat can send the horn, so the fish is created at once.
        if (r.wChairID == NoChair)
        {
            Create(r);
            return;
        }
        // The horn needs the place as seen on this screen: if the view is flipped, y = 200 on a
        // screen 720 high becomes 520. Create takes the unflipped points from the same record.
        var at = new Vector3(r.Path[0].x, Account.NeedFilp ? Define.Screen.Y - r.Path[0].y : r.Path[0].y, 0);
        SendMsg(new MsgPropertyData(RoomMessages.FlyItem, at, Display(r.wChairID), Summon, 1, () => Create(r)));
    }

    /// <summary>Adds a called fish, which swims from the first of its two points to the second.</summary>
    private FishItem? Create(CMD_S_UserPropertyStart r)
    {
        // Needs two points in Path, and a missing Config gives speed 0. The result is null if
        // AddFish adds nothing, which ShowHornBoss checks.
        Log.Info($"召唤黄金鱼id：{r.nFishID}  Kind:{(FishKind)r.nFishKind}");
        var data = new FishItemData();
        data.initFishData(r.nFishID, r.nFishKind, Config?.fish_speed[r.nFishKind] ?? 0, 0, bSmallPiranha: !r.bBoss);
        return AddFish(data, [new BezierTool([new Vector3(r.Path[1].x, r.Path[1].y, 0), new Vector3(r.Path[0].x, r.Path[0].y, 0)])], lastSmall: 19);
    }

    // ---- ice

    private static string IceTimer(int chair) => $"Fish_IceManager{chair}";

    private void KeepFrozen(int chair, int seconds)
    {
        // The old timer must go first, or it would cut the new freeze short: a freeze of 10
        // seconds renewed after 6 ends at 16, not at 10.
        Tween.Kill(IceTimer(chair));
        // Removing before adding keeps one entry for each chair. A second entry would survive
        // IceEnd and keep the sea frozen.
        Define.AllIceUser.Remove(chair);
        Define.AllIceUser.Add(chair);
        if (seconds > 0) Tween.After(seconds, () => IceEnd(chair), realTime: true, this, IceTimer(chair));
        ShowIceIcon(chair, true);
    }

    private void ShowIceIcon(int chair, bool on)
    {
        if (chair != NoChair) SendMsg(new MsgUShortBool(RoomMessages.IceIcon, (ushort)chair, on));
    }

    private void ShowIce(bool on)
    {
        SendMsg(new MsgDoubleBool(RoomMessages.SetSea, on, false));
        if (on) SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[25]}");
    }

    private void Thaw()
    {
        ShowIce(false);
        FreezeFish(false);
    }

    /// <summary>
    /// The loop runs over the live dictionary, so OnFrozenSelf and OnActiveSelf must not add fish
    /// to it; the enumeration would throw.
    /// </summary>
    private void FreezeFish(bool on)
    {
        Define.FrogenFish = on;
        foreach (var fish in m_dicFishItem.Values)
        {
            if (on) fish.OnFrozenSelf();
            else fish.OnActiveSelf();
        }
    }
}
