using System.Numerics;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Fishing.Fish3D;

// Effects for great catches in the 3D room.
public sealed partial class EffectMananger
{
    private const string BigWin = "Big_Fish";
    private const string Pig = "Effect_Pig";
    private const string PlateWin = "Empty_TurnFishEffect";
    private const string SeatScore = "Seat_Score";
    private const string Blast = "Torpedo_Blast";
    private const double Hold = 3;
    private const double Falls = 0.8;

    /// <summary>Seconds from a catch until its effects have made room for the golden pig.</summary>
    internal const double CatchSeconds = Hold + 1.5;

    /// <summary>Seconds for which the golden pig is shown. Its gold is at the seat after that.</summary>
    internal const double PigSeconds = 0.25 + Hold + 0.4;

    /// <summary>Winnings from wheels that the player hasn't seen yet.</summary>
    private long _wheelWin;

    /// <summary>Kind of the golden pig: 1 for bronze, 2 for silver, 3 for gold.</summary>
    internal static int PigKind => FishDataMgrRedpackage.Instance.m_gameConfig?.cbPigType is (1 or 2) and var kind ? kind : 3;

    /// <summary>Shows a burst where the fish dies, then the fish in the middle of the screen, from where it flies to the seat.</summary>
    private void ShowBigWin(MsgEffectData msg)
    {
        // The super boss pays with every hit, so the sea has to stay visible.
        if (msg.m_fishKind == FishItem.SuperBoss)
        {
            ShowBoard(msg);
            return;
        }
        if (msg.m_score < 0) return;
        PlayTimed("YanHuaEffect", msg, 1);
        ShowWin(msg, msg.m_fishKind, NameOf(msg.m_fishKind));
    }

    private void ShowWin(MsgEffectData msg, int figure, string name)
    {
        // The band that announces a boss lies in the same place, and neither could be read.
        Close(Alarm);
        if (Open(BigWin, figure) is not { } panel) return;
        AnnounceAgain();
        Write(panel, "Text_Name", msg.m_chairId != GoldManager.OwnSeat && WinnerOf(msg) is { Length: > 0 } winner ? $"{winner}：{name}" : name);
        ShowItem(panel.Object, msg);
        if (msg.m_chairId == GoldManager.OwnSeat) SoundManager.Hush(MedalHush);
        if (panel.Object.FindBelow("Text_ScoreBoss")?.GetComponent<Text>() is { } score) ScoreRoll.Roll(score, msg.m_score);
        FlyToSeat(panel.Object, msg.m_chairId, () => Close(BigWin));
    }

    /// <summary>Shows which torpedo a fish has dropped, and how many.</summary>
    private void ShowItem(SceneObject panel, MsgEffectData msg)
    {
        if (panel.FindBelow("BoomGet") is not { } item) return;
        item.Active = msg is { m_boomId: >= 100 and <= 104, m_boomNum: > 0 };
        if (!item.Active) return;
        item.Find("Image_BoomGet")!.GetComponent<Image>()!.Sprite = GetEffectSPrite($"bom_{msg.m_boomId}");
        item.Find("Text_BoomGet")!.GetComponent<Text>()!.Value = $"x{msg.m_boomNum}";
    }

    private void FlyToSeat(SceneObject obj, int seat, Action whenThere)
    {
        var purse = GameFishRedPackage.GoldManager.Instance is { } coins ? coins.PurseOf(seat) : new Vector3(Tables.Define.PointCoinArray[seat], 0);
        obj.LocalScale = Vector3.Zero;
        new Sequence().Owner(obj)
            .Append(obj.TweenScale(GoldManager.SizeOf(seat), 0.25).Ease(Ease.OutBack))
            .Interval(Hold)
            .Append(obj.TweenScale(0.15f, 0.4))
            .Join(obj.TweenY(purse.Y, 0.4).Ease(Ease.InExpo))
            .Join(obj.TweenX(purse.X, 0.4).Ease(Ease.Linear))
            .OnComplete(whenThere);
    }

    /// <summary>Shows the winnings at the seat with rolling digits. The super boss has a board of its own.</summary>
    private void ShowScore(MsgEffectData msg)
    {
        if (msg.m_fishKind == FishItem.SuperBoss) return;
        OpenAtSeat(SeatScore, msg, Hold + 0.4, plate =>
        {
            ShowItem(plate, msg);
            plate.Find($"Image_Text{Host.Current.Random.Next(1, 3)}")!.Active = false; // Only one of the two praises is shown.
            if (plate.FindBelow("Text_Score")?.GetComponent<Text>() is { } score) ScoreRoll.Roll(score, msg.m_score);
        });
    }

