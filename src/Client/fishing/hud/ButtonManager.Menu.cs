using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// The side menu: dialogs of the hall, changing the table, and leaving.
public partial class ButtonManager
{
    private const float OpenX = 13;
    private const float ClosedX = -700;
    private const int MenuColumns = 3;
    private const float MenuColumn = 90;
    private const float MenuRow = 96;
    private const float MenuEdge = 12;

    /// <summary>Names of the menu's buttons, row by row.</summary>
    private static readonly string[] MenuButtons =
    [
        "Button_FishBtnsShop", "Button_FishBtnsExchange", "Button_FishBtnsTask", "Button_FishBtnsSeven", "Button_FishBtnsSetting", "Button_FishBtnsBaike",
        "Button_FishBtnsRule", "Button_FishBtnsBrocast", "Button_FishBtnsChangeRoom", "Button_FishBtnsReturn",
    ];

    /// <summary>The question that players are asked before they leave.</summary>
    protected virtual string LeaveQuestion => "是否退出房间";

    /// <summary>Whether today's gift of the player's first week is waiting.</summary>
    private static bool HasWeekGift => Data.m_loginSetting is { bShowGiftForDay: true, bTodayGive: false };

    private void OnClickArrow()
    {
        var isOpen = ++m_sysbtnState % 2 == 1;
        GetHolon("Button_LeftAreaHide")?.TweenAnchoredX(isOpen ? OpenX : ClosedX, 0.1);
        GetHolon("Button_FishBtnsArrow")?.TweenAnchoredX(isOpen ? 22 : 14, 0.15);
        GetHolon("MenuBack")?.TweenAnchoredX(isOpen ? 20 : 12, 0.15);
        GetHolon("Arrow_Icon")?.LocalScale = new Vector3(isOpen ? 1 : -1, 1, 1);
        SetArrowButtonColor(isOpen);
        // The list of torpedoes would cover the menu.
        if (isOpen) BoomSelectCancle();
    }

    /// <summary>Arranges the visible menu buttons without gaps.</summary>
    private void CloseMenu()
    {
        var shown = MenuButtons.Select(GetHolon).OfType<SceneObject>().Where(static button => button.Active).ToArray();
        var rows = (shown.Length + MenuColumns - 1) / MenuColumns;
        foreach (var (i, button) in shown.Index())
            button.AnchoredPosition = new Vector2(((i % MenuColumns) - 1) * MenuColumn, (((rows - 1) / 2f) - (i / MenuColumns)) * MenuRow);
        if (GetHolon("Button_LeftAreaHide") is { } menu) menu.SizeDelta = menu.SizeDelta with { Y = (rows * MenuRow) + MenuEdge };
    }

    /// <summary>Fades the button of the closed menu, so that fish can be seen behind it.</summary>
    private void SetArrowButtonColor(bool show)
    {
        foreach (var name in new[] { "Button_FishBtnsArrow", "Arrow_Icon" })
        {
            if (GetUIComponent<Image>(name) is not { } image) continue;
            Tween.KillTarget(image);
            if (show) image.Color = Color.White;
            else image.TweenFade(90 / 255f, 1);
        }
    }

    internal void RefreshSevenAndTask(bool flag)
    {
        Show("Button_FishBtnsSeven", flag);
        Show("Button_FishBtnsTask", !flag);
        CloseMenu();
    }

    /// <summary>Opens the shop. In the 3D room, players who have never paid see the first recharge offer instead.</summary>
    internal static void OpenShop() =>
        Dialogs.Open(SeaRules.Current.OffersFirstRecharge && Data.AllowFirstPay ? HallButtonClick.FirstPay : HallButtonClick.Shop);

    private void OnClickChangeRoom()
    {
        if (!AppConst.CanChangeRomm)
        {
            GlobalTip.Instance?.ShowErrorTip("请勿频繁换桌");
            return;
        }
        AppConst.CanChangeRomm = false;
        Scene.Find("Fish")?.GetComponent<CanvasGroup>()?.TakesTouches = false;
        RoomMessages.TouchesOff.Send();
        CloseAll();
        RoomRequests.ChangeTable.Send();
    }

    /// <summary>Stops automatic fire and the skills that fire.</summary>
    private void CloseAll()
    {
        foreach (var off in new[] { RoomMessages.AutoFireOff, RoomMessages.OwnAimOff, RoomMessages.OwnRageOff, RoomMessages.OwnBarrelsOff }) off.Send();
    }

    private void OnClickOtherBackHall()
    {
        if (SeaRules.Current.OffersQuickRecharge && SeatManager.Instance?.GetMySelfSeat() is { m_SeatData.m_nCoinNum: 0 })
        {
            Dialogs.Open<FastRechargeDialog>();
            return;
        }
        SceneManager.Instance.AskToLeave(LeaveQuestion, () => GoHighLevelRoom(GameServerServerLevel.FishUnUse));
    }
}
