using Client.Framework;
using Engine;

namespace Client.Hall;

/// <summary>How far the player is on his way to the next noble level. It stands in the template of a dialog, and follows his payments.</summary>
public sealed class NobleProgress : HallBase
{
    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    public override void ProcessEvent(MsgBase tmpMsg) => VipInit();

    protected override void OnCreated() => RegisterSelf(this, msgIds = [26121, 26142]);

    protected override void OnFirstRun() => VipInit();

    private void VipInit()
    {
        var (level, paid) = (Me.m_MemberOrder, Me.m_PayCurrency);
        var next = HallDataMgr.Instance.m_memberParameter?.MemberParameter.ElementAtOrDefault(level + 1);
        Object.FindBelow("Image_CurVipLevel")?.GetComponent<Image>()?.Sprite = Hall.Instance?.GetHallAtlas($"vip_{level}");
        if (Object.FindBelow("Image_NextVipLevel") is { } badge)
        {
            badge.GetComponent<Image>()!.Sprite = Hall.Instance?.GetHallAtlas($"vip_{level + 1}");
            badge.Active = next != null;
        }
        Write("Text_NextVipLevel", next == null ? "您已是最尊贵的贵族！" : $"再充值 <color=#FFE14D>{Math.Max(0, next.lMemberPrice - paid)}</color> 元,即可成为尊贵的: 贵族{level + 1}");
        Write("Text_Preogress", next == null ? $"{paid}" : $"{paid}/{next.lMemberPrice}");
        Object.FindBelow("Image_RechargeProgress")?.GetComponent<Image>()?.FillAmount = next is { lMemberPrice: > 0 } ? (float)paid / next.lMemberPrice : 1;
    }

    private void Write(string name, string text) => Object.FindBelow(name)?.GetComponent<Text>()?.Value = text;
}
