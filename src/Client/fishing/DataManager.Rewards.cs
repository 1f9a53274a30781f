/*
 * Books rewards into the player's own seat, the bag and the table's stores of flowers, boxes and
 * lucky stones. RefreshPropertyInfo sorts a reward by its id; flowers and boxes go through Add,
 * which holds them to a cap. The stores belong to FishManager, and without one nothing is added.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;

namespace Client.Fishing.GameFishRedPackage;

// Adds rewards of the room to the player's seat and bag.
public sealed partial class DataManager
{
    private const int FlowerCap = 20;
    /// <summary>
    /// Keys lie in place 4 of MyBox, behind the box kinds 1 to 3. BoxInfos counts from 0, so the
    /// limit of place 4 is at index 3.
    /// </summary>
    private const int Keys = 4;

    /// <summary>Applies a reward. Only red packets can have a fraction.</summary>
    public void RefreshPropertyInfo(int proID, decimal num, bool showTip)
    {
        LogToFile.Log($"//刷新玩家的道具及其他财富信息 proID ={proID},num ={num}");
        if (showTip) Award.Goods(proID, num).Show();
        // The pop-up doesn't depend on a seat, but the booking does, even for items of the bag.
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
        // Ids 2, 3 and those above 8 end here. Id 5, for example, goes on to show its amount and
        // report changed torpedoes.
        if (proID is not (1 or (>= 4 and <= 8))) return;
        seat.ShowGetCoinText((long)num);
        if (proID != 1) RoomMessages.TorpedoesChanged.Send();
    }

    /// <summary>Adds flowers; at most 20 of a kind are kept.</summary>
    public void RefreshMyFlowers(ushort flowerID, int num) => Add(Fish?.MyFlowers, flowerID, num, FlowerCap);

    /// <summary>Adds boxes and keys, up to the limits of the table.</summary>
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
        // A missing entry counts as 0. With a cap of 20, 18 plus 5 gives 20; a negative count
        // takes away, as Trade does with used flowers.
        if (store != null) store[id] = Math.Min(cap, store.GetValueOrDefault(id) + count);
    }
}
