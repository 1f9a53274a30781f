using Client.Framework;
using Client.Tables;
using Engine;
using Protocol;

namespace Client.Hall;

// An award is put together here, added to what the player has, and shown by the award pop-up, which clears it.
public sealed partial class HallDataMgr
{
    /// <summary>Amounts by goods id.</summary>
    public Dictionary<int, decimal> AwardData { get; } = [];

    /// <summary>Cannons, wings and runes by their ids.</summary>
    public Dictionary<int, AwardFragmentData> AwardEuqipData { get; } = [];

    public bool AllowFirstPay => m_accountData.m_FirstPay == 0 && m_shopData.m_bAllowFirstPay;

    /// <summary>Forgets the last award; but what an open pop-up still tells is told together with the next.</summary>
    public void BeginAward()
    {
        if (Scene.Find("Empty_AwardTip") != null) return;
        AwardData.Clear();
        AwardEuqipData.Clear();
    }

    /// <summary>Adds goods to the wallet or the bag; a negative count takes them away. Only red packets have fractions.</summary>
    public void RefreshPropertyAndWealth(int Goodid, decimal Count)
    {
        var whole = (long)Count;
        switch (Goodid)
        {
            case <= 0:
                break;
            case Goods.Gold.ID:
                m_accountData.SetPurse(gold: m_accountData.m_UserScore + whole);
                break;
            case Goods.Diamond.ID:
                m_accountData.SetPurse(diamonds: m_accountData.m_Ingot + whole);
                break;
            case Goods.RedPacket.ID:
                m_accountData.SetPurse(redPackets: m_accountData.m_RedPackage + (double)Count);
                break;
            // Moon cakes, flags and candy bombs are counted by their festivals; in the bag, their numbers are those of ore.
            case 20 or 21 or 22:
                break;
            // Points of rankings and of the hall of glory, which keep them themselves.
            case >= 10_000 and <= 10_004:
                break;
            default:
                if (Count == 0) break;
                var item = Util.GoodIDToPropID(Goodid);
                m_bag[item] = m_bag.GetValueOrDefault(item) + whole;
                break;
        }
    }

    /// <summary>Notes an awarded cannon (1), wing (2) or rune (3) by its bit; a whole one is the player's from now on.</summary>
    public void RefreshCannonAndWing(byte EquipType, byte Fragment, long Equipid, int Count)
    {
        var known = Define.EquipmentOf(EquipType, Equipid);
        if (known == 0)
        {
            Log.Error($"an unknown award of type {EquipType}: {Equipid}");
            return;
        }
        if (Fragment == 0 && EquipType == 1) m_accountData.i64CannonData |= Equipid;
        if (Fragment == 0 && EquipType == 2) m_accountData.i64WingData |= Equipid;
        AwardEuqipData[known] = new AwardFragmentData(Fragment == 1, Count);
    }
}
