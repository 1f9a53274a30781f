using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>The coins of one catch, and the number over the fish. It goes back to its pool when the last coin has landed.</summary>
public sealed class GlodItemGroup : FishRedPackageBase
{
    private const int MostKind = 22;

    private int m_nGlodItemCnt;
    private int m_nChairId;
    private Vector3 m_vFishpoint;
    private Sprite[] m_lSpriteImage = [];

    /// <summary>What others win is grey.</summary>
    private Material? Look => m_nChairId == HallDataMgr.Instance.GetDisplayChairID(HallDataMgr.Instance.m_accountData.m_wChairID) ? null : Material.Grey;

    public void InitGroup(MsgDeadFishData dead, Sprite[] frames)
    {
        if (dead.m_fishKind < 0)
        {
            var text = $"金币数量和鱼对不上号！请确认{dead.m_fishKind}";
            Log.Error(text);
            GlobalTip.Instance?.AddTestMsg(text);
            GlobalTip.Instance?.PauseAddMsg();
            Recover();
            return;
        }
        if (dead.m_fishKind > MostKind) Log.Info($"超索引：Id:{dead.m_fishKind}");
        Start(dead.m_nChairId, new Vector3(dead.m_fPtX, dead.m_fPtY, 0), frames);
        Scatter([.. GoldManager.Instance!.DropOf(dead.m_fishKind)], isBlast: false);

        // The group may serve another catch by then: what this one brought is kept here.
        var (manager, seat, score, times, added) = (GoldManager.Instance!, dead.m_nChairId, dead.m_nScore, dead.m_mult, dead.m_addScore);
        Tween.After(2.1, () =>
        {
            manager.SendMsg(new MsgTowInt64(32117, seat, score));
            manager.SendMsg(new Msg<int, ushort, long>(32118, seat, times, added));
        }, realTime: false, manager);
        ShowScore(score);
    }

    public void InitGroupBoom(MsgEffectData blast, Sprite[] frames)
    {
        Start(blast.m_chairId, new Vector3(blast.m_pointX, blast.m_pointY, 0), frames);
        ScoreText.SetActive(false);
        Scatter(Define.TorpedoCoinDrop(blast.m_boomId), isBlast: true);
    }

    private Text ScoreText => Find("Text_GlodScore")!.GetComponent<Text>()!;

    private void Start(int seat, Vector3 fish, Sprite[] frames) => (m_nChairId, m_vFishpoint, m_lSpriteImage) = (seat, fish, frames);

    private void Recover() => ObjectPool.GetSingleton().RecoverObj("GlodGroup", Object);

    private void Scatter(Vector2[] offsets, bool isBlast)
    {
        m_nGlodItemCnt = offsets.Length;
        if (m_nGlodItemCnt == 0) Recover();
        for (var i = 0; i < m_nGlodItemCnt; i++) CreateGlodItem(i, new Vector3(offsets[i], 0), isBlast);
    }

    private void CreateGlodItem(int index, Vector3 offset, bool isBlast)
    {
        var isLast = index == m_nGlodItemCnt - 1;
        if (ObjectPool.GetSingleton().GetOut("GlodItem") is not { } coin)
        {
            if (isLast) Recover();
            return;
        }
        coin.GetComponent<SpriteRenderer>()!.Material = Look;
        var frames = coin.GetOrAddComponent<Flipbook>();
        (frames.Sprites, frames.Interval) = (m_lSpriteImage, 1 / 48f);
        frames.Play();
        coin.SetParent(Object.Parent, keepWorld: false);
        coin.SetAsLastSibling();
        coin.LocalScale = Vector3.Zero;

        var seat = Define.PointCoinArray[m_nChairId];
        Jump(coin, offset, isBlast)
            .Interval(0.2 + (Host.Current.Random.NextDouble() * 0.2))
            .Append(coin.TweenY(seat.Y, 0.6).Ease(Ease.InExpo))
            .Join(coin.TweenX(seat.X, 0.6).Ease(Ease.Linear))
            .Join(coin.TweenScale(50, 0.6))
            .OnComplete(() =>
            {
                ObjectPool.GetSingleton().RecoverObj("GlodItem", coin);
                if (isLast) Recover();
            });
    }

    /// <summary>Coins of a catch hop where they lie; those of a blast fly apart.</summary>
    private Sequence Jump(SceneObject coin, Vector3 offset, bool isBlast)
    {
        coin.LocalPosition = isBlast ? m_vFishpoint : m_vFishpoint + offset;
        if (isBlast) return new Sequence().Append(coin.TweenJump(m_vFishpoint + offset, 100, 1, 0.5)).Join(coin.TweenScale(100, 0.5));
        var ground = coin.LocalPosition - new Vector3(0, 10, 0);
        return new Sequence()
            .Append(coin.TweenJump(ground, 100, 1, 0.8))
            .Append(coin.TweenJump(ground, 60, 1, 0.4))
            .Insert(0, coin.TweenScale(100, 1.2));
    }

    private void ShowScore(long score)
    {
        var text = ScoreText;
        var label = text.Object;
        label.Active = true;
        label.SetAsLastSibling();
        (text.Value, text.Color, text.Material) = ($"+{score}", Color.White, Look);
        var x = m_vFishpoint.X;
        label.LocalPosition = m_vFishpoint with { X = x + text.PreferredWidth > Define.Screen.X ? x - text.PreferredWidth : x };
        label.LocalScale = new Vector3(0.8f);
        new Sequence()
            .Interval(0.5)
            .Append(label.TweenScale(1.2f, 0.2))
            .Append(label.TweenScale(0, 0.4))
            .Join(text.TweenFade(0, 0.4));
    }
}
