using System.Numerics;
using Client.Boot;
using Client.Tables;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Differences between the 2D and the 3D sea that are plain values. Different behaviour has classes of its own in the folder fish3d.</summary>
public sealed record SeaRules
{
    private static readonly SeaRules Flat = new();

    private static readonly SeaRules Deep = new()
    {
        Screen = Tables.Fish3D.Define.Screen,
        TraceScale = 1.69014f,
        AnchorPart = 1,
        MarkSize = (800, 200),
        LastSmallFish = 19,
        BulletStep = 30,
        ThroughStep = 30,
        Cannons = Tables.Fish3D.ConnonConfig.configs,
        CannonId = Tables.Fish3D.Define.CannonId,
        VipCannons = Tables.Fish3D.Define.CannonVIPLevelForSkin,
        CannonSetting = "FortLevel3D",
        GunSetting = "GunType3D",
        RemembersCannon = true,
        SkillsFire = false,
        StakesAddBarrels = false,
        PiercingShotsHaveIds = false,
        ZeroAngle = 90,
        ShowsOthersAim = true,
        LocksStakes = true,
        CheapShots = 3,
        CheaperCannon = "由于您的金币不足,已为您切换到合适的炮太",
        UpgradeSound = "fish3d_sound1/sfx_upgradefort",
        CannonSound = "fish3d_sound1/sfx_changefort",
        DiamondSound = "fish3d_sound1/sfx_getdiamond",
        PurseSound = "fish3d_sound1/sfx_getcoin",
        HighestLevel = int.MaxValue,
        GoodsReach = 100,
        ShowsHeads = true,
        OffersFirstRecharge = true,
        OffersQuickRecharge = false,
        PoorBelowOneShot = true,
        Guides = "fish_prefab",
        HasTides = false,
        HasPiranhas = false,
        CallsGods = false,
        CallsFish = false,
        PaysCash = false,
        HasOnlineRewards = false,
        HasEnergy = true,
        Bosses = ["蛤蟆精", "云女", "海妖"],
    };

    /// <summary>The rules of the open room.</summary>
    public static SeaRules Current => AppConst.Use3DFish ? Deep : Flat;

    /// <summary>Converts an angle from the x axis to the one that the server uses.</summary>
    public float ToWire(float angle) => ZeroAngle == 0 ? angle : angle >= ZeroAngle + 180 ? angle - ZeroAngle - 360 : angle - ZeroAngle;

    /// <summary>Whether another player's shot has three bullets.</summary>
    public bool IsWide(CMD_S_UserFire fire) => StakesAddBarrels ? fire.bScatterloa : fire.wBulletCount == 3;

    /// <summary>Size of the sea, in the units of fish and bullets.</summary>
    public Vector2 Screen { get; private init; } = Define.Screen;

    /// <summary>Factor from the server's path coordinates to those of this sea.</summary>
    public float TraceScale { get; private init; } = 1;

    /// <summary>Part of a fish's length that must be on the screen for the fish to count as visible.</summary>
    public float AnchorPart { get; private init; } = 0.2f;

    /// <summary>Size of the target mark at the start and the end of its animation.</summary>
    public (float From, float To) MarkSize { get; private init; } = (550, 100);

    /// <summary>Up to this kind, each fish gets its own depth.</summary>
    public int LastSmallFish { get; private init; } = 21;

    /// <summary>Distance that a bullet flies per frame. <see cref="ThroughStep"/> is that of piercing bullets.</summary>
    public int BulletStep { get; private init; } = 20;

    public int ThroughStep { get; private init; } = 18;

    // ---- cannons

    public IReadOnlyDictionary<int, ConnonData> Cannons { get; private init; } = ConnonConfig.configs;

    /// <summary>Gets a cannon's id from its special bit, or from the VIP level if that is 0.</summary>
    public Func<long, int, int> CannonId { get; private init; } = Define.CannonId;

    /// <summary>The VIP level that each VIP cannon belongs to, by cannon id.</summary>
    public IReadOnlyDictionary<int, int> VipCannons { get; private init; } = Define.CannonVIPLevelForSkin;

    /// <summary>Prefix of the setting that stores a player's last cannon. <see cref="GunSetting"/> stores its special bit.</summary>
    public string CannonSetting { get; private init; } = "FortLevel";

