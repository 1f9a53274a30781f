using System.Numerics;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Data of one fish, as the server sent it.</summary>
public sealed class FishItemData
{
    /// <summary>A table speed of 500 means one whole curve per second.</summary>
    private const float WholeCurve = 500;

    public int m_nFishId { get; set; }

    public int m_nFishKind { get; set; }

    /// <summary>Kind of the fish that a special fish carries.</summary>
    public int m_nOtherFishKindId { get; set; }

    /// <summary>Seconds on the present curve; negative while the fish waits at its start.</summary>
    public float m_fDelayTime { get; set; }

    /// <summary>Part of the curve that the fish covers per second.</summary>
    public float m_fSpeedScale { get; set; }

    /// <summary>Distance of the fish from its curve.</summary>
    public Vector2 m_offSet { get; set; }

    /// <summary>The hit box.</summary>
    public OBBRect m_ObbRect { get; } = new();

    public int obbwidth { get; set; }

    public int obbheight { get; set; }

    /// <summary>Whether the fish has a template of its own, named "FishItem" and its kind.</summary>
    public bool m_isSpecial { get; set; }

    /// <summary>Whether this is a small piranha in front of a seat, which other code moves.</summary>
    public bool m_PiranhaBoss { get; set; }

    /// <summary>Whether a player called this boss.</summary>
    public bool m_CallBoss { get; private set; }

    /// <summary>Whether this is the main boss of a boss room.</summary>
    public bool boss_bossFish { get; set; }

    /// <summary>Whether the fish belongs to a tide. <see cref="m_ForChildId"/> is the number of its ring there.</summary>
    public bool m_Formation { get; set; }

    public byte m_ForChildId { get; set; }

    /// <summary>Value of a swelling fish. For one that was called, the server tells it only after the first hit.</summary>
    public int nBaseMul { get; set; } = FishItem.PZBaseScore;

    /// <param name="delay">Milliseconds since the fish started on its path.</param>
    public void initFishData(int fishId, int kind, float speed, int delay, bool bSmallPiranha = false)
    {
        m_nFishId = fishId;
        m_nFishKind = kind;
        m_fSpeedScale = speed / WholeCurve;
        m_fDelayTime = (delay / 1000f) + Time.RealDelta;
        m_CallBoss = Define.IsCalledBoss(kind, bSmallPiranha);
        (obbwidth, obbheight) = Define.HitBox(kind, bSmallPiranha);
    }

    /// <param name="rotation">Angle in radians.</param>
    public void UpdateObbRect(float x, float y, float rotation) => m_ObbRect.UpdateObbRect(x, y, obbwidth, obbheight, rotation);
}
