/*
 * Shows the noble levels as a list of buttons and as one page per level, with only one of the two
 * views visible at a time. ShowLevels fills both views from the account and NobleLevels and binds
 * each button to ShowItemByIndex. That method and the arrow handlers share CurIndex, which it
 * keeps between 1 and NobleLevels.Highest.
 */
using Client.Tables;
using Engine;

namespace Client.Hall;

/// <summary>An overview of all noble levels, and a page for each.</summary>
public sealed class NewVipDialog() : HallPanel("HallVip_Bg")
{
    private const int Pages = 14;

    /// <summary>The noble level whose page is open.</summary>
    private int CurIndex = 1;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    public void ShowItemByIndex(int index)
    {
        // Clamping lets the arrow handlers pass CurIndex - 1 or CurIndex + 1 unchecked: at level
        // 1, a step left asks for 0 and stays on 1.
        CurIndex = Math.Clamp(index, 1, NobleLevels.Highest);
        ItemScollViewChange(false);
        for (var n = 1; n <= Pages; n++) GetHolon($"HallVip_Item{n}")?.Active = n == CurIndex;
        LeftAndRightShowByCurindex();
    }

    public void OnClickLeftButton() => ShowItemByIndex(CurIndex - 1);

    public void OnClickRightButton() => ShowItemByIndex(CurIndex + 1);

    public void BackToList() => ItemScollViewChange(true);

    public void OnClickBuy() => Leave(HallButtonClick.Shop);

    protected override void OnFirstRun()
    {
        Follow(ShowLevels);
        ItemScollViewChange(true);
    }

    private void ShowLevels()
    {
        Write("HallVip_CurLevel", $"{Me.m_MemberOrder}");
        Write("HallVip_NextLevel", $"{Me.m_MemberOrder + 1}");
        for (var n = 1; n <= Pages; n++)
        {
            // The lambda below needs its own copy, because a for loop has a single n, which would
            // be 15 for every button by the time one is clicked.
            var level = n;
            if (GetHolon($"HallVip_Btn_vip{n}") is not { } button || GetHolon($"HallVip_Item{n}") is not { } page) continue;
            button.Active = n <= NobleLevels.Highest;
            button.Find("st")!.Active = Me.m_MemberOrder < n;
            Write(button, "Text", NobleLevels.Price(n));
            Bind(button, () => ShowItemByIndex(level));
            page.Find($"VipFort{n}/hd/Text")!.GetComponent<Text>()!.Value = NobleLevels.Price(n);
            page.Find("Text")!.GetComponent<Text>()!.Value = NobleLevels.Privileges(n, Define.VipCannonName.GetValueOrDefault(n, ""));
        }
    }

    private void ItemScollViewChange(bool list)
    {
        GetHolon("HallVip_ScrollView")?.Active = list;
        GetHolon("HallVip_ItemBtn")?.Active = !list;
        GetHolon("HallVip_Pages")?.Active = !list;
        // The arrows are only hidden here; for a page, LeftAndRightShowByCurindex decides them
        // from CurIndex.
        if (list) GetHolon("HallVip_Left")?.Active = false;
        if (list) GetHolon("HallVip_Right")?.Active = false;
    }

    private void LeftAndRightShowByCurindex()
    {
        GetHolon("HallVip_Right")?.Active = CurIndex < NobleLevels.Highest;
        GetHolon("HallVip_Left")?.Active = CurIndex > 1;
    }
}
