using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// What shows at the seat for a while.
public sealed partial class SeatItem
{
    private const float TipHeight = 200;

    private SceneObject? NoMoneyTip;

    /// <summary>A torpedo stands in the cannon's place.</summary>
    public bool IsUseYulei { get; set; }

    public void SetWanNengStatue(bool on)
    {
    }

    public void YuLeiStatue(bool on, int seconds)
    {
    }

    /// <summary>The player has had all relief of today.</summary>
    public void HaveGetOver(bool flag)
    {
        if (Find(Infor + "nomoney$2") is { } badge) badge.Active = flag && m_SeatData.m_nCoinNum <= Define.BaseInsureScore;
    }

    /// <summary>Offers the relief that the player may have; a press asks for it.</summary>
    public void ShowBaseEnsureReach()
    {
        if (NoMoneyTip != null) return;
        ResourceFactory.LoadRes(true, "fish_redpackage_prefab", "Empty_NoMoneyTip.prefab", value =>
        {
            if (value is not [SceneObject template] || !IsAlive || NoMoneyTip != null) return;
            NoMoneyTip = template.Clone(Object);
            NoMoneyTip.LocalPosition = _pivot.LocalPosition + new Vector3(0, TipHeight, 0);
            if (NoMoneyTip.GetBelow<Button>() is { } button) button.Clicked += AskForRelief;
        });
        SendMsg(new HunkAssetRes(true, 19001, "fish_redpackage_prefab", "Empty_Bankruptcy.prefab", 32356));
    }

    public void HideBaseEnsureReach()
    {
        NoMoneyTip?.Destroy();
        NoMoneyTip = null;
    }

    /// <summary>The relief has come: coins shower.</summary>
    public void BaseEnsureReachResult() => ResourceFactory.LoadRes(false, "fish_effect", "fx-jiujijin.prefab", value =>
    {
        if (value is not [SceneObject template, ..] || !IsAlive) return;
        var shower = template.Clone(Object);
        Tween.After(3.5, shower.Destroy, realTime: true, this);
    });

    private void AskForRelief()
    {
        SendMsg(new MsgBase(15214));
        HideBaseEnsureReach();
    }
}
