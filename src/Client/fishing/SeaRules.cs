using System.Numerics;
using Client.Boot;
using Client.Tables;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>What differs between the two seas. What really looks different is a class of its own, in the 3D room's folder.</summary>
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

    /// <summary>Of the room that is open.</summary>
    public static SeaRules Current => AppConst.Use3DFish ? Deep : Flat;

    /// <summary>An angle from the x axis, as the server counts it.</summary>
    public float ToWire(float angle) => ZeroAngle == 0 ? angle : angle >= ZeroAngle + 180 ? angle - ZeroAngle - 360 : angle - ZeroAngle;

    /// <summary>Whether somebody else's shot has three bullets.</summary>
    public bool IsWide(CMD_S_UserFire fire) => StakesAddBarrels ? fire.bScatterloa : fire.wBulletCount == 3;

    /// <summary>The size of the sea in the steps in which fish and bullets count.</summary>
    public Vector2 Screen { get; private init; } = Define.Screen;

    /// <summary>What a step of the server's traces is here.</summary>
    public float TraceScale { get; private init; } = 1;

    /// <summary>How much of a fish's length counts as being on the screen.</summary>
    public float AnchorPart { get; private init; } = 0.2f;

    /// <summary>The mark closes round a fish that somebody aims at.</summary>
    public (float From, float To) MarkSize { get; private init; } = (550, 100);

    /// <summary>Up to this kind, each fish gets a depth of its own.</summary>
    public int LastSmallFish { get; private init; } = 21;

    /// <summary>How far a bullet flies in a frame, and one that flies through everything.</summary>
    public int BulletStep { get; private init; } = 20;

    public int ThroughStep { get; private init; } = 18;

    // ---- cannons

    public IReadOnlyDictionary<int, ConnonData> Cannons { get; private init; } = ConnonConfig.configs;

    /// <summary>From a special cannon's bit, or else a VIP level.</summary>
    public Func<long, int, int> CannonId { get; private init; } = Define.CannonId;

    /// <summary>The levels with which the VIP cannons come.</summary>
    public IReadOnlyDictionary<int, int> VipCannons { get; private init; } = Define.CannonVIPLevelForSkin;

    /// <summary>Under these names and the player's number the device keeps his last cannon and its bit.</summary>
    public string CannonSetting { get; private init; } = "FortLevel";

    public string GunSetting { get; private init; } = "GunType2D";

    /// <summary>The player goes on with the cannon that he used last.</summary>
    public bool RemembersCannon { get; private init; }

    /// <summary>Lock and rage shoot without a touch, and rage aims as well. Elsewhere, a lock only marks its fish.</summary>
    public bool SkillsFire { get; private init; } = true;

    /// <summary>A higher stake brings more barrels. Elsewhere there is one, and three with a skill.</summary>
    public bool StakesAddBarrels { get; private init; } = true;

    /// <summary>Shots that go through everything are numbered, too.</summary>
    public bool PiercingShotsHaveIds { get; private init; } = true;

    /// <summary>Where the angles of the wire begin, in degrees from the x axis.</summary>
    public float ZeroAngle { get; private init; }

    /// <summary>Everybody's cannon follows the fish that it aims at, with a line towards it.</summary>
    public bool ShowsOthersAim { get; private init; }

    /// <summary>No cannon may stake more than is unlocked.</summary>
    public bool LocksStakes { get; private init; }

    /// <summary>Who can still pay so many of the cheapest shots gets them, and is told so.</summary>
    public int CheapShots { get; private init; } = 1;

    public string CheaperCannon { get; private init; } = "由于您的金币不足,已为您切换到合适的炮倍";

    public string UpgradeSound { get; private init; } = $"fish_sound1/{SFXResName.FishGame_Effect[24]}";

    /// <summary>Another cannon is put on.</summary>
    public string CannonSound { get; private init; } = $"fish_sound1/{SFXResName.FishGame_Effect[13]}";

    /// <summary>Diamonds burst out of a fish.</summary>
    public string DiamondSound { get; private init; } = $"fish_sound1/{SFXResName.FishGame_Effect[19]}";

    /// <summary>They drop into the purse.</summary>
    public string PurseSound { get; private init; } = $"fish_sound1/{SFXResName.FishGame_Effect[10]}";

    /// <summary>The last level that is offered to who has outgrown his.</summary>
    public int HighestLevel { get; private init; } = 5000;

    // ---- seats and controls

    /// <summary>Each seat shows its player's head, his diamonds and his red packets.</summary>
    public bool ShowsHeads { get; private init; }

    /// <summary>Who has never paid is offered the first recharge in place of the shop.</summary>
    public bool OffersFirstRecharge { get; private init; }

    /// <summary>Who leaves without a coin is offered some first.</summary>
    public bool OffersQuickRecharge { get; private init; } = true;

    /// <summary>Who cannot pay the cheapest shot is out of money; elsewhere the table says so.</summary>
    public bool PoorBelowOneShot { get; private init; }

    /// <summary>What the news call the kinds from 34 on.</summary>
    public IReadOnlyList<string> Bosses { get; private init; } = ["章鱼", "聚宝龙龟", "鲲"];

    /// <summary>Where the room's rules and its book of fish lie.</summary>
    public string Guides { get; private init; } = "fish_redpackage_prefab";

    // ---- what there is

    /// <summary>So far from a caught fish its torpedoes lie.</summary>
    public float GoodsReach { get; private init; } = 180;

    /// <summary>Formations of fish sweep through.</summary>
    public bool HasTides { get; private init; } = true;

    /// <summary>A horn calls bosses with piranhas that bite; elsewhere they come as other fish do.</summary>
    public bool HasPiranhas { get; private init; } = true;

    /// <summary>Gods of the sea, the kinds from 76 on, come when a player calls them, stay where they are, and pay by two wheels.</summary>
    public bool CallsGods { get; private init; } = true;

    /// <summary>Players can call a fish.</summary>
    public bool CallsFish { get; private init; } = true;

    /// <summary>Shots earn cash in red packets.</summary>
    public bool PaysCash { get; private init; } = true;

    /// <summary>Players earn by staying.</summary>
    public bool HasOnlineRewards { get; private init; } = true;

    /// <summary>Shots gather energy for draws and boxes. What the server says of money and boxes has another form then.</summary>
    public bool HasEnergy { get; private init; }
}
