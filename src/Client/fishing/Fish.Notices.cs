using Client.Boot;
using Client.Framework;
using Engine;
using static Protocol.CMD_GC_USER;

namespace Client.Fishing.GameFishRedPackage;

// What reaches the player in the room from outside: goods he has paid for.
public partial class Fish
{
    private void OnShopChatResult(CMD_GC_UserDomePayResult result)
    {
        // A lucky bag is for the game beside the fishing: the table knows from now on which one the player owns.
        if (result.nItemCount > 0 && FishDataMgrRedpackage.Instance.m_gameConfig is { cbSmallGameType: > 0 and var game } room && game <= result.cbLuckyBagType.Length)
            (room.cbLuckyBagType, room.szLuckBagTime) = (result.cbLuckyBagType[game - 1], result.szLuckBagTime[game - 1]);
        if (!Object.ActiveInHierarchy || (result.GoodsInfo.Length == 0 && result.wEquipCount == 0)) return;
        Data.AwardData.Clear();
        Data.AwardEuqipData.Clear();
        foreach (var goods in result.GoodsInfo)
        {
            if (goods.dwPropertyID is 1 or 2 or 3) Data.RefreshPropertyAndWealth(goods.dwPropertyID, goods.lPropertyCount);
            Data.AwardData[goods.dwPropertyID] = goods.lPropertyCount;
            DataManager.Instance?.RefreshPropertyInfo(goods.dwPropertyID, goods.lPropertyCount, false);
        }
        foreach (var equip in result.EquipInfo.Take(result.wEquipCount)) Data.RefreshCannonAndWing(equip.cbEquipType, equip.cbFragment, equip.i64EquipValue, equip.wFragmentCount);
        LogToFile.Log("收到聊天服务器充值消息！");
        SendMsg(new HunkAssetRes(true, 19001, "hall_prefab", "Empty_AwardTip.prefab", 32169));
    }
}
