using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Shows a catch: the coins, a burst at the fish, and the winnings as a number.</summary>
public sealed class GlodItemGroup : FishRedPackageBase
{
    private const string Pool = "GlodGroup";
    private const int MostKind = 22;
    private const float CoinSize = 84;

    /// <summary>Seconds until the medal has disappeared, after which the seat shows the winnings.</summary>
    private const double MedalSeconds = 3.7;

    private GoldManager _manager = null!;
    private int m_nChairId;
    private Vector3 m_vFishpoint;
    private Sprite[] m_lSpriteImage = [];

    private bool IsOwn => m_nChairId == GoldManager.OwnSeat;

    /// <summary>Winnings of other players are grey.</summary>
    private Material? Look => IsOwn ? null : Material.Grey;

    public void InitGroup(GoldManager manager, MsgDeadFishData dead, Sprite[] frames)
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
        Start(manager, dead.m_nChairId, new Vector3(dead.m_fPtX, dead.m_fPtY, 0), frames);
        Scatter([.. manager.DropOf(dead.m_fishKind)]);

        // Copies the values, because this pooled object may show another catch when the callback runs.
        var (seat, score, times, added) = (dead.m_nChairId, dead.m_nScore, dead.m_mult, dead.m_addScore);
        var hasMedal = manager.HasMedal(dead);
        Tween.After(hasMedal ? MedalSeconds : CoinFlight.Seconds, () =>
        {
            manager.SendMsg(new MsgTowInt64(RoomMessages.ShowWonCoins, seat, score));
            RoomMessages.ShowAddedCoins.Send(seat, times, added);
        }, realTime: false, manager);

        var joy = GoldManager.JoyOf(dead.m_fishKind);
        Burst(joy);
        ScoreText.SetActive(!hasMedal);
        if (!hasMedal) ShowScore(score, joy);
    }

    public void InitGroupBoom(GoldManager manager, MsgEffectData blast, Sprite[] frames)
    {
        Start(manager, blast.m_chairId, new Vector3(blast.m_pointX, blast.m_pointY, 0), frames);
        ScoreText.SetActive(false);
        Find("Pop_n")!.Active = false;
        Scatter(Define.TorpedoCoinDrop(blast.m_boomId));
    }

    private Text ScoreText => Find("Text_GlodScore")!.GetComponent<Text>()!;

    private void Start(GoldManager manager, int seat, Vector3 fish, Sprite[] frames)
    {
        (_manager, m_nChairId, m_vFishpoint, m_lSpriteImage) = (manager, seat, fish, frames);
        Tween.After(CoinFlight.Seconds, Recover, realTime: false, this);
    }

    private void Recover() => ObjectPool.GetSingleton().RecoverObj(Pool, Object);

    private void Scatter(Vector2[] offsets)
    {
        var random = Host.Current.Random;
        var purse = _manager.PurseOf(m_nChairId);
        for (var i = 0; i < offsets.Length; i++)
        {
            if (ObjectPool.GetSingleton().GetOut(CoinFlight.Pool) is not { } coin) return;
            coin.GetComponent<SpriteRenderer>()!.Material = Look;

            // Each coin spins at its own speed, or all would show their edge at the same time.
            var frames = coin.GetOrAddComponent<Flipbook>();
            (frames.Sprites, frames.Interval) = (m_lSpriteImage, 1 / (16 + (10 * random.NextSingle())));
            frames.Play(random.Next(Math.Max(1, m_lSpriteImage.Length)));
            coin.SetParent(Object.Parent, keepWorld: false);

            // Coins are drawn behind numbers.
            coin.SetAsFirstSibling();
            coin.GetOrAddComponent<CoinFlight>()
                .Begin(m_vFishpoint, offsets[i], purse, CoinSize * GoldManager.SizeOf(m_nChairId), (float)i / offsets.Length, ClinkOf(i));
        }
    }

    /// <summary>Sound of an arriving coin: every third of the player's own, each higher than the last, and only the first of other players.</summary>
    private (float Loudness, float Pitch) ClinkOf(int index) =>
        index == 0 || (IsOwn && index % 3 == 0) ? (GoldManager.LoudnessOf(m_nChairId), GoldManager.Semitones(index / 3)) : default;

    /// <summary>Shows a flash, a ring and bubbles where the fish was.</summary>
    private void Burst(Joy joy)
    {
        var pop = Find("Pop_n")!;
        pop.Active = false;
        pop.LocalPosition = m_vFishpoint;
        pop.LocalScale = new Vector3((joy == Joy.Small ? 1 : 1.4f) * GoldManager.SizeOf(m_nChairId));
        pop.GetOrAddComponent<CanvasGroup>().Alpha = IsOwn ? 1 : Motion.OthersCover;
        pop.Find("Sparks_n")!.Active = joy != Joy.Small;
        pop.Active = true;
    }

    /// <summary>Centre of a label next to a fish: on its right, or on its left near the screen's edge, and never behind buttons and seats.</summary>
    internal static Vector3 InView(Vector2 fish, float width)
    {
        const float side = 76, seats = 110;

        // A large window moves places apart, but labels keep their size.
        width /= Window.Stretch.X;
        var x = fish.X;
        var left = Math.Clamp(x + width > Define.Screen.X ? x - width : x, side, Math.Max(side, Define.Screen.X - side - width));
        return new Vector3(left + (width / 2), Math.Clamp(fish.Y, seats, Define.Screen.Y - seats - 46), 0);
    }

    private void ShowScore(long score, Joy joy)
    {
        var text = ScoreText;
        var label = text.Object;
        Tween.KillTarget(label);
        Tween.KillTarget(text);
        (text.Value, text.Color, text.Material) = ($"+{SeatItem.InCoins(score)}", Color.White, Look);
        var size = (joy == Joy.Small ? 1 : 1.3f) * GoldManager.SizeOf(m_nChairId);
        label.LocalPosition = InView(new Vector2(m_vFishpoint.X, m_vFishpoint.Y), text.PreferredWidth * size);
        label.Jump(size)
            .Insert(0.3, label.TweenY(label.LocalPosition.Y + 46, 0.9))
            .Insert(0.85, text.TweenFade(0, 0.35));
    }
}
