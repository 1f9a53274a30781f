using System.Numerics;

namespace Client.Tables.Fish3D;

// Cannons, wings and goods of the 3D game.
public static partial class Define
{
    public static readonly int[] ShopItemPrice = Tables.Define.ShopItemPrice;
    public static readonly int[] ShopItemPrice_3 = Tables.Define.ShopItemPrice_3;
    public static readonly int[] RedPacketMoney = Tables.Define.RedPacketMoney;
    public static readonly int[] REDPACKET_SEND_MAX = Tables.Define.REDPACKET_SEND_MAX;
    public static readonly Vector4[] _BulletColor = Tables.Define._BulletColor;

    public static readonly OrderedDictionary<long, int> SpecialGunValue = Tables.Define.SpecialGunValue;

    /// <summary>Bits of the special cannons by id; 0 for VIP cannons.</summary>
    public static readonly Dictionary<int, long> SpecialGeti64GunType = new(
        Enumerable.Range(1000, 15).Select(id => KeyValuePair.Create(id, 0L))
            .Concat(SpecialGunValue.Select(gun => KeyValuePair.Create(gun.Value, gun.Key))));

    /// <summary>Cannon ids that the account reports for each VIP level. They are those of the 2D game.</summary>
    public static readonly Dictionary<int, int> CannonSkinForVIPLevel = Tables.Define.CannonSkinForVIPLevel;

    /// <summary>VIP level of each VIP cannon of the 3D game.</summary>
    public static readonly Dictionary<int, int> CannonVIPLevelForSkin = Enumerable.Range(0, 15).ToDictionary(level => 1000 + level);

    public static readonly Dictionary<int, string> WangSkeldaFileName = Tables.Define.WangSkeldaFileName;
    public static readonly OrderedDictionary<long, int> WingValue = Tables.Define.WingValue;
    public static readonly Dictionary<long, int> WingKey = Tables.Define.WingKey;
    public static readonly Dictionary<int, string> WingIdName = Tables.Define.WingIdName;
    public static readonly Dictionary<int, string> WingIdleAnimName = Tables.Define.WingIdleAnimName;
    public static readonly Dictionary<int, string> WingEquipAnimName = Tables.Define.WingEquipAnimName;
    public static readonly Dictionary<int, string> GloryRunesAddType = Tables.Define.GloryRunesAddType;
    public static readonly Dictionary<byte, int> NutPropertyId = Tables.Define.NutPropertyId;
    public static readonly Dictionary<byte, string> NutPropertyName = Tables.Define.NutPropertyName;

    public static readonly string[] PropertyName =
        [.. Tables.Define.PropertyName.Select(name => name == "超级鱼卡" ? "食人鱼卡" : name)];

    public static readonly int[] PropertyPrice = Tables.Define.PropertyPrice;
    public static readonly int[] PropertyLimited = Tables.Define.PropertyLimited;
    public static readonly int[] PropertyMinPayNumber = Tables.Define.PropertyMinPayNumber;

    /// <summary>The 3D cannon of a seat: the special one if its bit is known, otherwise that of the VIP level.</summary>
    public static int CannonId(long gunType, int vipLevel) =>
        SpecialGunValue.TryGetValue(gunType, out var special) ? special : 1000 + Math.Clamp(vipLevel, 0, Tables.Define.Max_VipLevel);
}