    public string GunSetting { get; private init; } = "GunType2D";

    /// <summary>Whether players start with the cannon that they used last.</summary>
    public bool RemembersCannon { get; private init; }

    /// <summary>Whether lock and rage fire by themselves. Otherwise a lock only marks its fish.</summary>
    public bool SkillsFire { get; private init; } = true;

    /// <summary>Whether a higher stake adds barrels. Otherwise there is one, or three while scattering.</summary>
    public bool StakesAddBarrels { get; private init; } = true;

    /// <summary>Whether piercing shots are numbered, like others.</summary>
    public bool PiercingShotsHaveIds { get; private init; } = true;

    /// <summary>Direction of the server's zero angle, in degrees from the x axis.</summary>
    public float ZeroAngle { get; private init; }

    /// <summary>Whether other players' cannons also follow their fish and show an aim line.</summary>
    public bool ShowsOthersAim { get; private init; }

    /// <summary>Whether a cannon with a multiple that isn't unlocked can't fire.</summary>
    public bool LocksStakes { get; private init; }

    /// <summary>A player short of money is switched to the cheapest shot if the money is enough for this many.</summary>
    public int CheapShots { get; private init; } = 1;

    public string CheaperCannon { get; private init; } = "由于您的金币不足,已为您切换到合适的炮倍";

    public string UpgradeSound { get; private init; } = $"fish_sound1/{SFXResName.FishGame_Effect[24]}";

    /// <summary>Sound of changing the cannon.</summary>
    public string CannonSound { get; private init; } = $"fish_sound1/{SFXResName.FishGame_Effect[13]}";

    /// <summary>Sound of diamonds that burst out of a fish.</summary>
    public string DiamondSound { get; private init; } = $"fish_sound1/{SFXResName.FishGame_Effect[19]}";

    /// <summary>Sound of diamonds that arrive at the purse.</summary>
    public string PurseSound { get; private init; } = $"fish_sound1/{SFXResName.FishGame_Effect[10]}";

    /// <summary>The highest level that is offered to players whose cannon has outgrown theirs.</summary>
    public int HighestLevel { get; private init; } = 5000;

    // ---- seats and controls

    /// <summary>Whether each seat shows its player's picture, diamonds and red packets.</summary>
    public bool ShowsHeads { get; private init; }

    /// <summary>Whether players who have never paid see the first recharge instead of the shop.</summary>
    public bool OffersFirstRecharge { get; private init; }

    /// <summary>Whether players who leave without coins are offered some first.</summary>
    public bool OffersQuickRecharge { get; private init; } = true;

    /// <summary>Whether a player is broke when the cheapest shot costs too much. Otherwise the server's limit decides.</summary>
    public bool PoorBelowOneShot { get; private init; }

    /// <summary>Names of the bosses in announcements, from kind 34 on.</summary>
    public IReadOnlyList<string> Bosses { get; private init; } = ["章鱼", "聚宝龙龟", "鲲"];

    /// <summary>Bundle with the room's rules and its fish book.</summary>
    public string Guides { get; private init; } = "fish_redpackage_prefab";

    // ---- features

    /// <summary>Greatest distance between a caught fish and the torpedoes that it drops.</summary>
    public float GoodsReach { get; private init; } = 180;

    /// <summary>Whether formations of fish cross the sea.</summary>
    public bool HasTides { get; private init; } = true;

    /// <summary>Whether the horn calls bosses with piranhas that bite. Otherwise bosses come like other fish.</summary>
    public bool HasPiranhas { get; private init; } = true;

    /// <summary>Whether players can call gods of the sea (kinds from 76 on), which stay in one place and pay by two wheels.</summary>
    public bool CallsGods { get; private init; } = true;

    /// <summary>Whether players can call a fish.</summary>
    public bool CallsFish { get; private init; } = true;

    /// <summary>Whether shots earn red packets with cash.</summary>
    public bool PaysCash { get; private init; } = true;

    /// <summary>Whether players are rewarded for time spent at the table.</summary>
    public bool HasOnlineRewards { get; private init; } = true;

    /// <summary>Whether shots gather energy for draws and boxes. The server then sends money and boxes in another form.</summary>
    public bool HasEnergy { get; private init; }
}
