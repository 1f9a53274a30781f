/*
 * Runs the buttons of the waiting page. InitDialog reads the banker flag in the shared account
 * data and decides which of the two ways out is visible. Starting the match also destroys the
 * page, while the other buttons only send a request or copy the room number and leave it open.
 */
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFish;

/// <summary>Waiting page of a private table. The owner starts the match or closes the table, a guest can leave. For templates and scripts.</summary>
public sealed class WaitDialog : FishBase
{
    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    public void InitDialog()
    {
        // The two conditions exclude each other, so one button shows at a time: a flag of 1 shows
        // Button_dissolve, 0 shows Button_TuiChu.
        GetHolon("Button_dissolve")?.Active = Me.m_isBanker != 0;
        GetHolon("Button_TuiChu")?.Active = Me.m_isBanker == 0;
    }

    public void OnClickStartGame()
    {
        // Takes the blur off the fish camera before the page destroys itself below.
        Functions.CameraBlur(GameCamera.FishCamera, false);
        SendMsg(new MsgEffectData(OlderRoomMessages.ShowEffect, (int)EffectId.WaitStartEffect, -1, -1, -1, -1, -1, -1, -1, -1, -1));
        OlderRoomMessages.StartMatch.Send(Me.m_wChairID);
        Object.Destroy();
    }

    public void OnClickDissolve() => OlderRoomMessages.GiveUpTable.Send();

    public void OnClickTuiChu() => OlderRoomMessages.ToHall.Send();

    public void OnClickWxFriend()
    {
        Host.Current.Clipboard = $"澜帆捕鱼，房间号：{Me.m_roomCardId}【点击进入房间】";
        GlobalTip.Instance?.ShowFlyTips("复制成功");
    }

    public void Show() => SetActive(true);

    public void Hide() => SetActive(false);

    protected override void OnCreated() => AddBehaviour();

    protected override void OnFirstRun()
    {
        AddButtonListenser("Button_StartGame", OnClickStartGame);
        AddButtonListenser("Button_dissolve", OnClickDissolve);
        AddButtonListenser("Button_TuiChu", OnClickTuiChu);
        AddButtonListenser("Button_WxFriend", OnClickWxFriend);
    }
}
