/*
 * Runs the button panel of a room: three shooting modes, the torpedo list, the treasure search,
 * the reward boxes and the golden pig. Each Mode ties a button and its picture to a static flag
 * and a pair of messages. Switch marks a mode itself when it turns it on, but to turn it off it
 * only sends the Off message; the handler from AddMessages then clears flag and picture, so that
 * other senders of Off get the same result. OnCreated clears the modes and hides the boxes and the
 * pig, which OnGameConfig shows once the configuration allows it.
 */
using Client.Hall;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using Skill = Client.Fishing.GameFishRedPackage.Skill;

namespace Client.Fishing.Fish3D;

/// <summary>The controls of the 3D room. Lock, rage and three barrels can be switched on and off at will, and a touch drops a torpedo.</summary>
public sealed class ButtonManager : GameFishRedPackage.ButtonManager
{
    /// <summary>
    /// Values of the configuration's cbShell, which decide between Empty_RPBox and Empty_RPBox_Box;
    /// any other value hides both.
    /// </summary>
    private const int Stars = 1;
    private const int Boxes = 2;

    /// <summary>The treasure search exists only below this level.</summary>
    private const int LastSearch = 13001;

    /// <summary>Lowest kind of fish whose catch counts towards a treasure.</summary>
    private const int FirstGood = 5;

    private static readonly Mode Aim = new("Image_SelectFouce", "Button_FouceShoot", RoomMessages.OwnAimOn, RoomMessages.OwnAimOff,
        static cannon => cannon.enable瞄准, "该炮无瞄准功能", static () => Define.LockFish, static on => Define.LockFish = on);
    /// <summary>
    /// IsFor accepts every cannon here, so Switch never shows the empty refusal.
    /// </summary>
    private static readonly Mode Rage = new("Image_SelectViolent", "Button_Violent", RoomMessages.OwnRageOn, RoomMessages.OwnRageOff, static _ => true, "",
        static () => Define.RageFish, static on => Define.RageFish = on);
    private static readonly Mode Barrels = new("Image_Select3Fire", "Button_3Fire", RoomMessages.OwnBarrelsOn, RoomMessages.OwnBarrelsOff,
        static cannon => cannon.enable多管, "该炮无三管功能", static () => Define.IsScatterloa, static on => Define.IsScatterloa = on);

    protected override void AddMessages()
    {
        base.AddMessages();
        // The handler only marks and sends nothing, so an Off message can't trigger another one.
        foreach (var mode in Modes) On(mode.Off, () => Mark(mode, false));
        On(RoomMessages.TorpedoGone, BoomSelectCancle);
        On(RoomMessages.PigStock, RefrshPigAward);
        On(RoomMessages.PigStockSeen, RefrshPigAward);
    }

    /// <summary>A way of shooting that stays on until the player switches it off.</summary>
    /// <param name="Picture">Image that covers the button while the mode is on.</param>
    /// <param name="On">Message that switches the mode on.</param>
    private sealed record Mode(string Picture, string Button, ushort On, ushort Off, Func<ConnonData, bool> IsFor, string Refusal, Func<bool> IsOn,
        Action<bool> Set);

    private static Mode[] Modes => [Aim, Rage, Barrels];

    protected override bool TellsGoodCatches => false;

    /// <summary>
    /// The short question needs an own seat with a level above 0; without a seat, the base question
    /// is used.
    /// </summary>
    protected override string LeaveQuestion => SeatManager.Own is { m_nRedpacketLevel: > 0 } ? "是否确定退出房间" : base.LeaveQuestion;

    /// <summary>
    /// Notes the modes that are on now and returns an action that turns them on again. The base's
    /// part of that action runs first. Modes already on by then are skipped, because Switch toggles
    /// and could turn them off.
    /// </summary>
    public override Action Remember()
    {
        var modes = Array.FindAll(Modes, static mode => mode.IsOn());
        return base.Remember() + (() =>
        {
            foreach (var mode in modes)
                if (!mode.IsOn()) Switch(mode);
        });
    }

    /// <summary>Drops the chosen torpedo.</summary>
    public void UseBoom(int id)
    {
        if (Held(id) <= 0) return;
        AppConst.boomUseCount = 1;
        TableRequests.UseItem.Send(id, 0, AppConst.boomUseCount);
    }

    /// <summary>
    /// Stores the new count and redraws the search display with the catches and score already
    /// known. Does nothing before there is search information.
    /// </summary>
    public override void RefreshStartAwardCount(int count)
    {
        if (SearchInfo is not { } info) return;
        info.nAwardStartCount = count;
        RefreshMySearchInfo(info.nCatchAwardFishCount, info.m_i64CatchAwardFishScore);
    }

