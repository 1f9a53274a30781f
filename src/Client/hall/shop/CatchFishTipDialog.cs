using Client.Framework;
using Client.Ui;

namespace Client.Hall;

/// <summary>Tells the player after a game how many points the catches have brought, and what they can be used for.</summary>
public sealed class CatchFishTipDialog() : HallPanel("Empty_FishCatchTip_Bg")
{
    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    /// <param name="index">The dialog to open: 0 for the exchange, 1 for the fishing contest.</param>
    public void SwitchPage(int index)
    {
        if (OnClickExit()) Dialogs.Open(index == 0 ? HallButtonClick.ExchangeAward : HallButtonClick.FishCompetition);
    }

    protected override void OnFirstRun()
    {
        Write("Empty_FCT_Text",
            $"本次捕鱼额外获得<color=yellow>{Util.NumberChageToWan(Me.HaveCatchFishScore)}</color>积分，积分可<color=yellow>兑换道具和导弹</color>，或者参加<color=yellow>捕鱼大赛赢奖品</color>哦！");
        Me.HaveCatchFishScore = 0;
    }
}
