/*
 * Runs a fight against five pumpkin lords, in which each attack costs candy bombs. Init stores the
 * server's data in AllSaintsInfo, and User, Boss, Level and IsOver read from it. An attack goes
 * through Stake to PlayResult, which books the cost and the health left and then plays the hit. If
 * the lord survives, Finish follows after the health bar. If it dies, NextBoss moves on to the
 * next level and calls Finish.
 */
using System.Numerics;
using Client.Framework;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Pumpkin lords that are fought one after another with candy bombs. Each attack costs more than the previous one.</summary>
public sealed class SaintsDialog() : FestivalDialog("Empty_Saints_Bg", Activities.Saints)
{
    /// <summary>
    /// Levels run from 1 to 5, and level 1 is at index 0 of the lists of lords and attacks.
    /// </summary>
    private const int LastLevel = 5;
    private const double BarSeconds = 0.5;

    /// <summary>The three lists of prizes, in the order of their tabs.</summary>
    private enum Awards
    {
        /// <summary>
        /// The values are the tab numbers that OnClickSelectAwardsType receives, and match the
        /// order of the buttons in SetAttackAwards.
        /// </summary>
        Boss,
        Attack,
        NextBoss,
    }

    /// <summary>
    /// Null until Init. User, Boss, Level and IsOver may be read only after that.
    /// </summary>
    private tagAllSaintsInfo? AllSaintsInfo;
    private Awards _shown;

    protected override string TimeText => "Text_Saints_time";

    private tagAllSaintsUser User => AllSaintsInfo!.AllSaintsUser;

    private tagAllSaintsBoss Boss => AllSaintsInfo!.AllSaintsBoss[Level - 1];

    /// <summary>
    /// Keeps the index of the lists valid: a level of 0 counts as 1, and 7 as 5.
    /// </summary>
    private int Level => Math.Clamp((int)User.wCurrentLvl, 1, LastLevel);

    /// <summary>
    /// No health at a lower level isn't the end, because another lord follows there.
    /// </summary>
    private bool IsOver => User.wCurrentBossHP == 0 && Level == LastLevel;

    public void OnClickAttack()
    {
        if (AllSaintsInfo == null) GlobalTip.TellNoData();
        else if (User.nPropCount < User.nCurrentUse) GlobalTip.Instance?.ShowErrorTip("糖果炸弹数量不足!。");
        else Stake(0, Level, PlayResult);
    }

    public void OnClickBuy() => Buy(AllSaintsInfo?.WalfareGift.nPayPrice ?? 0, AllSaintsInfo?.WalfareGift.wGiftID ?? 0, Sale.Pack);

    public void OnClickSelectAwardsType(int type)
    {
        if (AllSaintsInfo == null) GlobalTip.TellNoData();
        // The choice is kept even without data, and ShowBoss lists it as soon as the data arrives.
        _shown = (Awards)type;
        SetAttackAwards();
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        BindPart("Button_Saints_Rule", "Empty_Saints_Rule_Mask", "Button_Saints_RuleClose");
        PlayBoss("daiji", loop: true);
    }

    protected override void Init(CMD_GP_SendActivityUserInfo data)
    {
        AllSaintsInfo = data.AllSaintsInfo!;
        var pack = AllSaintsInfo.WalfareGift;
        Write("Text_Saints_Price", $"{pack.nPayPrice}元购买");
        Write("Text_Saints_GiftAward", $"<color=yellow>{pack.GoodsInfo[0].lPropertyCount}</color> 颗糖果炸弹");
        ShowBoss();
        SendGetActivityRecord();
    }

    protected override void Refresh()
    {
        if (AllSaintsInfo == null) return;
        var (has, needs) = (User.nPropCount, User.nCurrentUse);
        Write("Text_Saints_property_Count", $"{has}");
        Write("Text_Saints_Attack", has < needs ? $"<color=red>{has}</color>/{needs}" : $"{has}/{needs}");
        GetUIComponent<Button>("Button_Saints_Attack")?.Interactable = has >= needs && !ltIsPlaying && !IsOver;
    }

    private void PlayResult(CMD_GP_ActivityResult result)
    {
        // The result holds the health left, the damage, and whether the lord has died.
        var (health, blow, dies) = (result.wRecordIndex[0], result.wRecordIndex[1], result.wRecordIndex[2] != 0);
        // The current cost is paid before it rises. With 10 bombs, a cost of 2 and a step of 1, 8
        // bombs remain and the next attack costs 3.
        User.nPropCount -= User.nCurrentUse;
        User.nCurrentUse += Boss.wAtkUseAdd;
        User.wCurrentBossHP = health;
        // Shows the bombs that were spent before the animation of the hit, while the health
        // changes only after it.
        Refresh();
        PlayBoss("shouji", loop: false, () =>
        {
            PlayBossHPEffect(blow);
            // At least 1, so that a lord without full health doesn't cause a division by zero. As
            // a float it also keeps the fraction: 30 of 120 fills 0.25.
            var full = Math.Max(1f, Boss.wBossHP);
            GetUIComponent<Image>("Image_SaintsBossHP_Progress")?.TweenFill(health / full, BarSeconds).Ease(Ease.InOutCirc);
            Write("Text_CurrentBossHP", $"{health}/{Boss.wBossHP}");
            if (dies)
            {
                // NextBoss runs when the death animation has ended. The award has its own timer
                // and appears once the bar has had time to empty.
                PlayBoss("siwang", loop: false, NextBoss);
                Tween.After(BarSeconds, () =>
                {
                    if (Level == LastLevel) Write("Text_CurrentBossDie", $"恭喜您击杀了{Level}级.南瓜领主");
                    ShowAward();
                }, realTime: false, this);
                // NextBoss calls Finish in this case, so the timer below must not do it too.
                return;
            }
            PlayBoss("daiji", loop: true);
            Tween.After(BarSeconds, Finish, realTime: false, this);
        });
    }