    /// <summary>Shows the winnings from a hit on the super boss. The board depends on the length of the number.</summary>
    private void ShowBoard(MsgEffectData msg) => OpenAtSeat("Empty_ScoreSupperBoss", msg, 1.4, board =>
    {
        board.FindBelow("Image_long")!.Active = msg.m_score > 999;
        board.FindBelow("Image_short")!.Active = msg.m_score <= 999;
        board.FindBelow("Text")!.GetComponent<Text>()!.Value = msg.m_score.ToString();
    });

    private void OpenAtSeat(string template, MsgEffectData msg, double seconds, Action<SceneObject> fill)
    {
        if (msg.m_score < 0) return;
        var name = $"{template}{msg.m_chairId}";
        ResourceFactory.LoadRes(true, Effects3D, template + ".prefab", value =>
        {
            if (value is not [SceneObject found]) return;
            Close(name);
            var plate = found.Clone(Object);
            plate.Name = name;
            var seat = Tables.Define.PointArray[msg.m_chairId];
            Place(plate, new Vector3(seat.X, msg.m_chairId < 2 ? seat.Y - 110 : seat.Y + 130, 0));
            var panel = _open[name] = new Panel(plate, null, 0);
            fill(plate);
            CloseAfter(seconds, name, panel);
        });
    }

    /// <summary>Shows a torpedo that falls into the middle of the sea, and its winnings.</summary>
    private void ShowTorpedo(MsgEffectData msg)
    {
        if (Open(Blast, msg.m_boomId) is not { } panel) return;
        var isCash = SceneManager.Instance.m_waitAddRoom == GameServerKindID.FishCash;
        panel.Object.FindBelow("FX_hongbaoyulei")!.Active = isCash;
        panel.Object.FindBelow("fx-jinbiyulei")!.Active = !isCash;
        SoundManager.Play("fish_sound1/boomstart");
        Tween.After(Falls, () =>
        {
            ShakeCramer();
            ShowScore(msg);
            if (!isCash) ShowWin(msg, msg.m_boomId, BoomConfig.boomConfigs.GetValueOrDefault(msg.m_boomId)?.name ?? "");
        }, realTime: true, this);
        CloseAfter(Falls + 5, Blast, panel);
    }

    protected override int TimesOf(int first, int second) => (first + second) * 10;

    /// <summary>Shows the winnings from the wheel of a turntable fish, as soon as nothing covers the sea.</summary>
    public void ShowTurnFishWin(long score)
    {
        _wheelWin += score;
        if (_wheelWin < 1) return;
        if (IsCovered())
        {
            Tween.Kill(PlateWin);
            Tween.When(() => !IsCovered(), double.PositiveInfinity, () => ShowTurnFishWin(0), this, PlateWin);
            return;
        }
        var won = _wheelWin;
        _wheelWin = 0;
        Close(Alarm);
        if (Open(PlateWin, 0) is not { } panel) return;
        AnnounceAgain();
        Write(panel, "Text", won.ToString());
        CloseAfter(1.5, PlateWin, panel);

        bool IsCovered() => CoversRoom || Dialogs.IsAnyOpen || GlobalTip.Instance?.IsBoxOpen == true || MiniGameManager.Instance?.IsPlaying == true;
    }

    private static string WinnerOf(MsgEffectData msg) =>
        TextLayout.Escape(SeatManager.Instance?.m_listSeat[msg.m_chairId].m_SeatData.m_sPlayerName ?? "");

    /// <summary>Whether no dying god, no winnings from a turntable fish and no other pig need the place where the golden pig breaks open.</summary>
    internal bool HasRoomForPig => !CoversRoom && _wheelWin == 0 && !_open.ContainsKey(PlateWin) && !_open.ContainsKey(Pig);

    /// <summary>Shows how the golden pig breaks open.</summary>
    private void ShowPig(MsgEffectData msg)
    {
        Close(Alarm);
        if (Open(Pig, 0) is not { } panel) return;
        AnnounceAgain();
        for (var kind = 1; kind <= 3; kind++) panel.Object.Find($"Pig_{kind}")!.Active = kind == PigKind;
        Write(panel, "Text_Winner", WinnerOf(msg));
        var score = panel.Object.FindBelow("3dText")?.GetComponent<Text>();
        Tween.Value(0L, msg.m_score, 2, value => score?.Value = value.ToString()).Ease(Ease.InOutCubic).Owner(panel.Object);
        FlyToSeat(panel.Object, msg.m_chairId, () => Close(Pig));
    }
}
