using System.Numerics;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Client.Fishing.Fish3D;

/// <summary>Seats of the 3D room, and the energy that the player's shots gather: stars that allow better draws, or boxes to open.</summary>
public sealed class SeatManager : GameFishRedPackage.SeatManager
{
    private const int Stars = 3;
    private const int StarRoom = 1;
    private const int BoxRoom = 2;
    private const double HintSeconds = 5;
    private const string Packet = "Image_RoomNameBg_0";

    private long _curScore;

    /// <summary>Energy at the last draw. Until its answer, reports that are already on their way still tell this energy or more.</summary>
    private long _drawnScore;
    private int _curBoxCount;

    protected override void AddMessages()
    {
        base.AddMessages();

        On<Msg<CMD_S_OpenRedPackageBox>>(RoomMessages.TorpedoBoxOpened, m =>
        {
            if (m.value.wChairID == Account.m_wChairID) SetTotalProgressPrecent(0, m.value.dBoxValue);
        });
        On(RoomMessages.StakeChanged, CalucProgressCount);
        On(RoomMessages.OwnRageOn, () => GetMySelfSeat()?.ChangeRageEffect(true));
        On(RoomMessages.OwnRageOff, () => GetMySelfSeat()?.ChangeRageEffect(false));
    }

    public static SeatManager? Own => Instance as SeatManager;

    /// <summary>Whether this level has a single star instead of three.</summary>
    public static bool HasOneStar => AppConst.gameLevelCurrent == GameServerServerLevel.Fish3D4;

    /// <summary>Number of full stars; -1 until the server has sent it.</summary>
    public int m_nRedpacketLevel { get; private set; } = -1;

    /// <summary>Progress towards the next star, 0 to 1.</summary>
    public float EnergyPart { get; private set; }

    /// <summary>Energy that is needed for each star.</summary>
    private static long[] Needed => Config?.nRedPackageValue[..(HasOneStar ? 1 : Stars)] ?? [];

    /// <summary>Also ends lock, rage and automatic fire when the player can't pay for a shot.</summary>
    public override void NoBullent()
    {
        RoomMessages.OwnAimOff.Send();
        RoomMessages.OwnRageOff.Send();
        if (GetMySelfSeat() is { IsAuto: true } seat)
        {
            seat.IsAuto = false;
            TableRequests.ShootAlone.Send(0);
        }
        base.NoBullent();
    }

    /// <summary>Shows a torpedo that any player has dropped. It falls into the middle of the sea.</summary>
    protected override void ReciveBoom(CMD_S_UserFireTorpedo r)
    {
        var seat = OfChair(r.chairId);
        GameFishRedPackage.EffectMananger.Show(EffectId.BoomEffect, seat: seat.Place, score: r.nTorpedoGold, boom: r.nPropertyID);
        PayTorpedo(seat, r.nTorpedoGold);
        if (r.chairId == Account.m_wChairID) Spend(r);
    }

    /// <summary>Uses the account's gold if the table doesn't know the player's gold yet.</summary>
    public override void SetPlayers(CMD_S_GameStatus status)
    {
        if (status._nFish_Score[Account.m_wChairID] <= 0) status._nFish_Score[Account.m_wChairID] = Account.m_UserScore;
        base.SetPlayers(status);
    }

    public override void SetTotalProgressPrecent(long score, double boxes)
    {
        SetStars(score);
        if (Config?.cbShell == BoxRoom) SetBoxes(boxes);
    }

    protected override void RefreshUserTreasure(CMD_S_UserTreasure r)
    {
        base.RefreshUserTreasure(r);
        if (r.wChairID == Account.m_wChairID) SetTotalProgressPrecent(r.user_packscore, r.dBoxValue);
    }

    protected override void ShowOwnBarrels(bool on) => GetMySelfSeat()?.ChangeScatterloaEffect(on);

    protected override void ResetProgressPrecent()
    {
        Log.Info("红包能量重置！！");
        (_curBoxCount, m_nRedpacketLevel, _drawnScore) = (0, -1, _curScore);
        SetTotalProgressPrecent(0, 0);
    }

    // ---- stars

