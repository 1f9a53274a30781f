using System.Numerics;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>What one fish is, as the server announced it.</summary>
public sealed class FishItemData
{
    /// <summary>Speeds of the tables count 500 to a whole curve a second.</summary>
    private const float WholeCurve = 500;

    public int m_nFishId { get; set; }

    public int m_nFishKind { get; set; }

    /// <summary>The kind that a special fish carries.</summary>
    public int m_nOtherFishKindId { get; set; }

    /// <summary>Seconds since it set out on its present curve; below 0 it waits at the curve's start.</summary>
    public float m_fDelayTime { get; set; }

    /// <summary>The part of its curve that it swims in a second.</summary>
    public float m_fSpeedScale { get; set; }

    /// <summary>It swims this far beside its curve.</summary>
    public Vector2 m_offSet { get; set; }

    /// <summary>Where bullets hit it.</summary>
    public OBBRect m_ObbRect { get; } = new();

    public int obbwidth { get; set; }

    public int obbheight { get; set; }

    /// <summary>It looks like a template of its own, "FishItem" and the kind.</summary>
    public bool m_isSpecial { get; set; }

    /// <summary>A small piranha, which somebody else moves.</summary>
    public bool m_PiranhaBoss { get; set; }

    /// <summary>A boss that a player called.</summary>
    public bool m_CallBoss { get; private set; }

    /// <summary>The boss of the boss scene.</summary>
    public bool boss_bossFish { get; set; }

    /// <summary>It swims in a tide, in this ring of it.</summary>
    public bool m_Formation { get; set; }

    public byte m_ForChildId { get; set; }

    /// <summary>What a swelling fish is worth.</summary>
    public int nBaseMul { get; set; }

    /// <param name="delay">Milliseconds that it has swum already.</param>
    public void initFishData(int fishId, int kind, float speed, int delay, bool bSmallPiranha = false)
    {
        m_nFishId = fishId;
        m_nFishKind = kind;
        m_fSpeedScale = speed / WholeCurve;
        m_fDelayTime = (delay / 1000f) + Time.RealDelta;
        m_CallBoss = Define.IsCalledBoss(kind, bSmallPiranha);
        (obbwidth, obbheight) = Define.HitBox(kind, bSmallPiranha);
    }

    /// <param name="rotation">In radians.</param>
    public void UpdateObbRect(float x, float y, float rotation) => m_ObbRect.UpdateObbRect(x, y, obbwidth, obbheight, rotation);
}
