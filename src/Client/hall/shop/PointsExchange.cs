using Client.Framework;
using Client.Tables;
using Client.Ui;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>What an exchange of catch points changes. The server tells how much there is now; the player is shown how much is new.</summary>
internal static class PointsExchange
{
    /// <summary>Whether there is something to show; nothing when it was refused, which the player is told.</summary>
    public static bool? Take(CMD_GP_CatchFishChangeReuslt result)
    {
        if (result.lResultCode != 0)
        {
            GlobalTip.Instance?.ShowFlyTips(result.szDescribeString);
            return null;
        }
        var data = HallDataMgr.Instance;
        data.m_accountData.m_UserScore = result.lScore;
        var gain = result.wGoodID == (int)GoodsId.Diamond
            ? result.lIngot - data.m_accountData.m_Ingot
            : result.nPropCount - data.m_bag.GetValueOrDefault(Util.GoodIDToPropID(result.wGoodID));
        if (result.wGoodID < (int)GoodsId.Diamond || gain <= 0) return false;
        data.Receive((result.wGoodID, gain));
        return true;
    }
}
