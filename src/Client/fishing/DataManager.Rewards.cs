using Client.Boot;
using Client.Framework;
using Client.Hall;

namespace Client.Fishing.GameFishRedPackage;

// What a reward of the room adds to the own seat and to the bag.
public sealed partial class DataManager
{
    private const int FlowerCap = 20;
    private const int Keys = 4;

    /// <summary>Applies a reward. Only red packets are counted in parts.</summary>
    public void RefreshPropertyInfo(int proID, decimal num, bool showTip)
    {
        LogToFile.Log($"//刷新玩家的道具及其他财富信息 proID ={proID},num ={num}");
        if (showTip) Award.Goods(proID, num).Show();
        if (SeatManager.Instance?.GetMySelfSeat() is not { } seat) return;
        switch (proID)
        {
            case 1:
                seat.m_SeatData.m_nCoinNum += (long)num;
                break;
            case 2:
                seat.m_SeatData.m_nDiamond += (long)num;
                break;
            case 3:
                seat.m_SeatData.m_nRedPacketNum += (float)num;
                break;
            default:
                HallDataMgr.Instance.RefreshPropertyAndWealth(proID, num);
                ButtonManager.Instance?.PropertyReflesh();
                break;
        }
        seat.UpdateCannonInfor();
        if (proID is not (1 or (>= 4 and <= 8))) return;
        seat.ShowGetCoinText((long)num);
        if (proID != 1) RoomMessages.TorpedoesChanged.Send();
    }

    /// <summary>At most 20 flowers of a kind are held.</summary>
    public void RefreshMyFlowers(ushort flowerID, int num) => Add(Fish?.MyFlowers, flowerID, num, FlowerCap);

    /// <summary>Boxes, and the keys to them, up to what the table allows.</summary>
    public void RefreshMyBox(ushort boxID, int num, int keyCount)
    {
        if (FishDataMgrRedpackage.Instance.m_gameConfig is not { } config) return;
        if (boxID is > 0 and < Keys) Add(Fish?.MyBox, boxID, num, config.BoxInfos[boxID - 1].nMaxCount);
        if (keyCount != 0) Add(Fish?.MyBox, Keys, keyCount, config.BoxInfos[Keys - 1].nMaxCount);
    }

    public void RefreshMyLuckSton(byte stonData) => Fish?.MyLuckStons.Add(stonData);

    private static FishManager? Fish => FishManager.Instance;

    private static void Add(Dictionary<int, int>? store, int id, int count, int cap)
    {
        if (store != null) store[id] = Math.Min(cap, store.GetValueOrDefault(id) + count);
    }
}
