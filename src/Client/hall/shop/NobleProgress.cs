using Client.Framework;
using Engine;

namespace Client.Hall;

/// <summary>Shows the player's progress to the next noble level. Used in templates, and updated after payments.</summary>
public sealed class NobleProgress : HallBase
{
    /// <summary>Prefix of the names of the level pictures.</summary>
    public string Plates { get; set; } = "vip_";

    // Names of the parts in the template.
    public string Level { get; set; } = "Image_CurVipLevel";
    public string Next { get; set; } = "Image_NextVipLevel";
    public string Need { get; set; } = "Text_NextVipLevel";
    public string Amount { get; set; } = "Text_Preogress";
    public string Bar { get; set; } = "Image_RechargeProgress";

    /// <summary>Text with the missing amount and the number of the next level.</summary>
    public string Way { get; set; } = "再充值 <color=yellow>{0}</color> 元,即可成为尊贵的: 贵族{1}";

    /// <summary>Text for players who have reached the highest level.</summary>
    public string Top { get; set; } = "您已是最尊贵的贵族！";

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    protected override void OnFirstRun() => Follow(VipInit);

    private void VipInit()
    {
        var (level, paid) = (Me.m_MemberOrder, Me.m_PayCurrency);
        var next = HallDataMgr.Instance.m_memberParameter?.MemberParameter.ElementAtOrDefault(level + 1);
        ShowLevel(Level, level);
        ShowLevel(Next, level + 1);
        Object.FindBelow(Next)?.Active = next != null;
        SetText(Need, next == null ? Top : string.Format(Way, Math.Max(0, next.lMemberPrice - paid), level + 1));
        SetText(Amount, next == null ? $"{paid}" : $"{paid}/{next.lMemberPrice}");
        Object.FindBelow(Bar)?.GetComponent<Image>()?.FillAmount = next is { lMemberPrice: > 0 } ? (float)paid / next.lMemberPrice : 1;
    }

    private void ShowLevel(string name, int level) => Object.FindBelow(name)?.GetComponent<Image>()?.Sprite = Hall.Instance?.GetHallAtlas($"{Plates}{level}");

    private void SetText(string name, string text) => Object.FindBelow(name)?.GetComponent<Text>()?.Value = text;
}
