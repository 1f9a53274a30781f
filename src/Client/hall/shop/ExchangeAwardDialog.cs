using Client.Framework;
using Client.Ui;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Prizes alone, with the news of who has won some. Its pages are always the same.</summary>
public sealed class ExchangeAwardDialog() : ExchangePanel("Empty_RT_Bg", "ExchangeAward")
{
    public override void ProcessEvent(MsgBase tmpMsg)
    {
        switch (tmpMsg)
        {
            case Msg<CMD_GP_ExchangeList> { value.nResutlID: 0 } page when page.value.cbTabID == curSelectIndex: ShowPage(page.value); break;
            case Msg<CMD_GP_ExchangeScoreResult> result: ExchangeCoinResult(result.value); break;
            case MsgString news: GetUIComponent<BrocastItem>("Empty_RT_Broadcast")?.StartRollMsg(news.item); break;
            case { msgId: 26029 }: ReciveModifySuccess(); break;
            case { msgId: 26121 }: UpdateUserInfo(); break;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        RegisterSelf(this, msgIds = [26068, 26029, 26117, 26013, 26121]);
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        AddTabs([(CardPage, "电子卡类"), (PropPage, "游戏道具"), (RecordPage, "我的兑换")], "ui_新商城");
        UpdateUserInfo();
        ShowTerms();
    }

    private void UpdateUserInfo() => SetText("Empty_RT_AwardNumber", $"{Me.m_RedPackage:0.00}");
}
