using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Gives the player what a dialog has won for him: into his purse, or at the table where the dialog was opened.</summary>
internal static class Winnings
{
    private static HallDataMgr Data => HallDataMgr.Instance;

    /// <summary>Adds it to what he has, and opens the award pop-up over the dialog.</summary>
    public static void Give(IEnumerable<tagGoodsInfo> goods, bool atTable = false, params IEnumerable<tagEquipInfo> equipment)
    {
        var award = goods.Where(one => one.lPropertyCount > 0).ToArray();
        if (!atTable) Data.Receive(award.Select(one => ((int)one.dwPropertyID, (decimal)one.lPropertyCount)));
        else AtTable(award);
        foreach (var item in equipment) Data.RefreshCannonAndWing(item.cbEquipType, item.cbFragment, item.i64EquipValue, item.wFragmentCount);
        Show(atTable);
    }

    public static void Show(bool atTable = false)
    {
        if (atTable)
        {
            MsgCenter.Send(new HunkAssetRes(true, 19001, "hall_prefab", "Empty_AwardTip.prefab", 32169));
            return;
        }
        HallMessages.WalletChanged.Send();
        HallMessages.OpenDialog.Send((int)HallButtonClick.AwardTip);
    }

    /// <summary>The seat shows at once what it has won, where its coins are gold.</summary>
    private static void AtTable(tagGoodsInfo[] award)
    {
        Data.AwardData.Clear();
        Data.AwardEuqipData.Clear();
        foreach (var one in award)
        {
            if (FishDataMgrRedpackage.Instance.m_gameConfig is { nGameType: 1 }) DataManager.Instance?.RefreshPropertyInfo(one.dwPropertyID, one.lPropertyCount, false);
            Data.AwardData[one.dwPropertyID] = Data.AwardData.GetValueOrDefault(one.dwPropertyID) + one.lPropertyCount;
        }
    }
}
