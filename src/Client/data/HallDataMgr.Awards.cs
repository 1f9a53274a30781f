using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;

namespace Client.Hall;

// Collects the parts of an award, adds them to the player's data, and keeps them for the award pop-up, which clears them.
public sealed partial class HallDataMgr
{
    /// <summary>Awarded amounts by goods ID.</summary>
    public Dictionary<int, decimal> AwardData { get; } = [];

    /// <summary>Awarded cannons, wings and runes by their ID.</summary>
    public Dictionary<int, AwardFragmentData> AwardEuqipData { get; } = [];

    public bool AllowFirstPay => m_accountData.m_FirstPay == 0 && m_shopData.m_bAllowFirstPay;

    /// <summary>Clears the last award. If its pop-up is still open, the next award is added to it instead.</summary>
    public void BeginAward()
    {
        if (GlobalTip.IsAwardOpen) return;
        AwardData.Clear();
        AwardEuqipData.Clear();
    }

    /// <summary>Adds goods to the purse or the bag; a negative count removes them. Only red packets can have fractions.</summary>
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
            // Moon cakes, flags and candy bombs are counted by their festivals. Their item numbers in the bag belong to ore.
            case 20 or 21 or 22:
                break;
            // Points of the rankings and of the hall of glory, which count them themselves.
            case >= 10_000 and <= 10_004:
                break;
            default:
                if (Count == 0) break;
                var item = Util.GoodIDToPropID(Goodid);
                m_bag[item] = m_bag.GetValueOrDefault(item) + whole;
                break;
        }
    }

    /// <summary>Adds an awarded cannon (1), wing (2) or rune (3), given by its bit. A complete cannon or wing belongs to the player at once.</summary>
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
