using Client.Framework;
using Client.Ui;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Shared data of a fishing room: online rewards, the cash red packet, and how long a called boss stays. Used by the 2D and the 3D room.</summary>
public sealed partial class DataManager : FishRedPackageBase
{
    private const int RewardsADay = 6;

    private readonly Countdown _online;
    private readonly Countdown _newPlayer;
    private readonly Countdown _piranha;
    private Action<int, int>? _reportBossTime;

    public DataManager()
    {
        _online = new Countdown(this, left => CallBackRemainTime?.Invoke(left.Hours, left.Minutes, left.Seconds), reportsAtStart: false);
        _newPlayer = new Countdown(this, left => CallBackNewPlayerTime?.Invoke(left.Days, left.Hours, left.Minutes), smallest: TimeSpan.FromMinutes(1));
        _piranha = new Countdown(this, left => _reportBossTime?.Invoke(left.Minutes, left.Seconds));
    }

    public static DataManager? Instance { get => field is { IsAlive: true } ? field : null; private set; }

    /// <summary>Id of the present online reward; -1 until the server has sent it. It can be taken when <see cref="OnlineStatus"/> is 1.</summary>
    public int OnlineID { get; private set; } = -1;

    public int OnlineStatus { get; private set; }

    public int VipMul { get; private set; }

    public List<tagOnlineTask> OnlineData { get; private set; } = [];

    /// <summary>State of the cash red packet. Its dialog updates it.</summary>
    public CMD_S_CashRedStatus? RedBagData { get; private set; }

    /// <summary>Called every second with the time until the next online reward: hours, minutes, seconds.</summary>
    public Action<int, int, int>? CallBackRemainTime { get; set; }

    /// <summary>Called every minute with the remaining time of the cash red packet: days, hours, minutes.</summary>
    public Action<int, int, int>? CallBackNewPlayerTime { get; set; }

    public TimeSpan dtTo => _online.Left;

    public TimeSpan NewPlaydt => _newPlayer.Left;

    public TimeSpan PraData => _piranha.Left;

    public void SetOnlineData(List<tagOnlineTask> data) => OnlineData = data;

    public List<tagOnlineTask> GetOnlineData() => OnlineData;

    public void SetOnlineIDAndStatus(int ID, int Status, int mul)
    {
        (OnlineID, OnlineStatus, VipMul) = (ID, Status, mul);
        // After the day's last reward the button disappears until the next day. Boss and match rooms have none.
        if (FishDataMgrRedpackage.Instance.m_gameConfig is not { nGameType: 2 or 3 })
            ButtonManager.Instance?.GetHolon("Button_OnlineReward")?.Active = ID <= RewardsADay;
        RoomMessages.OnlineRewardsChanged.Send();
    }

    public void SetTimeData(int sec) => _online.Start(sec);

    public void SetNewPlayerRedBagData(CMD_S_CashRedStatus data)
    {
        RedBagData = data;
        SetNewPlayerTimeData(data.dtEndTime);
    }

    public float GetNewPlayerProgress(long cur) => RedBagData is { nAllFireMul: not 0 } data ? (float)cur / data.nAllFireMul : 0;

    public void SetNewPlayerTimeData(int sec) => _newPlayer.Start(sec);

    public void StopNewPlayerTimes() => _newPlayer.Stop();

    /// <param name="tell">Called with the minutes and seconds that a called boss still stays.</param>
    public void SetPiranhaTimeData(int sec, Action<int, int> tell)
    {
        _reportBossTime = tell;
        _piranha.Start(sec);
    }

    public void StopPiranhaTimes()
    {
        _piranha.Stop();
        _reportBossTime = null;
    }

    // A gem is one byte: its colour in the low half, its value in the high one.
    public static byte GetCardColor(byte cbCardData) => (byte)(cbCardData & 0x0F);

    public static byte GetCardValue(byte cbCardData) => (byte)(cbCardData >> 4);

    protected override void OnCreated()
    {
        Instance = this;
        AddAnswers();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        CallBackRemainTime = null;
        CallBackNewPlayerTime = null;
        _online.Stop();
        StopNewPlayerTimes();
        _piranha.Stop();
    }
}