    /// <summary>Shows the next pumpkin lord with full health. After the last one, the defeated lord stays.</summary>
    private void NextBoss()
    {
        if (Level < LastLevel)
        {
            // The level goes up first, because Boss depends on it. Health and cost are then those
            // of the new lord, and the rise in cost from the last fight is dropped.
            User.wCurrentLvl++;
            (User.wCurrentBossHP, User.nCurrentUse) = (Boss.wBossHP, Boss.wBaseAtkUse);
            PlayBoss("daiji", loop: true);
            ShowBoss();
        }
        Finish();
    }

    private void ShowBoss()
    {
        GetUIComponent<Image>("Image_SaintsBossHP_Progress")?.FillAmount = User.wCurrentBossHP / Math.Max(1f, Boss.wBossHP);
        Write("Text_CurrentBossHP", $"{User.wCurrentBossHP}/{Boss.wBossHP}");
        Write("Text_CurrentBossLevel", $"{Level}级.南瓜领主");
        Write("Text_CurrentBossDie", IsOver ? $"恭喜您已击杀{Level}级.南瓜领主" : "");
        GetHolon("Effect_Saints_Boss")?.Active = !IsOver;
        GetHolon("Button_SaintsNextBoss_Award")?.Active = Level < LastLevel;
        // After the last lord there is no next one, and its index of 5 would be past the end of
        // five lords. The tab is hidden above, and a selection of it falls back to the first.
        if (Level == LastLevel && _shown == Awards.NextBoss) _shown = Awards.Boss;
        SetAttackAwards();
    }

    /// <summary>Lists the prizes for an attack, for this pumpkin lord or for the next one.</summary>
    private void SetAttackAwards()
    {
        if (AllSaintsInfo == null || GetHolon("Empty_Saints_Content") is not { } content) return;
        foreach (var (i, name) in new[] { "Button_SaintsBoss_Award", "Button_Saints_Award", "Button_SaintsNextBoss_Award" }.Index())
            GetUIComponent<Image>(name)?.Sprite = Bundles.Sprite(i == (int)_shown ? "tab_on" : "tab_off");
        Write("Text_Saints_AwardType", _shown switch { Awards.Boss => "击杀礼包", Awards.Attack => "攻击奖励", _ => $"{Level + 1}级击杀礼包" });
        // At level 2, this lord is at index 1 and the next one at index 2. Attacks have their own
        // list, with the current level at index 1.
        var (prizes, count) = _shown == Awards.Attack
            ? Blows(AllSaintsInfo.AllSaintsAttack[Level - 1])
            : Pack(AllSaintsInfo.AllSaintsBoss[Level - (_shown == Awards.Boss ? 1 : 0)]);
        for (var i = 0; i < content.Children.Count; i++)
        {
            var slot = content.Children[i];
            // A slot needs a prize within both the announced count and the array, and the others
            // are hidden.
            slot.Active = i < count && i < prizes.Length;
            if (slot.Active) ShowGoods(slot.Find("Image"), slot.Find("Text"), prizes[i].Goods, prizes[i].Text);
        }

        static ((int Goods, string Text)[], int) Pack(tagAllSaintsBoss boss) =>
            ([.. boss.GoodsInfo.Select(goods => ((int)goods.dwPropertyID, Util.NumberChageToWan(goods.lPropertyCount)))], boss.wGoodsCount);

        // Pairs the least and the most of each prize. Equal amounts show the bare number, while 5
        // and 20 show "最大20".
        static ((int Goods, string Text)[], int) Blows(tagAllSaintsAttack blows) =>
            ([.. blows.MinGoodsInfo.Zip(blows.MaxGoodsInfo, (least, most) =>
                ((int)least.dwPropertyID, (least.lPropertyCount == most.lPropertyCount ? "" : "最大") + Util.NumberChageToWan(most.lPropertyCount)))],
                blows.wGoodsCount);
    }

    /// <summary>
    /// Without a skeleton the callback runs at once, so that the steps waiting for the animation,
    /// with Finish among them, still take place.
    /// </summary>
    private void PlayBoss(string animation, bool loop, Action? whenComplete = null)
    {
        if (GetHolon("Effect_Saints_Boss")?.GetComponent<Skeleton>() is { } boss) boss.Play(animation, loop, whenComplete);
        else whenComplete?.Invoke();
    }

    /// <summary>Lets the damage of an attack rise and disappear.</summary>
    private void PlayBossHPEffect(int blow)
    {
        if (GetHolon("Text_CurrentBossAttack") is not { } number) return;
        // Both tweens below share this id, so one call stops the rise and the shrinking of the
        // previous number before its position and scale are reset.
        Tween.Kill("PlayBossHPEffect");
        Write("Text_CurrentBossAttack", $"-{blow}");
        (number.LocalPosition, number.LocalScale) = (Vector3.Zero, Vector3.One);
        number.TweenY(140, BarSeconds).Ease(Ease.InBack).Id("PlayBossHPEffect");
        number.TweenScale(0, BarSeconds).Ease(Ease.InBack).Id("PlayBossHPEffect");
    }
}
