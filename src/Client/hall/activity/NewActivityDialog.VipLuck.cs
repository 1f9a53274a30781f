using Client.Framework;
using Client.Net;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Activity 10: a wheel of ten prizes, for nobles with a limited number of draws.
public sealed partial class NewActivityDialog
{
    private const int DegreesASector = 36;

    /// <summary>The request for the purse. Its answer also shows whether a new day has begun, which brings new draws.</summary>
    private static CMD_GP_QueryUserGold AskForDay => new();

    public void InitVipLuck()
    {
        var page = OpenPage(Activities.NobleWheel, made =>
        {
            Bind(made.Find("Empty_AVL_GetBtn"), VLGetAward);
            Bind(made.Find("Empty_AVL_Detail"), VLGoHallVip);
        });
        var data = ActivityData.VipLottery!;
        for (var i = 0; i < data.nGoodID.Length; i++)
            if (page.Find($"Empty_AVl_bg/Prize{i}") is { } prize)
                ShowGoods(prize.Find("Image"), prize.Find("Text"), data.nGoodID[i], Util.NumberChageToWan(data.nGoodCount[i]));
        RefreshVipLuck(page);
        HallSession.Instance.Ask(AskForDay);
    }

    public static void RefreshVipLuck(SceneObject VL)
    {
        VL.Find("Empty_AVL_Icon")!.Active = false;
        VL.Find("Empty_AVl_bg")!.LocalAngles = default;
        ShowDraws(VL);
    }

    public void VLGetAward() => Stake(Activities.NobleWheel, 1, 0, booked: () =>
    {
        TakeDraw();
        var day = Data.m_SevenData.data?.wDayID;
        AskAside<CMD_GP_QueryUserGoldResult>(AskForDay, _ =>
        {
            // If a new day has begun, this was already one of its draws.
            if (Data.m_SevenData.data?.wDayID != day) TakeDraw();
        });
    });

    public void VLGetResult(CMD_GP_ActivityResult data)
    {
        var page = PageOf(Activities.NobleWheel)!;
        ShowDraws(page);
        VLStartAction(data.wRecordIndex[0], page);
    }

    /// <summary>Turns the wheel four times, and then to the winning sector.</summary>
    public void VLStartAction(int endIndex, SceneObject VL)
    {
        var (wheel, icon) = (VL.Find("Empty_AVl_bg")!, VL.Find("Empty_AVL_Icon")!);
        icon.Active = false;
        Tween.KillTarget(wheel);
        wheel.TweenSpin((endIndex * DegreesASector) + 1440, 4).Ease(Ease.InOutQuart).OnComplete(() =>
        {
            icon.Active = true;
            Finish();
        });
    }

    private static void TakeDraw() => Me.cbVipLotteryTimes = (ushort)Math.Max(0, Me.cbVipLotteryTimes - 1);

    private static void ShowDraws(SceneObject page) => Write(page, "Empty_AVL_My", $"{Me.cbVipLotteryTimes}");

    public void VLGoHallVip() => Leave(HallButtonClick.Vip);
}
