using System.Numerics;
using Client.Boot;
using Client.Tables;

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
        HasTides = false,
        CallsGods = false,
        CallsFish = false,
        PaysCash = false,
        HasOnlineRewards = false,
        HasEnergy = true,
    };

    /// <summary>Of the room that is open.</summary>
    public static SeaRules Current => AppConst.Use3DFish ? Deep : Flat;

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

    // ---- what there is

    /// <summary>Formations of fish sweep through.</summary>
    public bool HasTides { get; private init; } = true;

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
