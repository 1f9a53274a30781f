/*
 * Runs the fight against the dragon, one attack at a time. OnFirstRun asks to enter, and
 * ReceiveEnter stores the answer in EnterData, on which nearly everything else depends. GoFight
 * sends an attack; ReceiveAttackResult turns the cards, the last card calls ShowLegion, and this
 * turns them back and ends in EndFight, which starts the next attack in automatic mode. IsPlaying
 * spans this whole chain and blocks a second attack or a change of stake. The server decides each
 * result, and the code here only shows it.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Client.Framework;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_GC_USER;

namespace Client.Hall;

/// <summary>
/// The battle in the dragon's palace. Each attack deals five warrior cards, and their combination, a legion, decides the prize. After enough
/// attacks, the treasure box of the stake can be opened.
/// </summary>
public sealed class DragonPlayingDialog() : ChatPanel("Hall_FightingDragonPalace_BG")
{
    /// <summary>
    /// Warriors are numbered from 1, with 12 ranks for each colour; Turn splits the number into
    /// both.
    /// </summary>
    private const int Cards = 5;
    private const int Ranks = 12;
    /// <summary>
    /// Legions from this number on, counted from 1 as the server does, also bring in the army
    /// animation.
    /// </summary>
    private const int LeastSpecialLegion = 8;
    private const int OneColorLadder = 9;
    private const string NotEnoughGold = "您的金币不足！无法继续战斗！";

    /// <summary>Names of the legions. The server counts them from 1.</summary>
    private static readonly string[] JuntuanName = ["普通军团", "二同星军团", "对称军团", "三同星军团", "天梯军团", "同色军团", "飞翼军团", "四同星军团", "同色天梯军团", "超神军团"];

    /// <summary>
    /// One colour for each group of 12 warriors, in the order of their numbers.
    /// </summary>
    private static readonly Color[] CardColors = [new(232, 56, 74), new(46, 134, 224), new(46, 168, 74), new(160, 74, 224)];

    /// <summary>
    /// Null until the server lets the player in. Later answers write new attack counts into it, so
    /// it holds the current state of the boxes, not just that at the entry.
    /// </summary>
    private CMD_CS_S_EnterPalaceDB? EnterData;
    /// <summary>
    /// How often the player has had each legion. Index 0 belongs to the second legion, since the
    /// first isn't counted.
    /// </summary>
    private int[] _ownLegions = [];

    /// <summary>Texts that roll above the dragon, and start again at the end.</summary>
    private string[] _news = [];
    /// <summary>
    /// Whether EndFight starts another attack by itself.
    /// </summary>
    private bool IsAuto;
    /// <summary>
    /// True from the request of an attack until its cards have been turned back, or until it is
    /// refused.
    /// </summary>
    private bool IsPlaying;

    /// <summary>Gold won by the attack whose cards are being shown. The purse contains it already, but doesn't show it yet.</summary>
    private Award _prize = Award.Nothing();

    /// <summary>Index of the chosen stake, from 0.</summary>
    private int opindex;

    /// <summary>Whether the server has let the player in, so that fights can be shown.</summary>
    public bool ShowsFights => EnterData != null;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    /// <summary>
    /// Reads EnterData without a check, so it may be used only after the player has been let in.
    /// </summary>
    private int[] Stakes => EnterData!.nAttackValue;

    /// <summary>Back of the cards, which depends on the chosen stake.</summary>
    private Sprite? CardBack => Bundles.Sprite($"龙宫乱斗/card_{opindex}");

    /// <summary>
    /// Checks the gold here so that a hopeless attack isn't even sent. In automatic mode, AutoSet
    /// then switches the mode off, as IsAuto is still true at that point.
    /// </summary>
    public void GoFight()
    {
        if (!HasEntered()) return;
        if (IsPlaying) DragonShowTip("正在战斗中,请等待结束");
        else if (Me.m_UserScore < Stakes[opindex])
        {
            DragonShowTip(NotEnoughGold);
            if (IsAuto) AutoSet();
        }
        else
        {
            // Set before the answer comes, so that a second click in the meantime is turned away.
            IsPlaying = true;
            SoundManager.Play("龙宫乱斗/hei");
            if (GetHolon("Hall_FITDP_Ani_NeZha")?.GetComponent<Skeleton>() is { } fight)
                fight.Play("Hal_FITDP_DaJi", whenComplete: () => fight.Play("Hal_FITDP_DaiJi", loop: true));
            Tween.After(0.35, () => SoundManager.Play("龙宫乱斗/kan"), realTime: false, this);
            // The player can stop automatic attacks at any time.
            Ask(new CMD_CS_C_ChangeAttackPalaceDB { nEnterValue = opindex + 1 }, StopAttacking, leavesInput: true);
        }
    }

    /// <summary>
    /// Switching on starts an attack at once, unless one is running; then EndFight goes on with the
    /// next. If the gold is too low, GoFight calls back here and the mode is off again, which also
    /// ends the mutual calls.
    /// </summary>
    public void AutoSet()
    {
        if (!HasEntered()) return;
        IsAuto = !IsAuto;
        GetHolon("Hall_FITDP_BtnAutomaticClose")?.Active = IsAuto;
        if (IsAuto && !IsPlaying) GoFight();
    }

    /// <param name="step">Step to another stake: 1 or -1. After the last stake follows the first one.</param>
    public void OperateMath(int step)
    {
        if (!HasEntered()) return;
        // Adding the length keeps the result from going below 0. With five stakes, a step of -1
        // from index 0 gives (0 - 1 + 5) % 5 = 4. Only this one stake is checked against the gold;
        // a stake that is too high isn't skipped.
        var next = (opindex + step + Stakes.Length) % Stakes.Length;
        if (IsPlaying) DragonShowTip("战斗结束后继续操作！");
        else if (Me.m_UserScore < Stakes[next]) DragonShowTip(NotEnoughGold);
        else
        {
            opindex = next;
            // Comes after opindex is set, because CardBack depends on it.
            for (var i = 1; i <= Cards; i++) SetPicture($"Hall_FITDP_Card{i}", CardBack);
            Refresh();
        }
    }

    public void BoxOnClick()
    {
        if (!HasEntered()) return;
        // The condition belongs to the chosen stake. The server counts stakes from 1, hence
        // opindex + 1.
        if (EnterData.nLastAttackTimes[opindex] < EnterData.nTreasureBoxCondition[opindex]) DragonShowTip("您还没有达到领取条件！");
        else Ask(new CMD_CS_C_OpenTreasureBoxPalaceDB { nEnterValue = opindex + 1 });
    }

    public void ShowServerRecord()
    {
        OpenPart("Hall_FITDP_FullServiceKill", true);
        HallRequests.AskPalaceRecords.Send();
    }

    public void MyKillRecord()
    {
        // The first legion is nothing special and isn't counted.
        for (var i = 1; i < JuntuanName.Length; i++)
        {
            Write($"MyLegion{i}", JuntuanName[i]);
            // Shows 0 while no records have arrived, or if the server's list is shorter.
            Write($"MyKill{i}", $"{_ownLegions.ElementAtOrDefault(i - 1)}");
        }
        OpenPart("Hall_FITDP_MyKill", true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.PalaceEntered, ReceiveEnter);
        On(HallMessages.PalaceAttacked, ReceiveAttackResult);
        On(HallMessages.PalaceBoxOpened, ReceiveOpenBoxResult);
        On(HallMessages.PalaceRecords, ReceiveRecord);
        SoundManager.PlayMusic("hall_sound1/DragonBg");
    }

    protected override void OnFirstRun()
    {
        BindPart("Hall_FITDP_BtnRule", "Hall_FITDP_Regulation", "Hall_FITDP_R_Close");
        Bind("Hall_FITDP_FSK_Close", () => OpenPart("Hall_FITDP_FullServiceKill", false));
        Bind("Hall_FITDP_MK_Close", () => OpenPart("Hall_FITDP_MyKill", false));
        Bind("RuleShow_Exit", () => OpenPart("FITDP_RuleShow", false));
        AskForPage(new CMD_CS_C_EnterPalaceDB());
        Follow(ShowPurse);
    }

    protected override void OnFrame()
    {
        // New lines are added only when the strip is visible and has stopped rolling. Without news
        // nothing is asked for here, so an empty list doesn't lead to a request in each frame.
        if (_news.Length == 0 || GetHolon("Broadcast")?.GetComponent<BrocastItem>() is not { Object.ActiveInHierarchy: true, IsRolling: false } strip) return;
        foreach (var line in _news) strip.StartRollMsg(line);
        // There are new records by the time these have been shown.
        HallRequests.AskPalaceRecords.Send();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // OnCreated replaced the hall's music, so it has to be started again.
        Hall.Instance?.PlayBackgroundMusic();
    }

    /// <summary>Whether the server has let the player in. Shows a message if not.</summary>
    [MemberNotNullWhen(true, nameof(EnterData))]
    private bool HasEntered()
    {
        if (EnterData == null) GlobalTip.TellNoData();
        return EnterData != null;
    }

    /// <summary>
    /// With 10500 gold in the account and a hidden prize of 500, this writes 10000 until ShowLegion
    /// reveals the prize. Otherwise the purse would betray the result before the cards do.
    /// </summary>
    private void ShowPurse() => Write("Hall_FITDP_MyCoin", $"{Me.m_UserScore - _prize.Hidden(Goods.Gold.ID)}");

    /// <summary>Ends the attack, and stops automatic attacks.</summary>
    private void StopAttacking()
    {
        // Must be reset first, or later attacks would be refused as still running. AutoSet
        // toggles, so it may be called only while the mode is on.
        IsPlaying = false;
        if (IsAuto) AutoSet();
    }

    private void ReceiveEnter(CMD_CS_S_EnterPalaceDB enter)
    {
        HideRetry();
        if (enter.dwResult != 0)
        {
            GlobalTip.Instance?.ShowErrorTip(enter.szDescribeString);
            Object.Destroy();
            return;
        }
        // When the page is loaded again, the player's stake stays.
        var isNew = EnterData == null;
        EnterData = enter;
        // The server's 3 becomes index 2, and a 0 is raised to index 0. The clamp also catches a
        // kept index if a newly loaded list has fewer stakes.
        opindex = Math.Clamp(isNew ? enter.nEnterValue - 1 : opindex, 0, Stakes.Length - 1);
        // The rules open by themselves only at the first entry, not when the page is loaded again.
        if (isNew && enter.cbFirst == 1) ShowPart("FITDP_RuleShow", true);
        Write("Hall_FITDP_AwardPool", $"{enter.i64AwardStorage}");
        Refresh();
        HallRequests.AskPalaceRecords.Send();
    }

    /// <summary>Shows the chosen stake and its treasure box.</summary>
    private void Refresh()
    {
        SetPicture("Hall_FITDP_BoxPicture", Bundles.Sprite($"龙宫乱斗/box{opindex + 1}"));
        Write("Hall_FITDP_CO_Txt", $"{Stakes[opindex]}");
        var (done, needed) = (EnterData!.nLastAttackTimes[opindex], EnterData.nTreasureBoxCondition[opindex]);
        // Without a condition the bar is full, which also avoids a division by zero. 3 of 10
        // attacks fill 0.3 of it; 12 of 10 are written as 10/10.
        GetUIComponent<Image>("Hall_FITDP_BoxPregress")?.FillAmount = needed > 0 ? done / (float)needed : 1;
        Write("Hall_FITDP_BoxCount", $"{Math.Min(done, needed)}/{needed}");
        GetHolon("Hall_FITDP_BoxGlow")?.Active = done >= needed;
    }

    private void ReceiveAttackResult(CMD_CS_S_AttackPalaceDB attack)
    {
        if (EnterData == null) return;
        if (attack.dwResult != 0)
        {
            DragonShowTip(attack.szDescribeString);
            StopAttacking();
            return;
        }
        // The result comes as a message, not as a direct answer to GoFight, so the state is set
        // here too. It holds until EndFight.
        IsPlaying = true;
        Write("Hall_FITDP_AwardPool", $"{attack.i64AwardStorage}");
        // The dragon's health is a random number, just for show.
        Write("Hall_FITDP_HPTXT", $"HP:{Host.Current.Random.Next(1, 1_000)}k");
        // The prize has to be stored before the purse is written, or the gold that was just won
        // would show at once.
        Keep(_prize = Award.Goods(Goods.Gold.ID, attack.nAttackAwardScore));
        ShowPurse();
        // The count goes to the stake of this attack, numbered from 1. A number outside the list
        // is ignored.
        if (attack.nEnterValue > 0 && attack.nEnterValue <= Stakes.Length) EnterData.nLastAttackTimes[attack.nEnterValue - 1] = attack.nAttackTimes;
        Refresh();
        // The cards turn together, so only the last one carries the callback, and ShowLegion runs
        // once.
        for (var i = 0; i < Cards; i++) Turn(i, attack.cbCardData[i], i == Cards - 1 ? () => ShowLegion(attack) : null);
    }

    /// <summary>Lets a card jump and turn to a warrior, or to its back for 0.</summary>
    private void Turn(int index, int warrior, Action? whenDone)
    {
        var card = GetHolon($"Hall_FITDP_Card{index + 1}")!;
        // An interrupted turn could leave the card at an angle, so its running sequence, found by
        // the id set below, is ended and the angle reset.
        Tween.Kill(card);
        card.LocalAngles = default;
        new Sequence().Append(card.TweenJump(card.LocalPosition, 10, 3, 0.5)).Append(card.TweenTurn(new Vector3(0, 90, 0), 0.25)).Callback(() =>
        {
            // The picture changes at 90 degrees, when the card is seen edge-on and the swap can't
            // be noticed.
            card.GetComponent<Image>()!.Sprite = warrior > 0 ? Bundles.Sprite("card_front") : CardBack;
            var star = card.Find("Star")!;
            star.Active = warrior > 0;
            if (warrior == 0) return;
            // Warrior 30 has (30 - 1) / 12 = 2, the third colour, and 29 % 12 + 1 = 6 as its rank.
            star.GetComponent<Image>()!.Color = CardColors[(warrior - 1) / Ranks % CardColors.Length];
            Write(card, "Star/Rank", $"{((warrior - 1) % Ranks) + 1}");
        }).Append(card.TweenTurn(Vector3.Zero, 0.25)).Id(card).Owner(card).OnComplete(() => whenDone?.Invoke());
    }

    private void ShowLegion(CMD_CS_S_AttackPalaceDB attack)
    {
        var legion = attack.nAttackAwardIndex;
        // A number outside the list gives an empty text instead of an exception.
        Write("Hall_FITDP_WinText", JuntuanName.ElementAtOrDefault(legion - 1) ?? "");
        Write("coinNumber", attack.nAttackAwardScore > 0 ? $"+{attack.nAttackAwardScore}" : "");
        var pool = attack.i64AttackAwardStorage;
        // The score already includes the share from the pool. A score of 1200 with 200 from the
        // pool is shown as 1000 for the legion and 200 for the pool.
        Write("Juntuan_Txt1", pool > 0 ? $"军团 +{attack.nAttackAwardScore - pool}" : "");
        Write("Juntuan_Txt2", pool > 0 ? $"奖池 +{pool}" : "");
        // Releases the hidden gold, so that the purse rises together with the message about the
        // win.
        _prize.Leave();
        ShowPurse();
        ShowPart("Hall_FITDP_WinTip", true);
        if (GetHolon("Hall_FITDP_Ani_JunTuan") is { } army)
        {
            army.Active = legion >= LeastSpecialLegion;
            if (army.Active) army.GetComponent<Skeleton>()?.Play(legion == OneColorLadder ? "Hall_FITDP_Ani_JunTuan_TS" : "Hall_FITDP_Ani_JunTuan_CS");
        }
        if (attack.nAttackAwardScore > 0) CoinAnimation();
        // The result stays for 3 seconds. Then the cards turn to their backs, and the last one
        // ends the fight.
        Tween.After(3, () =>
        {
            ShowPart("Hall_FITDP_WinTip", false);
            for (var i = 0; i < Cards; i++) Turn(i, 0, i == Cards - 1 ? EndFight : null);
        }, realTime: false, this);
    }

    private void EndFight()
    {
        IsPlaying = false;
        if (!IsAuto) return;
        Tween.After(0.5, () =>
        {
            // Checked again after the pause, since the player may have stopped the mode or begun
            // an attack himself.
            if (IsAuto && !IsPlaying) GoFight();
        }, realTime: false, this);
    }

    private void CoinAnimation()
    {
        var (group, purse) = (GetHolon("FITDP_CoinGroup")!, GetHolon("Hall_FITDP_Coin")!);
        // The coins are reused for each win, so they start again from the middle of the group and
        // are made visible.
        group.Active = true;
        var random = Host.Current.Random;
        foreach (var coin in group.Children)
        {
            coin.LocalPosition = default;
            coin.Active = true;
            var ground = new Vector3(random.Next(-280, 100), random.Next(-130, -60), 0);
            // Each coin waits between 0.2 and 0.4 seconds on the ground, so that they don't leave
            // all at once. The purse lies elsewhere in the scene, so its position is converted to
            // that of the group.
            new Sequence().Append(coin.TweenJump(ground, 90, 2, 0.8)).Interval(0.2 + (random.NextDouble() * 0.2))
                .Append(coin.TweenMove(group.ToLocal(purse.WorldPosition), 0.5)).Callback(() => coin.Active = false).Owner(coin);
        }
    }

    private void DragonShowTip(string text) => GlobalTip.Instance?.ShowFlyTips(text);

    private void ReceiveOpenBoxResult(CMD_CS_S_PalaceDBOpenTreasureBox box)
    {
        if (EnterData == null) return;
        if (box.dwResult != 0)
        {
            DragonShowTip(box.szDescribeString);
            return;
        }
        Write("Hall_FITDP_AwardPool", $"{box.i64AwardStorage}");
        // The server sends the attack count that is left for this stake, and Refresh then redraws
        // the bar and the glow from it.
        if (box.nEnterValue > 0 && box.nEnterValue <= Stakes.Length) EnterData.nLastAttackTimes[box.nEnterValue - 1] = box.nAttackTimes;
        Refresh();
    }

    /// <summary>Fills the list of records, and the texts above the dragon.</summary>
    private void ReceiveRecord(CMD_GC_S_PalaceDBRecord records)
    {
        // Only stored here; MyKillRecord reads it when its part is opened.
        _ownLegions = records.nMeAwardTimes;
        // The strip takes at most ten records, the list below all of them. Names are escaped
        // because these texts understand colour tags, and a name that contains one would change
        // the line.
        _news = [.. records.tagRecord.Take(10)
            .Select(record => $"<color=#6DCDFF>{TextLayout.Escape(record.szNickName)}</color>斩获<color=yellow>{Util.NumberChageToWan(record.i64AwardScore)}</color>")];
        FillRows("Hall_FITDP_FSK_Content", "Hall_FITDP_FSK_Item", records.tagRecord, (row, record) =>
        {
            Write(row, "time", record.szDateTime);
            Write(row, "nick", TextLayout.Escape(record.szNickName));
            Write(row, "juntuan", JuntuanName.ElementAtOrDefault(record.nAwardIndex - 1) ?? "");
            Write(row, "award", $"{record.i64AwardScore}");
        });
    }
}