    /// <summary>Updates the stars. Does nothing in rooms where shots fill boxes.</summary>
    public void SetStars(long score)
    {
        if (Config?.cbShell != StarRoom) return;
        if (score >= _drawnScore && DataManager.Instance?.Awaits<CMD_S_OpenRedPackage>() == true) return;
        AccountWatch.Set(ref _curScore, score);
        var level = Needed.Count(needed => score >= needed);
        if (level != m_nRedpacketLevel)
        {
            m_nRedpacketLevel = level;
            for (var star = 1; star <= Stars; star++) Show($"Image_Star{star}", level >= star);
            if (level > 0) TellLevel();
        }
        CalucProgressCount();
        if (level > 0) RoomMessages.StarsFull.Send();
    }

    private void TellLevel()
    {
        if (GetHolon("Image_HongbaoLevelTip") is not { } tip || tip.GetComponent<CanvasGroup>() is not { } look) return;
        for (var star = 1; star <= Stars; star++) tip.Find($"Image_HongbaoLevelTip{star}")!.Active = star == m_nRedpacketLevel;
        Tween.Kill(tip);
        tip.Active = true;
        tip.LocalScale = default;
        look.Alpha = 1;
        new Sequence().Id(tip).Owner(tip)
            .Append(tip.TweenScale(1, 2).Ease(Ease.OutElastic))
            .Interval(2)
            .Append(look.TweenFade(0, 1))
            .OnComplete(() => tip.Active = false);
    }

    /// <summary>Shows the progress towards the next star, and how many shots of the present cannon are missing.</summary>
    private void CalucProgressCount()
    {
        if (Config?.cbShell != StarRoom || GetMySelfSeat() is not { } seat) return;
        var level = Math.Max(m_nRedpacketLevel, 0);
        var (part, shots) = (1f, 0L);
        if (level < Needed.Length)
        {
            var (from, to) = (level == 0 ? 0 : Needed[level - 1], Needed[level]);
            shots = (to - _curScore) / seat.m_SeatData.GetOneBullentExpendRedPacket();
            part = (float)(_curScore - from) / Math.Max(1, to - from);
        }
        EnergyPart = part;
        Fill("Image_progressPercent", part);
        if (GetHolon("Image_progressPercent") is { } bar)
            GetHolon("fx-Image_progressPercent")?.AnchoredPosition = bar.AnchoredPosition + new Vector2((part - 0.5f) * bar.Size.X, 0);
        Write("Text_HongbaoEnergy", shots.ToString());
    }

    /// <summary>For scripts: shakes the red packet to remind the player of opening it.</summary>
    public void PlayProgressAnim()
    {
        if (Tween.IsRunning(Packet) || GetHolon(Packet) is not { } packet) return;
        (packet.LocalScale, packet.LocalAngles) = (new(1), new(0, 0, -5));
        new Sequence().Id(Packet).Owner(this).Loops(-1)
            .Append(packet.TweenScale(1.2f, 0.1))
            .Append(packet.TweenTurn(5, 0.1).Loops(8, LoopKind.YoYo))
            .Append(packet.TweenScale(1, 0.1));
        Show("fx-Button_redPackage", m_nRedpacketLevel > 1);
    }

    public void StopProgressAnim()
    {
        Tween.Kill(Packet);
        if (GetHolon(Packet) is { } packet) (packet.LocalScale, packet.LocalAngles) = (new(1), default);
        Show("fx-Button_redPackage", false);
    }

    // ---- boxes

    private void SetBoxes(double boxes)
    {
        var count = (int)boxes;
        Show("Button_redPackage_Box", count >= 1);
        Write("Text_BoxCount", $"X{count}");
        Fill("Image_progressPercentSub_Box", (float)(boxes - count));
        if (count == _curBoxCount) return;
        var isMore = count > _curBoxCount;
        _curBoxCount = count;
        Tween.Kill("Image_Hand");
        Show("Image_Hand", isMore);
        if (isMore) Tween.After(HintSeconds, () => Show("Image_Hand", false), realTime: false, this, "Image_Hand");
    }

    private void Fill(string name, float part) => GetUIComponent<Image>(name)?.FillAmount = part;
}
