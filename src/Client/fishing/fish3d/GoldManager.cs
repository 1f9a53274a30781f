/*
 * Chooses by fish kind, score and boom number which coins, medal, effects and sound a catch gets,
 * by overriding hooks of the 2D room's coin manager.
 */
using System.Numerics;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Define = Client.Tables.Fish3D.Define;

namespace Client.Fishing.Fish3D;

/// <summary>Coins of the 3D room, with further effects for great catches.</summary>
public sealed class GoldManager : GameFishRedPackage.GoldManager
{
    private const int FirstBurst = 7;
    private const int FirstScore = 10;
    private const int FirstBig = 20;
    private const long GoodScore = 99_999;

    public override IReadOnlyList<Vector2> DropOf(int kind) => Define.CoinDrop(kind);

    internal override bool HasMedal(MsgDeadFishData dead) => dead.m_fishKind is >= FirstBig and not FishItem.SuperBoss;

    /// <summary>
    /// Kinds below 7 get no effect. Kind 8 gets only the burst, whatever its score. Kind 12 with
    /// 100,000 points gets burst and score image, but with 99,999 and no boom only the burst. From
    /// kind 20 on the burst is the big one.
    /// </summary>
    protected override EffectId[] EffectsOf(MsgDeadFishData dead)
    {
        if (dead.m_fishKind < FirstBurst) return [];
        var burst = dead.m_fishKind < FirstBig ? EffectId.BdBaoZhaEffect : EffectId.BigFishDeadEffect;
        return dead.m_fishKind >= FirstScore && (dead.m_nScore > GoodScore || dead.m_nBoomNum > 0) ? [burst, EffectId.ScoreImage] : [burst];
    }

    protected override void PlayCoins(MsgDeadFishData dead)
    {
        if (dead.m_fishKind == FishItem.SuperBoss) SoundManager.PlayAt(dead.m_fPtX, "fish3d_sound1/sfx_supperboss_dropcoin", LoudnessOf(dead.m_nChairId));
        else base.PlayCoins(dead);
    }
}
