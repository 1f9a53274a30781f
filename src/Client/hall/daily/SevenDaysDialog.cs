using Client.Boot;
using Client.Framework;
using Client.Net;
using Client.Tables;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Gifts for a new player's first seven days, on a strip of cards. Missed gifts are lost.</summary>
public sealed class SevenDaysDialog() : ServicePanel("Empty_SD_Bg")
{
    private const int Days = 7;
    private const int Places = 4;

    /// <summary>The day in the middle of the visible part of the strip.</summary>
    private int CurID;

    private static CMD_GP_NewPlayGiftForDay? Gifts => HallDataMgr.Instance.m_SevenData.data;

    protected override double SecondsToClose => 0.4;

    public void LeftAction() => Turn(CurID - 1);

    public void RightAction() => Turn(CurID + 1);

    public void sendGetAward() => Ask<CMD_GR_GiftForDayResult>(new CMD_GR_NewPlayGiftForDay(), result => ShowTakenToday(result.wDayID));

    internal static float GetPosById(int id) => id switch { 1 => 0, Days => -1520, _ => 760 - (380 * id) };

    protected override void OnFirstRun()
    {
        Follow(() => (Gifts?.wDayID, Session.bTodayGive), ShowWeek);
        // The day may have changed since the logon. The answer contains the current gifts.
        HallSession.Instance.Ask(new CMD_GP_QueryUserGold());
        SoundManager.Play("hall_sound1/newplayer");
    }

    private void ShowWeek()
    {
        if (Gifts is { } gifts) ShowContentByID(gifts, Math.Max((int)gifts.wDayID, 1));
        // The week may have ended while the player was at a table.
        GetHolon("Empty_SD_Get")?.Active = !Session.bTodayGive && Gifts is not { wDayID: > Days };
        ShowEnd(Session.bTodayGive, Gifts?.wDayID ?? 0);
    }

    private void ShowContentByID(CMD_GP_NewPlayGiftForDay gifts, int id)
    {
        CurID = Math.Clamp(id, 2, Days - 1);
        if (GetHolon("Empty_SD_Content") is { } strip) strip.LocalPosition = new(GetPosById(CurID), 0, 0);
        for (var day = 1; day <= Days; day++)
        {
            var taken = gifts.bGiveGiftForDay[day - 1];
            Show("SettleOn", day, day == id && !taken);
            Show("Tomorrow", day, day == id + 1);
            ShowTaken(day, day <= id && taken);
            GetHolon($"Empty_SD_OutTime{day}")?.Active = day < id && !taken;
            GetUIComponent<Image>($"Empty_SD_Day{day}")?.Color = day < id || taken ? Color.Gray : Color.White;
            ShowGoods(gifts, day);
        }
        ShowArrows();
    }

    /// <summary>Tells a player who has taken the day's gift when to come back. After the last day, there is nothing more.</summary>
    private void ShowEnd(bool taken, int day)
    {
        GetHolon("Empty_SD_Taken")?.Active = taken;
        Write("Empty_SD_Taken", day < Days ? "今天的礼物已经领取，明天再来吧！" : "最后一天的礼物已经领取，祝您渔获满满！");
    }

    private void Show(string mark, int day, bool on) => GetHolon($"Empty_SD_Button_{mark}{day}")?.Active = on;

    private void ShowTaken(int day, bool on)
    {
        Show("Finish", day, on);
        Show("Get", day, on);
    }

    /// <summary>Shows the goods of a day, followed by its equipment.</summary>
    private void ShowGoods(CMD_GP_NewPlayGiftForDay gifts, int day)
    {
        var count = gifts.wItemCount[day - 1];
        var wear = Define.EquipmentOf(gifts.wEquipType[day - 1], gifts.i64EquipValue[day - 1]);
        for (var place = 0; place < Places; place++)
        {
            if (GetHolon($"Empty_SD_Day{day}")?.Find($"Image{place}") is not { } cell) continue;
            cell.Active = place < count || (place == count && wear != 0);
            if (!cell.Active) continue;
            var goods = gifts.GoodsInfo[day - 1, place];
            SetIcon(cell, Hall.Instance?.GetHallAtlas($"property{(place < count ? goods.dwPropertyID : wear)}"));
            cell.Find("Count")!.GetComponent<Text>()!.Value = place < count ? $"{goods.lPropertyCount}" : $"{gifts.wValidDay[day - 1]}天";
        }
    }

    /// <summary>Moves the strip to a day. The arrows are disabled meanwhile.</summary>
    private void Turn(int day)
    {
        CurID = Math.Clamp(day, 2, Days - 1);
        ShowArrows();
        EnableArrows(false);
        GetHolon("Empty_SD_Content")?.TweenX(GetPosById(CurID), 0.75).OnComplete(() => EnableArrows(true));
    }

    private void EnableArrows(bool on)
    {
        foreach (var side in new[] { "left", "right" }) GetUIComponent<Button>($"Empty_SD_Button_{side}")?.Interactable = on;
    }

    private void ShowArrows()
    {
        GetHolon("Empty_SD_Button_left")?.Active = CurID > 2;
        GetHolon("Empty_SD_Button_right")?.Active = CurID < Days - 1;
    }

    private void ShowTakenToday(int day)
    {
        GetUIComponent<Image>($"Empty_SD_Day{day}")?.Color = Color.Gray;
        Show("SettleOn", day, false);
        Show("Tomorrow", day, false);
        ShowTaken(day, true);
        GetHolon("Empty_SD_Get")?.Active = false;
        ShowEnd(true, day);
        GetHolon("Button_HallSeven_Icon")?.Active = false;
        if (InRoom) LogToFile.Log("七天奖励");
    }
}
