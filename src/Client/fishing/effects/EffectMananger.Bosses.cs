using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Announcements of bosses, and their rewards.
public partial class EffectMananger
{
    private const double BossSeconds = 5;

    /// <summary>Seconds until the announcement's band has shrunk to a plate.</summary>
    private const double BandSeconds = 1.6;
    private const int Boss = 1;
    private const int PiranhaBoss = 2;

    /// <summary>
    /// Height of the plate above the middle of the screen. In a boss scene, a boss may stand in the middle, so the plate is above his face. Other
    /// rooms have a collecting game and the news there, and the plate is below them.
    /// </summary>
    private static float PlateHeight => RoomType == 2 ? 214 : 76;

    private static int RoomType => FishDataMgrRedpackage.Instance.m_gameConfig?.nGameType ?? 1;

    /// <summary>Plays the alarm, or in a boss room the boss's own music.</summary>
    public void PlayBoosComeSound(int m_fishKind)
    {
        SoundManager.Hush(BandSeconds);
        if (RoomType != 2)
        {
            SoundManager.Play("fish_sound1/sfx_alarm");
            PlayGameMusic();
            return;
        }
        var sound = m_fishKind switch
        {
            36 or 37 or 39 => $"fishboss_sound1/fishbg_{m_fishKind}",
            77 or 78 => $"fish_item_prefab/bgm_{m_fishKind}",
            _ => null,
        };
        if (sound != null) SoundManager.PlayMusic(sound);
    }

    /// <summary>Prepares a sign at the seat that counts up the winnings from a great boss while it dies.</summary>
    public void ResetBossBossSpescialScoreTips(int fishID, int chair_id)
    {
        var tip = GetHolon("Empty_BossBossScoreTips")!;
        tip.Active = true;
        PutInSlot(tip, Display(chair_id), 1);
        tip.Find("bg")!.GetComponent<Image>()!.Sprite = GetEffectSPrite($"boss_img_{fishID}");

        // The sign appears with the first score.
        tip.Find("bg")!.Active = false;
    }

    public void BossBossSpescialScoreTips(long score, long allscore)
    {
        var tip = GetHolon("Empty_BossBossScoreTips")!;
        var text = tip.Find("bg/score")!.GetComponent<Text>()!;
        tip.Find("bg")!.Active = true;
        Tween.Kill(tip);
        Tween.Value(Math.Abs(allscore - score), allscore, 1, value => text.Value = value.ToString()).Id(tip).Owner(tip);
    }

    public void HideBossBossSpescialScoreTips(long fish_score, int chair_id)
    {
        var tip = GetHolon("Empty_BossBossScoreTips")!;
        var slot = tip.Parent;
        Place(tip, Vector3.Zero);
        tip.Active = false;
        CloseIfEmpty(slot);
        var middle = Define.Screen / 2;
        SendMsg(new MsgDeadFishData(RoomMessages.DropCoins, middle.X, middle.Y, Display(chair_id), fish_score, 0, 0, 39, false, true, 0, 0));
    }

    private void PlayBossEffect(MsgEffectData msg) => ShowBoss("Effect_BossComeBg.prefab", msg, KindOf(msg), WorthOf(msg), hasTitle: true);

    /// <summary>Announces a boss in a boss room, with a different background and without a title.</summary>
    private void PlayBossBossEffect(MsgEffectData msg) => ShowBoss("Effect_BoomBossComeBg.prefab", msg, KindOf(msg), msg.m_score.ToString(), hasTitle: false);

    /// <summary>The value of a boss as text. Bosses that players call have a lowest and a highest value.</summary>
    private static string WorthOf(MsgEffectData msg)
    {
        if (!FishManager.PirahaBoos.Contains(msg.m_fishKind) && msg.m_fishKind < 76) return msg.m_score.ToString();
        var most = (int)(FishDataMgrRedpackage.Instance.m_gameConfig?.dFishMaxMultiple.ElementAtOrDefault(msg.m_fishKind) ?? 0);
        return msg.m_score == most ? msg.m_score.ToString() : $"{msg.m_score}-{most}";
    }

