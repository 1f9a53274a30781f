using System.Numerics;

namespace Client.Tables;

public static partial class Define
{
    public static readonly Vector4[] _BulletColor =
    [
        new(0.6f, 0.8f, 0.25f, 1), new(0, 1, 0, 1), new(1, 0, 0, 1), new(0, 0, 1, 1),
        new(1, 0, 1, 1), new(1, 0.45f, 0.25f, 1), new(0.68f, 0.55f, 0.1f, 1), Vector4.One,
    ];

    public const int LEN_TCP_HEAD = 10;

    public const string ChanglBY1 = "";
    public const string ChanglBY2 = "";
    public const string ChanglBY3 = "";
    public const string ChanglBY4 = "";
    public const string ChanglDefault = "发现新版本，请重启APP更新！";

    /// <summary>Factor for online rewards by VIP level. Filled from the login server's member list.</summary>
    public static readonly Dictionary<int, float> VipMulti = [];

    public static readonly byte[] m_CardListData =
        [0x01, 0x02, 0x03, 0x04, 0x05, 0x06, 0x11, 0x12, 0x13, 0x14, 0x15, 0x16, 0x21, 0x22, 0x23, 0x24, 0x25, 0x26];

    public static readonly Dictionary<int, List<int>> dic_CardListData = new()
    {
        [0] = [1, 2, 3, 4, 5, 6],
        [1] = [11, 12, 13, 14, 15, 16],
        [2] = [21, 22, 23, 24, 25, 26],
    };

    /// <summary>Optional buttons of the hall, with the bit of the function mask that shows each.</summary>
    public static readonly OrderedDictionary<string, long> HallModelsId = new()
    {
        ["Button_HallRicePudding"] = 1 << 23,
        ["Button_HallRedPacket"] = 1 << 24,
        ["Button_HallRoseChange"] = 1 << 25,
        ["Button_HallMidAutumn"] = 1 << 26,
        ["Button_HallLuckBuning"] = 1 << 27,
        ["Button_HallSaints"] = 1 << 28,
        ["Button_HallInputGameData"] = 1 << 29,
    };

    /// <summary>Sets the online bonus of each VIP level, in percent, starting with level 0.</summary>
    public static void SetVipMulti(IEnumerable<int> onlineBonuses)
    {
        VipMulti.Clear();
        foreach (var (level, bonus) in onlineBonuses.Index())
            VipMulti[level] = bonus / 100f + 1;
    }
}
