using System.Numerics;
using System.Runtime.CompilerServices;
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Temporary signs at the seat: torpedo, bonus games, tips and relief.
public sealed partial class SeatItem
{
    private const float TipHeight = 200;
    private const double TipSeconds = 3;

    private const string TorpedoEffect = "Effect_Yulei_Seat";
    private const int RandomRollFish = 66;
    private const float DigitHeight = 41.1f;

    private SceneObject? NoMoneyTip;
    private SceneObject? SeatYuleiEffect;
    private DigitRoll? _roll;

    /// <summary>Whether the player is aiming a torpedo, which is shown instead of the cannon.</summary>
    public bool IsUseYulei { get; private set; }

    /// <summary>For scripts: called when the server switches the seven-barrel cannon on or off.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void SetWanNengStatue(bool on)
    {
    }

    /// <summary>Shows a torpedo instead of the cannon, for at most this many seconds.</summary>
    public void YuLeiStatue(bool on, int seconds)
    {
        if (on == IsUseYulei) return;
        ShowTorpedo(on);
        var time = Part<Text>(Infor + "yulei_time$2");
        Tween.KillTarget(time);
        time.SetActive(on && seconds > 0);
        if (!on)
        {
            if (SeatYuleiEffect is not { } shown) return;
            shown.GetBelow<Skeleton>()?.ClearTracks();
            ObjectPool.GetSingleton().RecoverObj(TorpedoEffect, shown);
            SeatYuleiEffect = null;
        }
        else if (seconds > 0)
        {
            Tween.Value((float)seconds, 0f, seconds, left => time.Value = $"{MathF.Ceiling(left)}s").Ease(Ease.Linear).Target(time).OnComplete(EndAiming);
            SeatYuleiEffect = ObjectPool.GetSingleton().GetOut(TorpedoEffect);
            SeatYuleiEffect?.SetParent(Part(Infor + "yulei_fort$2"), keepWorld: false);
            SeatYuleiEffect?.LocalPosition = Vector3.Zero;
            SeatYuleiEffect?.GetBelow<Skeleton>()?.Play("torpedo_mbpt", loop: true);
        }
    }

    /// <summary>Lets a torpedo fly to the middle of the sea and explode there.</summary>
    public void PlayBombAnimation(int torpedo, bool flash)
    {
        var bomb = Part<Image>(Infor + "bomb$2");
        Tween.KillTarget(bomb.Object, complete: true);
        bomb.Sprite = EffectMananger.Instance?.GetEffectSPrite($"bom_{torpedo}");
        bomb.SetNativeSize();
        bomb.SetActive(true);
        SoundManager.Play("fish_sound1/boomstart");
        var from = bomb.Object.LocalPosition;
        bomb.Object.TweenY(IsAtTop ? -390 : 390, 1).Ease(Ease.InQuad).OnComplete(() =>
        {
            bomb.Object.LocalPosition = from;
            bomb.SetActive(false);
            EffectMananger.Instance?.PlayEffectBoom(flash);
        });
    }

    /// <summary>Shows that the player is in the sea carnival, a bonus game.</summary>
    public void ShowUnderWater(bool on) => Part(Infor + "under_water$2").Active = on;

    /// <summary>Shows that the player is in the card game, a bonus game.</summary>
    public void ShowBoxCardAnimation(bool on) => Part(Infor + "BoxCard$2").Active = on;

    public void IceIconChange(bool on) => Part(Infor + "ice_icon$2").Active = on;

    /// <summary>Rolls the digits that another player won in a random roll, then shows the coins.</summary>
    public void StartRandomRoll(byte[] digits, long score) => Roll(digits, 0, () =>
    {
        if (score > 0) EffectMananger.Show(EffectId.FishDead22_65, seat: Place, score: score, kind: RandomRollFish);
    });

    /// <summary>Rolls the digits that another player won with a sea boss. The coins are paid elsewhere.</summary>
    public void StartSeaBossRoll(byte[] digits) => Roll(digits, 3, static () => { });

    private void Roll(byte[] digits, double stays, Action whenOver)
    {
        var panel = Part(Infor + "RandomRoll$2");
        panel.Active = true;
        var player = m_SeatData.m_nPlayerId;
        _roll ??= new DigitRoll(panel.Find("RectMask$3")!, DigitHeight);
        _roll.Start(digits, () => Tween.After(stays, () =>
        {
            panel.Active = false;
            // Another player may have sat down since.
            if (m_SeatData.m_nPlayerId == player) whenOver();
        }, realTime: false, this));
    }

    private void ShowTorpedo(bool on)
    {
        IsUseYulei = on;
        Part(Infor + "yulei_fort$2").Active = on;
        _pivot.Active = !on;
    }

    /// <summary>Ends the aiming of a torpedo when its time is over.</summary>
    private void EndAiming()
    {
        YuLeiStatue(false, 0);
        if (!IsOwn) return;
        StopAiming();
        RoomMessages.TouchesOn.Send(true);
    }

    /// <summary>Removes the aiming marks from the fish.</summary>
    internal void StopAiming()
    {
        RoomMessages.TorpedoGone.Send();
        EffectMananger.Hide(EffectId.Yulei1);
        Fm?.RemoveLockSkelda();
    }

    /// <summary>Shows how to choose another target while the cannon is locked on a fish.</summary>
    public void ShowLockTip(bool flag)
    {
        var tip = Part(Infor + "lock_tip$2");
        Tween.Kill(tip);
        Tween.KillTarget(tip, complete: true);
        if (!flag && !tip.Active) return;
        tip.Active = true;
        if (flag) Tween.After(TipSeconds, tip.Leave, realTime: false, this, tip);
        else tip.Leave();
    }

    /// <summary>Shows that the player is out of money and has received all of today's relief.</summary>
    public void HaveGetOver(bool flag)
    {
        var poor = SeaRules.Current.PoorBelowOneShot ? Config?.min_bullet_multiple ?? 0 : Define.BaseInsureScore;
        if (Find(Infor + "nomoney$2") is { } badge) badge.Active = flag && m_SeatData.m_nCoinNum <= poor;
    }

    /// <summary>Shows a button that asks the server for relief gold.</summary>
    public void ShowBaseEnsureReach()
    {
        if (NoMoneyTip != null) return;
        ResourceFactory.LoadRes(true, "fish_redpackage_prefab", "Empty_NoMoneyTip.prefab", value =>
        {
            if (value is not [SceneObject template] || !IsAlive || NoMoneyTip != null) return;
            NoMoneyTip = template.Clone(Object);
            NoMoneyTip.LocalPosition = _pivot.LocalPosition + new Vector3(0, TipHeight, 0);
            if (NoMoneyTip.GetBelow<Button>() is { } button) button.Clicked += () => button.Ask(TableRequests.TakeRelief.Of());
        });
        SendMsg(new HunkAssetRes(true, AssetMessages.Load, "fish_redpackage_prefab", "Empty_Bankruptcy.prefab", RoomMessages.OfferLoaded));
    }

    public void HideBaseEnsureReach()
    {
        NoMoneyTip?.Destroy();
        NoMoneyTip = null;
    }

    /// <summary>Shows a shower of coins when relief gold has arrived.</summary>
    public void BaseEnsureReachResult()
    {
        HideBaseEnsureReach();
        ResourceFactory.LoadRes(false, "fish_effect", "fx-jiujijin.prefab", value =>
        {
            if (value is not [SceneObject template, ..] || !IsAlive) return;
            var shower = template.Clone(Object);
            Tween.After(3.5, shower.Destroy, realTime: true, this);
        });
    }
}
