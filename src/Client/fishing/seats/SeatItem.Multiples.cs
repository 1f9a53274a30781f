using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// The stake of a shot, and the buttons at the player's own cannon.
public sealed partial class SeatItem
{
    private const string AutoFireTime = "AutoFireTime";

    private Text _multiple = null!;
    private Dropdown _gameMultiple = null!;
    private Text _gameMultipleText = null!;
    private Text _othersMultiple = null!;
    private SceneObject _plus = null!;
    private SceneObject _minus = null!;
    private SceneObject _auto = null!;
    private Text _autoTime = null!;

    /// <summary>Whether the player's own seat fires automatically.</summary>
    public bool IsAuto { get; set; }

    /// <summary>Whether automatic fire is free at the moment.</summary>
    public bool isFreeTime { get; set; }

    private static CMD_S_GameConfig? Config => FishDataMgrRedpackage.Instance.m_gameConfig;

    /// <summary>Moves up or down in the room's list of bullet multiples, and starts over at its ends.</summary>
    public void OnBtnClickAddMinus(int num)
    {
        if (Config is not { bullet_number: > 0 } config) return;
        var selected = m_SeatData.m_nCannonSelected + num;
        if (selected < 0) selected = config.bullet_number - 1;
        if (selected >= config.bullet_number) selected = 0;
        m_SeatData.m_nCannonSelected = selected;
        Log.Info($"点击按钮，增加减少炮弹数目 :bullet_multiple[{selected}] = {config.bullet_multiple[selected]}");
        SetLevel(config.bullet_multiple[selected], false);

        EffectMananger.Show(EffectId.FortClick, new(Define.PointArray[Place], 0), Place);
    }

    /// <summary>Chooses the cheapest shot of the room. Returns false if it was chosen already.</summary>
    public bool StakeLeast()
    {
        var times = Config is { game_multiple_number: > 0 } config ? config.game_multiple[0] : 1;
        if (m_SeatData.m_nCannonSelected == 0 && m_SeatData.m_nGameMulriple <= times) return false;
        OnBtnClickAddMinus(-m_SeatData.m_nCannonSelected);
        _gameMultiple.Value = _gameMultiple.Options.Count - 1;
        SetMultiple(times);
        return true;
    }

    /// <summary>Sets the bullet multiple and shows the cannon with the matching number of barrels.</summary>
    /// <param name="SetMax">Also makes it the highest unlocked multiple.</param>
    public void SetLevel(int bullet_multiple, bool SetMax)
    {
        m_SeatData.m_nBullentMultiple = bullet_multiple;
        if (SetMax) m_SeatData.m_nBullentSelectMax = bullet_multiple;
        if (IsOwn) RoomMessages.TouchesOn.Send(true);
        _multiple.Value = bullet_multiple.ToString();
        if (_card.Active) ShowOrHidePlayerInfo(true);
        m_SeatData.FireType = GetFireType();
        ShowFortByLevel();
        if (IsOwn) RoomMessages.StakeChanged.Send();
    }

    /// <summary>Number of barrels for the present bullet multiple, from the room's configuration.</summary>
    public byte GetFireType()
    {
        var data = m_SeatData;
        var place = Config is { } config ? Array.IndexOf(config.bullet_multiple, data.m_nBullentMultiple, 0, config.bullet_number) : -1;
        if (place < 0)
        {
            if (data.m_nPlayerId != 0) Log.Error($"未找到该倍率的配置 倍率为：{data.m_nBullentMultiple}");
            return 1;
        }
        data.m_nCannonSelected = place;
        if (data.Cannon.Gun != 0 || !SeaRules.Current.StakesAddBarrels) return data.FireType = (byte)(data.isScatterloa ? 3 : 1);
        return (byte)Config!.bullet_avatar[place] is >= 1 and <= 3 and var barrels ? barrels : data.FireType;
    }

    public void SetMultiple(int value)
    {
        m_SeatData.m_nGameMulriple = value;
        WriteStake();
        if (IsOwn) RoomMessages.StakeChanged.Send();
    }

    /// <summary>Writes the game multiple with its unit; the drop-down list itself writes only the number.</summary>
    private void WriteStake()
    {
        var times = m_SeatData.m_nGameMulriple;
        _gameMultipleText.Value = $"x{times}倍";
        _othersMultiple.Value = times > 1 ? $"x{times}" : "";
    }

    /// <summary>Handles a choice in the list of game multiples, which begins with the highest.</summary>
    public void OnBtnClickMultiple(int index)
    {
        if (Config is not { } config) return;
        var chosen = config.game_multiple_number - 1 - index;
        if (Account.m_MemberOrder < config.memberOrder[chosen])
        {
            GlobalTip.Instance?.ShowMessageBoxOkCanel("当前VIP不足，请充值", ButtonManager.OpenShop, null, GlobalTip.MessageBoxType.ToPay);
            _gameMultiple.Value = config.game_multiple_number - Array.IndexOf(config.game_multiple, m_SeatData.m_nGameMulriple) - 1;
        }
        else
        {
            SetMultiple(config.game_multiple[chosen]);
        }
    }