    /// <summary>Whether the name of a boss can appear without covering a great award or catch of the player, or an opened red packet.</summary>
    protected virtual bool HasRoomForBoss => !ShowsPacket && !ShowsGreatAward && FishManager.Instance is not { PaysPlayer: true };

    /// <summary>Announces a boss on a band across the screen, which shrinks to a plate. The next boss replaces it.</summary>
    private void ShowBoss(string background, MsgEffectData msg, int kind, string worth, bool hasTitle)
    {
        if (!HasRoomForBoss)
        {
            AnnounceLater(kind, Again);
            return;
        }
        HideAnnouncements();
        Announced(kind, Again);
        var canvas = GetHolon("Boss_Canvas")!;
        _bossBack?.Destroy();
        ResourceFactory.LoadRes(true, Effects, background, value =>
        {
            if (value is not [SceneObject template, ..]) return;
            _bossBack = template.Clone(canvas);
            _bossBack.SetAsFirstSibling();
        });
        canvas.FindBelow("Boss_common")!.Active = msg.m_boomId == Boss;
        canvas.FindBelow("Boss_Image")!.Active = hasTitle;
        canvas.FindBelow("Boss_Come_Text")!.GetComponent<Text>()!.Value = worth;
        ShowFigure(canvas.FindBelow("Figure_n")!.GetComponent<Image>()!, kind);
        if (msg.m_boomId == PiranhaBoss) ShowPiranha(msg.m_score);
        canvas.Active = true;
        ButtonManager.Instance?.HideCountdowns();
        PlayBoosComeSound(msg.m_fishKind);

        Tween.Kill(canvas);
        canvas.AnchoredPosition = Vector2.Zero;
        canvas.TweenAnchoredY(PlateHeight, 0.35).Delay(BandSeconds).Id(canvas);
        Tween.After(BossSeconds, () => canvas.Active = false, realTime: true, this, canvas);

        void Again() => ShowBoss(background, msg, kind, worth, hasTitle);
    }

    /// <summary>Announces a boss as soon as there is room for his name. Of several who wait, it's the last one who isn't leaving by then.</summary>
    protected void AnnounceLater(int kind, Action announce)
    {
        _waiting.Add((kind, announce));
        Tween.Kill(_waiting);
        Tween.When(() => HasRoomForBoss, double.PositiveInfinity, () =>
        {
            _waiting.FindLast(static boss => FishManager.Instance?.Stays(boss.Kind) == true).Announce?.Invoke();
            _waiting.Clear();
        }, this, _waiting);
    }

    /// <summary>Kind of an announced boss. Some announcements leave it out, and mean the boss that has just appeared.</summary>
    private static int KindOf(MsgEffectData boss) => boss.m_fishKind > 0 ? boss.m_fishKind : FishManager.Instance?.LastBoss ?? 0;

    internal virtual void HideAnnouncements()
    {
        foreach (var name in new[] { "Boss_Canvas", "Boss_TipCanvas" }) GetHolon(name)?.Active = false;
    }

    /// <summary>Makes room for a great win of the player. A boss whose name nobody could read yet is announced again after it.</summary>
    internal void DelayAnnouncement()
    {
        HideAnnouncements();
        AnnounceAgain();
    }

    private SceneObject? _bossBack;

    /// <summary>Bosses whose names wait for room, in the order in which they came.</summary>
    private readonly List<(int Kind, Action Announce)> _waiting = [];

    /// <summary>Time of the last announcement of a boss, his kind, and the action that repeats it.</summary>
    private (double At, int Kind, Action Repeat)? _announcement;

    /// <summary>Whether the name of a boss lies across the screen.</summary>
    internal bool IsAnnouncing => _announcement is { At: var at } && Time.Real - at < BandSeconds;

