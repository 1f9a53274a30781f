/*
 * Connects the controls around the sea with the player's input and the room's messages. On
 * creation it publishes itself as the instance, starts loading sprites, binds buttons to handlers
 * and only then subscribes to messages, so handlers such as the treasure ones find their card in
 * place. From then on presses open dialogs or send requests, and messages change what is shown,
 * enabled or counted. A button disabled while its request is pending is released through Enable
 * when the answer is handled. Controls are looked up by name at each use, so the strings here must
 * match the names in the view.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>The buttons around the sea: menu, skills and offers.</summary>
public partial class ButtonManager : FishRedPackageBase
{
    /// <summary>
    /// Distance between the tops of neighbouring skill buttons; CloseRail also derives the rail's
    /// height from it.
    /// </summary>
    private const int RailStep = 70;
    /// <summary>
    /// Smallest width of a badge, so that short numbers don't shrink it.
    /// </summary>
    private const float BadgeWidth = 26;
    /// <summary>
    /// Room added to the width of the text, for both edges together.
    /// </summary>
    private const float BadgeEdges = 8;

    /// <summary>Names of the skill buttons, from top to bottom.</summary>
    private static readonly string[] SkillButtons =
    [
        "Button_FouceShoot", "Button_110", "Button_CallSeaFishBoss", "Button_Violent", "Button_Scatterloa", "Button_111", "Button_3Fire", "Button_FortUpgrade",
    ];

    /// <summary>
    /// ShowTorpedoes tests the parity: at an odd value it calls OnClickArrow before it shows the
    /// torpedo list.
    /// </summary>
    private int m_sysbtnState;

    /// <summary>Whether the next offer of a cannon upgrade plays a sound.</summary>
    private bool playUpgradeSound = true;

    /// <summary>
    /// Yields null as soon as the stored manager is no longer alive, so callers have to use ?. and
    /// never get a dead object. OnCreated sets it, and a newer manager replaces an older one.
    /// </summary>
    public static ButtonManager? Instance { get => field is { IsAlive: true } ? field : null; private set; }

    /// <summary>Data of the player's present cannon.</summary>
    public ConnonData? connonData { get; private set; }

    protected static CMD_S_GameConfig? Config => FishDataMgrRedpackage.Instance.m_gameConfig;

    protected static HallDataMgr Data => HallDataMgr.Instance;

    /// <summary>
    /// Looked up on each access and null while there is no seat manager. Callers compare flags with
    /// == true, so a missing seat counts as false.
    /// </summary>
    protected static SeatItem? OwnSeat => SeatManager.Instance?.GetMySelfSeat();

    /// <summary>Shows the time until the next online reward.</summary>
    public void UpdateOnlineBtnTime(int hours, int minutes, int seconds)
    {
        // The reward is due only when all three parts are zero. With 0 hours, 4 minutes and 9
        // seconds the label reads "04:09" and the ready mark stays hidden.
        var isDue = hours == 0 && minutes == 0 && seconds == 0;
        Show("online_times_btnup", true);
        Show("online_read", isDue);
        Write("online_times_btnup", isDue ? "免费领取奖励" : $"{minutes:00}:{seconds:00}");
    }

    /// <summary>Leaves the table for another level, or for the hall.</summary>
    public void GoHighLevelRoom(GameServerServerLevel Level)
    {
        // The message carries no level, so the target has to be stored before it is sent.
        AppConst.NextLevel = Level;
        RoomMessages.ToHall.Send();
    }

    protected override void OnCreated()
    {
        Instance = this;
        LoadSpriteAtlas();
        AddScript();
        DataManager.Instance?.CallBackRemainTime += UpdateOnlineBtnTime;
        AddMessages();
    }

    /// <summary>For scripts: called when the network delay was measured.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void ShowNetWork()
    {
    }

    /// <summary>For scripts: called when the table's controls are ready.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void InitNetworkUI()
    {
    }

    /// <summary>For scripts: called when the server pays out cash in red packets.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void RedpacketRainShow()
    {
    }

    /// <summary>
    /// Called once, from OnCreated. An override that leaves out the base call loses all of these
    /// subscriptions.
    /// </summary>
    protected virtual void AddMessages()
    {
        On(RoomMessages.DelayMeasured, ShowNetWork);
        On(RoomMessages.TreasureInfo, UpdateSearchTeartureInfo);
        On(RoomMessages.TreasureDue, RefreshSearchItemInfo);
        On(RoomMessages.CannonOffered, OnUpgradeOffered);
        On(RoomMessages.VipChanged, UpdateButtonUI);
        On(RoomMessages.GameConfig, OnGameConfig);
        On(RoomMessages.FlowersChanged, RefreshMyFlower);
        On(RoomMessages.BoxesChanged, RefreshMyBox);
        On(RoomMessages.DiceChanged, RefreshMyLuckDice);
        On(RoomMessages.GemCaught, RefreshMyLuckSton);
        On(RoomMessages.GemsExchanged, ReceiveOptionLuckSton);
        On(RoomMessages.TorpedoPutDown, BoomSelectCancle);
        On(RoomMessages.TorpedoesChanged, UpdateBoomNum);
        On(RoomMessages.ShowCannonUpgrade, ShowFortUpgradePage);
        On(RoomMessages.ShowVipCannon, ShowFortVipChange);
        On(RoomMessages.CannonChanged, ShowSkillsOf);

        On(RoomMessages.OwnFreezeStarts, StartIce);
        On(RoomMessages.OwnFreezeEnds, () => End(Skill.Freeze));
        On(RoomMessages.OwnCallStarts, StartCallFish);
        On(RoomMessages.OwnCallEnds, () => End(Skill.CallFish));
        On(RoomMessages.PiranhaCallStarts, StartCallPrianha);
        On(RoomMessages.PiranhaCallEnds, EndCallPrianha);
        On(RoomMessages.GodIsHere, StartCallSeaFishBoss);
        On(RoomMessages.GodIsGone, SeaFishBossOver);
        On(RoomMessages.OwnLockStarts, StartLock);
        On(RoomMessages.OwnLockEnds, EndLock);
        On(RoomMessages.OwnRageStarts, StartRage);
        On(RoomMessages.OwnRageEnds, EndRage);
        On(RoomMessages.OwnScatterStarts, StartScatterloa);
        On(RoomMessages.OwnScatterEnds, EndScatterloa);
        On(RoomMessages.SkillsFree, PropertyReflesh);
        On(RoomMessages.SkillRefused, OnSkillRefused);
        On(RoomMessages.SkillsChanged, PropertyError);
        On(RoomMessages.TorpedoStatus, OnTorpedoStatus);
        On(RoomMessages.TorpedoFired, OnTorpedoFired);
        On(RoomMessages.CannonUpgraded, OnCannonUpgraded);
        On(RoomMessages.PiranhaRoom, SetBtnPrianha);
        On(RoomMessages.PiranhasOver, PirnahaOver);
        On(RoomMessages.TableCleared, PirnahaOver);

        // The rules are read once, here, so they must be in force before this object is created.
        // In a room that pays no cash, these four messages get no handler from this method.
        if (SeaRules.Current.PaysCash)
        {
            On(RoomMessages.RedPacketDue, RefreshRebBagNum);
            On(RoomMessages.CashRedPacketDue, RedpacketRainShow);
            On(RoomMessages.CashRedStatus, RefreshUpRedBagInfo);
            // The content of the answer doesn't matter here; its arrival ends the button's wait.
            On(RoomMessages.RedPacketOpened, _ => Enable("Button_redbag", true));
        }
        On(RoomMessages.AutoFire, AutoFireResult);
        On(RoomMessages.FreeTimeOver, ReceiveFreeTimeEnd);
        On(RoomMessages.AutoFireOff, CloseAutoShoot);
        On(RoomMessages.SwitchAutoFire, OnClickAutoShoot);
    }

    protected override void OnFirstRun()
    {
        foreach (var skill in Skill.All) Show(skill.Mask, false);
        // The callback touches only static state, so it needs nothing from this manager when the
        // time is up.
        Tween.After(AppConst.ChangeRoomTime, static () => AppConst.CanChangeRomm = true, realTime: true, owner: null);
    }

    // ---- the objects of the view

    private void AddScript()
    {
        Bind("Button_FishBtnsArrow", OnClickArrow);
        SetArrowButtonColor(false);
        Bind("Button_FishBtnsShop", OpenShop);
        Bind("Button_FishBtnsShopOut", OpenShop);
        Bind("Button_FishBtnsExchange", () => Dialogs.Open(HallButtonClick.ExchangeAward));
        Bind("Button_FishBtnsTask", () => Dialogs.Open(HallButtonClick.Task));
        Bind("Button_FishBtnsSeven", () => Dialogs.Open(HallButtonClick.SevenDay));
        Bind("Button_FishBtnsChangeJade", () => Dialogs.Open<ChangeJadeDialog>());
        Bind("Button_FishBtnsBrocast", () => Dialogs.Open(HallButtonClick.Broadcast));
        Bind("Button_CallSeaFishBoss", () => Dialogs.Open<CallSeaFishBossDialog>());
        Bind("Button_FishBtnsSetting", () => Dialogs.Open<GameFish.SettingDialog>());
        Bind("Button_FishBtnsBaike", () => Dialogs.Open<FishDescDialog>());
        Bind("Button_FishBtnsRule", () => Dialogs.Open<GameRule>());
        Bind("Button_FishBtnsChangeRoom", OnClickChangeRoom);
        Bind("Button_FishBtnsReturn", OnClickOtherBackHall);
        Bind("Button_OnlineReward", () => Dialogs.Open<FishOnline>());
        Bind("Button_redbag", OnClickRedPackage);
        Bind("Button_GetRedbag", () => Dialogs.Open<RegBagDialog>());
        // Each pass has its own loop variable, so every button keeps its own skill. The torpedo
        // buttons below rely on the same.
        foreach (var skill in Skill.All) Bind(skill.Button, () => Use(skill));
        Bind("Button_Boom", OnClickBoom);
        Bind(Missile, UseYulei);
        foreach (var torpedo in BoomConfig.boomConfigs.Keys) Bind($"Button_{torpedo}", () => OnClickBoomItem(torpedo));
        InitFortUpgrade();
        InitAwardTip();
        InitSmallGames();

        Follow(static () => HasWeekGift, () => RefreshSevenAndTask(HasWeekGift));
        // Exactly one of the two shop buttons is visible, and both open the same shop.
        var isCash = SceneManager.Instance.m_waitAddRoom == GameServerKindID.FishCash;
        Show("Button_FishBtnsShop", !isCash);
        Show("Button_FishBtnsShopOut", isCash);
        // These start hidden. ButtonBoomGroup has to agree with m_boomState, which starts at 0,
        // and FreeMissile enables the missile button only while Mask_Yulei is inactive.
        HideAll("online_times_btnup", "online_read", "RedBag_Light", "Button_redbag", "Button_GetRedbag", "ButtonBoomGroup", "Empty_RoomName",
            "Image_FishPiranha", "Button_CallPiranha", "Button_CallSeaFishBoss", "Image_SeaFishBoss", "Mask_Yulei");
        UpdateButtonUI();
        InitNetworkUI();
    }

    protected void Bind(string button, Action action) => AddButtonListenser(button, action);

    protected void HideAll(params string[] names)
    {
        foreach (var name in names) Show(name, false);
    }

    /// <summary>Enables or disables a button, and ends its wait for an answer.</summary>
    protected void Enable(string button, bool on) => GetUIComponent<Button>(button)?.Decide(on);

    /// <summary>Sends a request to the table's server. The button is disabled until the answer, or for 15 seconds at most.</summary>
    private void AskBy(string button, MsgBase question) => GetUIComponent<Button>(button)?.Ask(question);

    /// <summary>
    /// False if the button is missing. The missile needs this because its mask and its answer can
    /// end in either order: if the answer takes 3 seconds, the mask's end after 1 second leaves the
    /// button disabled, and FreeMissile enables it later.
    /// </summary>
    private bool IsAsking(string button) => GetUIComponent<Button>(button)?.IsWaiting() == true;

    /// <summary>Writes the number on a button's badge. A wider badge grows to the left, so that it stays on the screen.</summary>
    protected void Badge(string name, long count)
    {
        if (GetUIComponent<Text>(name) is not { } number) return;
        // The text must be set first, because the preferred width below is measured from it.
        number.Value = $"{count}";
        var badge = number.Object;
        // A text 30.2 wide gives 31 + 8 = 39; one 12 wide gives 20, so the minimum of 26 applies.
        var width = Math.Max(BadgeWidth, MathF.Ceiling(number.PreferredWidth) + BadgeEdges);
        // Moves by half the growth, in scaled units, and must run before the old width is
        // overwritten. From 26 to 39 at scale 1 the badge moves 6.5 to the left; an unchanged
        // width moves it by 0, so repeated calls don't make it drift.
        badge.AnchoredPosition -= new Vector2((width - badge.SizeDelta.X) / 2 * badge.LocalScale.X, 0);
        badge.SizeDelta = badge.SizeDelta with { X = width };
    }

    private void UpdateButtonUI() => Show("Image_LockedFouce", false);

    protected virtual void ShowSkillsOf(int cannon)
    {
        // Also keeps the data for readers of connonData. CloseRail has to come last, since it
        // arranges whichever buttons are active by then.
        var can = connonData = Cannon.DataOf(cannon);
        Show("Button_FouceShoot", can.enable瞄准);
        Show("Button_Violent", can.enable狂暴);
        Show("Button_Scatterloa", can.enable散射);
        CloseRail();
    }

    /// <summary>Arranges the visible skill buttons without gaps.</summary>
    protected virtual void CloseRail()
    {
        // The first button anchors the column even while it is hidden. Its own position never
        // changes, so the rail can be closed any number of times.
        if (GetHolon(SkillButtons[0]) is not { } first) return;
        // Names without an object are dropped, and the order of SkillButtons is kept.
        var shown = SkillButtons.Select(GetHolon).OfType<SceneObject>().Where(static button => button.Active).ToArray();
        // With the anchor at 0 and three buttons shown, they land at 0, -70 and -140.
        foreach (var (i, button) in shown.Index()) button.SetAnchoredPositionY(first.AnchoredPosition.Y - (i * RailStep));
        // Three buttons give a height of 3 * 70 + 18 = 228; none leave 18.
        if (GetHolon("Image_SkillRail") is { } rail) rail.SizeDelta = rail.SizeDelta with { Y = (shown.Length * RailStep) + 18 };
    }
}