    protected override void ShowGoodFish(SceneObject page)
    {
        page.Find("bg/tip")!.GetComponent<Text>()!.Value = "捕获大嘴鱼以上的鱼可以继续累计奖金";
        foreach (var (i, picture) in page.Find("award_fish/bg2")!.Children.Where(static part => part.Name.StartsWith("Fish_")).Index())
        {
            picture.GetComponent<Image>()!.Enabled = false;
            // The fish are scaled down, because their fins reach out of the frame.
            picture.LocalScale = new(0.7f);
            // The index counts only the children named Fish_, in their order, so the first frame
            // gets kind 5, the second kind 6, and so on. The flat image was disabled above because
            // the 3D figure takes its place.
            EffectMananger.PutFigure(picture, FirstGood + i);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Bind("Button_3Fire", () => Switch(Barrels));
        Bind("Button_redPackage", () => Ask(RoomMessages.OpenDraw));
        Bind("Button_redPackage_Box", () => Ask(RoomMessages.OpenTurnBox));
        Bind("Button_BoxEnergy", static () => GlobalTip.Instance?.ShowFlyGameTips("宝箱能量还没满，多开几炮就能打开宝箱！"));
        Bind("Empty_Pig_Bg", () => Ask(RoomMessages.OpenPigWinners));
        // The flags are static and outlive this object, so a mode left on earlier has to be
        // cleared here.
        foreach (var mode in Modes) Mark(mode, false);
        foreach (var torpedo in BoomConfig.boomConfigs.Values)
            GetHolon($"Text_{torpedo.id}_des")?.GetBelow<Text>(inactiveToo: true)?.Value = $"{torpedo.name}：{torpedo.description}";
        PutBelowPages();
        // The lucky draw takes over the place of the online reward, which the next line hides.
        if (GetHolon("Button_OnlineReward") is { } reward) GetHolon("Button_LuckDraw")?.LocalPosition = reward.LocalPosition;
        HideAll("Button_OnlineReward", "Image_BoomPrepare", "Empty_Pig", "Empty_RPBox", "Empty_RPBox_Box");
    }

    /// <summary>Moves the controls of the room's template behind the pages that open above them.</summary>
    private void PutBelowPages()
    {
        Object.GetAbove<Fish>()?.Object.Find("Controls_n")?.SetParent(Object, keepWorld: true);
        GetHolon("ButtonBoomGroup")?.SetAsLastSibling();
        // Moved last, so that it ends up in front of its siblings; the order of these calls
        // decides what covers what.
        Find("content")?.SetAsLastSibling();
    }

    private protected override void Use(Skill skill)
    {
        if (skill == Skill.Lock) Switch(Aim);
        else if (skill == Skill.Rage) Switch(Rage);
        else base.Use(skill);
    }

    /// <summary>
    /// Adapts buttons and modes to a cannon. The loop reads whether each button is active, so it
    /// must follow the calls that show or hide them. For example, if barrels are on and the new
    /// cannon lacks enable多管, the button and picture disappear and the Off message clears the flag.
    /// </summary>
    protected override void ShowSkillsOf(int cannon)
    {
        Show("Button_3Fire", Cannon.DataOf(cannon).enable多管);
        base.ShowSkillsOf(cannon);
        foreach (var mode in Modes)
        {
            // A button that doesn't exist counts as not offered.
            var isOffered = GetHolon(mode.Button) is { Active: true };
            Show(mode.Picture, mode.IsOn() && isOffered);
            // Without a button, the player couldn't switch the mode off.
            if (mode.IsOn() && !isOffered) SendMsg(new MsgBase(mode.Off));
        }
    }

    protected override void CloseRail()
    {
        base.CloseRail();
        // Copies only the height, after the base call, so that each picture covers its button
        // where it then stands.
        foreach (var mode in Modes)
            if (GetHolon(mode.Button) is { } button) GetHolon(mode.Picture)?.SetAnchoredPositionY(button.AnchoredPosition.Y);
    }

    /// <summary>The scatter skill also switches on three barrels, until it ends.</summary>
    protected override void StartScatterloa(int seconds)
    {
        base.StartScatterloa(seconds);
        // Sent directly, because Switch would turn the barrels off if their picture was already
        // showing.
        if (seconds > 0) RoomMessages.OwnBarrelsOn.Send();
    }

    protected override void EndScatterloa()
    {
        base.EndScatterloa();
        RoomMessages.OwnBarrelsOff.Send();
    }

    protected override void OnGameConfig()
    {
        base.OnGameConfig();
        if (Config is not { } config) return;
        // Both conditions must hold: a room from Fish3D4 upwards, and an entry level below 13001.
        // Without a GameEnterManager the level counts as 0, which passes.
        var searches = AppConst.gameLevelCurrent >= GameServerServerLevel.Fish3D4 && (int)(GameEnterManager.Instance?.m_level ?? 0) < LastSearch;
        Show("Button_LuckDraw", searches);
        Show("GetAward_bg", searches);
        Show("Image_Box", true);
        if (AppConst.gameLevelCurrent == GameServerServerLevel.Fish3D9) GetUIComponent<Image>("Image_Box")?.Sprite = Bundles.Sprite("fish_prefab/chest_gold");
        Show("Empty_RPBox", config.cbShell == Stars);
        Show("Empty_RPBox_Box", config.cbShell == Boxes);
        if (SeatManager.HasOneStar) KeepOneStar();
        Show("Empty_Pig", config.cbPigWinnings == 1);
        foreach (var (kind, name) in new[] { (1, "Tong"), (2, "Yin"), (3, "Gold") })
        {
            // PigKind is always 1, 2 or 3, so exactly one title and one pig are shown; a
            // configured type of 0, for instance, gives the golden one.
            var isIt = kind == EffectMananger.PigKind;
            Show($"Empty_Pig_Title_{name}", isIt);
            Show($"Empty_Pig_{name}", isIt);
        }
        RefrshPigAward(config.i64PigStock);
    }

    /// <summary>
    /// Hides the second and third star and moves the first one, with its background, to the middle
    /// place. Without Image_StarB2 there is no position to copy, and the first star stays where it
    /// is.
    /// </summary>
    private void KeepOneStar()
    {
        HideAll("Image_StarB2", "Image_StarB3");
        if (GetHolon("Image_StarB2") is not { } middle) return;
        foreach (var star in new[] { "Image_StarB1", "Image_Star1" }) GetHolon(star)?.LocalPosition = middle.LocalPosition;
    }

    // ---- torpedoes: the list stays open, and the next touch of the sea drops the chosen one

    protected override void OnClickBoom()
    {
        base.OnClickBoom();
        ShowChosen(-1);
        (m_boomState == 1 ? RoomMessages.TorpedoTaken : RoomMessages.TorpedoGone).Send();
    }

    protected override void OnClickBoomItem(int id)
    {
        var isHeld = Held(id) > 0;
        // -1 stands for no choice. Clicking a torpedo that the player doesn't hold therefore also
        // drops an earlier choice, along with its description and mark.
        AppConst.boomPrepareId = isHeld ? id : -1;
        ShowChosen(AppConst.boomPrepareId);
        if (!isHeld) GlobalTip.Instance?.ShowFlyGameTips("鱼雷数量不足！！");
        if (GetHolon("Image_SelectBoom") is not { } mark || GetHolon($"Button_{id}") is not { } button) return;
        mark.Active = isHeld;
        mark.LocalPosition = button.LocalPosition;
    }

    /// <summary>Shows the description of the chosen torpedo, and how to drop it; -1 hides both.</summary>
    private void ShowChosen(int torpedo)
    {
        // No description matches -1, so that value hides them all.
        foreach (var id in BoomConfig.boomConfigs.Keys) Show($"Text_{id}_des", id == torpedo);
        if (torpedo > 0) GameFishRedPackage.EffectMananger.Show(EffectId.BoomPrepare);
        else GameFishRedPackage.EffectMananger.Hide(EffectId.BoomPrepare);
    }

    private void Ask(ushort dialog) => SendMsg(new MsgBase(dialog));

    private void RefrshPigAward(long pool) => Write("Empty_Pig_AwardPool", pool.ToString());

    /// <summary>
    /// Toggles a mode. The cannon is checked first, so an unsuitable one is refused whether the
    /// mode is on or off; without cannon data the check is skipped.
    /// </summary>
    private void Switch(Mode mode)
    {
        if (connonData is { } cannon && !mode.IsFor(cannon))
        {
            GlobalTip.Instance?.ShowFlyTips(mode.Refusal);
            return;
        }
        // The visible picture decides the direction, not the flag, so a click always does what the
        // player expects from the screen.
        if (GetHolon(mode.Picture) is { Active: true })
        {
            SendMsg(new MsgBase(mode.Off));
            return;
        }
        Mark(mode, true);
        SendMsg(new MsgBase(mode.On));
        if (mode == Aim) SoundManager.Play("fish_sound1/lockstart");
    }

    /// <summary>
    /// Keeps flag, picture and, for aiming, the own seat's lock display in step. Change a mode's
    /// flag through this method, or they will disagree.
    /// </summary>
    private void Mark(Mode mode, bool on)
    {
        mode.Set(on);
        if (mode == Aim) OwnSeat?.SetLockGlissa(on);
        Show(mode.Picture, on);
    }
}