    protected void Announced(int kind, Action repeat)
    {
        Tween.Kill(_waiting);
        _waiting.Clear();
        _announcement = (Time.Real, kind, repeat);
    }

    /// <summary>Repeats the announcement of a boss that a great win has hidden before anybody could read it.</summary>
    protected void AnnounceAgain()
    {
        if (IsAnnouncing && _announcement is var (_, kind, repeat)) AnnounceLater(kind, repeat);
        _announcement = null;
    }

    /// <summary>Picture of a boss: its own if there is one, otherwise its first animation frame.</summary>
    internal static Sprite? FigureOf(int kind) =>
        Bundles.Get(Room).FindSprite(RoomType == 2 ? $"boss{kind}_1" : $"fish{kind + 1}_1")
            ?? FishManager.Instance?.m_dicSpritesActive.GetValueOrDefault(kind)?.FirstOrDefault();

    private static void ShowFigure(Image image, int kind)
    {
        image.Sprite = FigureOf(kind);
        image.Enabled = image.Sprite != null;
    }

    private void ShowPiranha(long worth) => ResourceFactory.LoadRes(true, Effects, "Effect_Boss_Piranha.prefab", value =>
    {
        if (value is not [SceneObject template, ..] || _bossBack is not { } back) return;
        var piranha = template.Clone(back);
        piranha.FindBelow("Boss_Piranha_Text")!.GetComponent<Text>()!.Value = worth.ToString();
    });

    /// <summary>Shows the name of a special fish that has arrived.</summary>
    private void PlayBossTip(MsgEffectData msg)
    {
        // A boss announcement uses the same place and takes precedence.
        if (GetHolon("Boss_Canvas")!.Active) return;
        var canvas = GetHolon("Boss_TipCanvas")!;
        canvas.Active = true;
        var frames = GetUIComponent<FishManager>("Empty_FishManager")?.m_dicSpritesActive.GetValueOrDefault(msg.m_fishKind);
        var picture = GetUIComponent<SpriteRenderer>("Iamge_tip")!;
        picture.SetActive(frames is [_, ..]);
        picture.Sprite = frames?.FirstOrDefault();
        GetHolon("Iamge_tip_70")!.Active = frames is not [_, ..] && msg.m_fishKind == 69;
        GetUIComponent<SpriteRenderer>("name_tip")!.Sprite = GetEffectSPrite($"get_big_fish_name{msg.m_fishKind + 1}");
        GetUIComponent<Skeleton>("Boss_tip")!.Play("CCTSS", loop: true);
        Tween.Kill(canvas);
        Tween.After(3, () => canvas.Active = false, realTime: true, this, canvas);
    }

    /// <summary>Shows the torpedoes that a fish in a boss room drops.</summary>
    private void PlayEffectBossBossFishDead(SceneObject effect, MsgEffectData msg)
    {
        var figure = effect.GetBelow<Skeleton>()!;
        figure.Play("animation", whenComplete: () => figure.Play("animation2", loop: true));
        effect.FindBelow("Image")!.GetComponent<Image>()!.Sprite = ButtonManager.Instance?.GetButtonManagerSprite($"property{msg.m_boomId}");
        var text = effect.FindBelow("txt")!;
        text.Active = !IsTicket(msg.m_fishKind);
        if (text.Active)
        {
            Swing(text, $"x{msg.m_score}");
            SoundManager.Play($"fish_sound2/{SFXResName.FishSpecial[3]}");
        }
        Tween.After(3.5, () =>
        {
            Tween.KillTarget(text);
            ReturnFromSlot("BossBossFishDeadEffect", effect);
        }, realTime: true, effect);
    }

    private void PlayEffectBossBossFishDead22_70(MsgEffectData msg)
    {
        const string pool = "BossBossFishDeadEffect22_70";
        if (Take(pool, ModifyPos(msg.m_pointX, msg.m_pointY, 0)) is { } burst) PlayAndReturn(pool, burst, "animation");
    }
}