    /// <summary>Marks a cannon whose multiple isn't unlocked yet, in rooms that require it. The player can't fire such a cannon.</summary>
    public void JudgeLockSeat()
    {
        var isLocked = SeaRules.Current.LocksStakes && m_SeatData.m_nBullentSelectMax < m_SeatData.m_nBullentMultiple;
        Part(Infor + "lock_icon$2").Active = Part(Infor + "lock_btn$2").Active = isLocked;
        if (!IsOwn) return;
        RoomMessages.TouchesOn.Send(!isLocked);
        if (IsAuto && !isLocked) RoomMessages.AutoFireOn.Send();
    }

    /// <summary>Shows the multiples that can be unlocked.</summary>
    public void ShowFortUpgradMsg() => RoomMessages.ShowCannonUpgrade.Send();

    public void SendButtonManagerAuto() => RoomMessages.SwitchAutoFire.Send();

    /// <param name="_state">1 while the seat fires automatically, otherwise 0.</param>
    public void SetMyAutoFireButtonState(byte _state) => _auto.GetComponent<Image>()!.Sprite = ButtonManager.Instance?.GetButtonManagerSprite($"zd{_state}");

    /// <summary>Counts down the free automatic fire. The remaining time is kept during a pause.</summary>
    public void StartAutoFireTime(int fire_time)
    {
        StopAutoFireTime();
        Tween.Value((float)fire_time, 0f, fire_time, ShowAutoTime).Ease(Ease.Linear).RealTime().Id(AutoFireTime).Owner(this).OnComplete(() =>
        {
            Log.Info("客户端计时结束");
            TableRequests.ShootAlone.Send(0);
        });
    }

    public void StopAutoFireTime() => Tween.Kill(AutoFireTime);

    private void FindMultiples()
    {
        _multiple = Part<Text>(Infor + "Text_SeatCannon$2");
        _gameMultiple = Part<Dropdown>(Infor + "Dropdown_Multiple$2");
        _gameMultipleText = Part<Text>(Infor + "Dropdown_Multiple$2/Text_SeatMultiple$3");
        _othersMultiple = Part<Text>(Infor + "OthersMultiple_n");
        _plus = Part(Infor + "Button_SeatAdd$2");
        _minus = Part(Infor + "Button_SeatMinus$2");
        _auto = Part(Infor + "Btn_auto$2");
        _autoTime = Part<Text>(Infor + "Btn_auto$2/Text_autoTime$3");
        _plus.GetComponent<Button>()!.Clicked += () => OnBtnClickAddMinus(1);
        _minus.GetComponent<Button>()!.Clicked += () => OnBtnClickAddMinus(-1);
        _auto.GetComponent<Button>()!.Clicked += SendButtonManagerAuto;
        Part<Button>(Infor + "lock_btn$2").Clicked += ShowFortUpgradMsg;
    }

    private void ShowControls(bool own)
    {
        _plus.Active = _minus.Active = _auto.Active = own;
        _gameMultiple.SetActive(own && Config?.game_multiple_number > 0);
        _othersMultiple.SetActive(!own);
        _gain.Material = own ? null : Material.Grey;
        Part(Infor + "Holon$2/Purse_n").Active = own || SeaRules.Current.ShowsHeads;
        Part<Image>(Infor + "Plate_n").Sprite = Bundles.Sprite(own ? "kit/seat_own" : "kit/seat");
    }

    /// <summary>Shows or hides parts of the seat, depending on the kind of room.</summary>
    private void ShowRules()
    {
        var free = Config?.nFreeAutoTime ?? 0;
        _autoTime.Value = Functions.TimeMMSS(free);
        _autoTime.Object.Active = free > 0;
        Part(Infor + "MatchScore$2").Active = Config?.nGameType == 3;
        if (SceneManager.Instance.m_waitAddGame != GameServerKindID.FishCash) return;
        var redPacket = Part<Image>(Infor + "Holon$2/Purse_n/Image_zidan$3");
        Part<Image>(Infor + "Holon$2/Image_Coin$3").Sprite = redPacket.Sprite;
        redPacket.Object.Active = _redPackets.Object.Active = false;
    }

    /// <summary>Fills the list of game multiples and selects the lowest.</summary>
    private void UpdateMultiple()
    {
        var count = Config?.game_multiple_number ?? 0;
        if (count > 0)
        {
            FillMultiples();
            _gameMultiple.Value = count - 1;
            _gameMultiple.Changed += OnBtnClickMultiple;
        }
        SetMultiple(count > 0 ? Config!.game_multiple[0] : 1);
    }

    /// <summary>Fills the list, highest multiple first. Those that need a higher VIP level show a lock.</summary>
    internal void FillMultiples()
    {
        if (Config is not { game_multiple_number: > 0 and var count }) return;
        _gameMultiple.Options = [.. Enumerable.Range(0, count).Reverse().Select(Option)];
        WriteStake();

        DropdownOption Option(int i) => Account.m_MemberOrder < Config!.memberOrder[i]
            ? new($"<color=#4A759E>x{Config.game_multiple[i]}</color>", Bundles.Sprite("kit/badge_lock"))
            : new(Config.game_multiple[i].ToString());
    }

    private void ShowAutoTime(float seconds)
    {
        var left = TimeSpan.FromSeconds((int)seconds);
        _autoTime.Value = $"{left.Hours}:{left.Minutes}:{left.Seconds}";
        _autoTime.SetActive(left > TimeSpan.Zero);
        if (Config is { } config) config.nFreeAutoTime = (int)seconds;
    }
}
