using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_LonghuServer;

namespace Client.Games.LongHu;

/// <summary>
/// Shows the rounds of dragon-and-tiger, which the server runs. The server decides about bets, cards and money.
/// Amounts are hundredths of a red packet. Areas are 0 dragon, 1 draw and 2 tiger.
/// </summary>
public sealed partial class GameplayManager : LongHuCombatBase
{
    private const string Images = "longhucombat_image";

    private static readonly string[] Positions = ["Empty_Position_Long", "Empty_Position_Draw", "Empty_Position_Hu"];
    private static readonly string[] HiddenAtFirst =
    [
        "Sprite_Status_Start", "Sprite_Status_End", "Text_MyWinLose", "Sprite_Hu2", "Sprite_Long2", "Text_Win_0", "Text_Win_1", "Text_Win_2",
        "Timer_State_0", "Timer_State_100", "Timer_State_101", "FX_StakeButton_Select",
    ];

    private readonly long[] tableAmounts = new long[Areas];

    /// <summary>Balance of the player without the confirmed bets of this round.</summary>
    private long lPlayFreeSocre;

    /// <summary>Balance of the player at the start of the round.</summary>
    private long lPlayFreeSocreLast;

    /// <summary>Balance that is displayed at the moment.</summary>
    private long lPlayFreeSocreAni;

    private State state;
    private double endTime;
    private bool _counts;

    protected override void OnCreated()
    {
        On(CardMessages.Scene, ReceiveGameConfig);
        On(CardMessages.BetsOpenSoon, GameFree);
        On(CardMessages.BetsOpen, GameStart);
        On(CardMessages.RoundEnds, GameEnd);
        On(CardMessages.Rounds, GameRecord);
        On(CardMessages.BetPlaced, OnPlaceBet);
        On(HallMessages.PurchaseDelivered, OnDelivery);
    }

    protected override void OnFirstRun()
    {
        foreach (var name in HiddenAtFirst) Show(name, false);
        DisableInput();
        // Shown until the server sends the state of the table: closed shells, and the balance from the hall.
        UpdateShellButton(false);
        lPlayFreeSocre = (long)Math.Round(HallDataMgr.Instance.m_accountData.m_RedPackage * 100);
        ShowBalance(lPlayFreeSocre);
        UpdateStakeButton();
        EnableMultipleBet(false);
        ObjectPool.GetSingleton().Load("longhucombat_prefab", "Chip", "Chip");
        WebImageDataMgr.Instance.ShowHead(GetUIComponent<Image>("Image_HeadImage"), HallDataMgr.Instance.m_accountData.m_pUserIcon);
    }

    // ---- phases of a round

    /// <summary>Shows the state of a table that the player joins, perhaps in the middle of a round. Earlier bets are shown as numbers, without chips.</summary>
    private void ReceiveGameConfig(byte[] scene)
    {
        state = (State)HallDataMgr.Instance.m_loginSetting.m_cbGameStatus;
        ClearAmounts();
        if (state is State.Play or State.End)
        {
            var status = Record.Read<CMD_S_StatusPlay>(scene);
            Enter(status.cbTimeLeave, status.lPlayFreeSocre);
            if (state == State.End) return;
            for (var area = 0; area < Areas; area++) SetAmount(area, status.lAllBet[area]);
            EnableInput();
        }
        else
        {
            var status = Record.Read<CMD_S_StatusFree>(scene);
            Enter(status.cbTimeLeave, status.lPlayFreeSocre);
        }
    }

    private void Enter(byte seconds, long balance)
    {
        UpdateTimerState(seconds);
        lPlayFreeSocre = lPlayFreeSocreLast = balance;
        ShowBalance(balance);
        UpdateShellButton(state == State.Play);
        UpdateStakeButton();
        if (_counts) return;
        _counts = true;
        UpdateTime();
        Tween.Every(1, UpdateTime, realTime: true, this);
    }

    private void GameFree(CMD_S_GameFree free)
    {
        state = State.Free;
        UpdateTimerState(free.cbTimeLeave);
        ClearAmounts();
        FreeAni();
    }

    private void GameStart(CMD_S_GameStart start)
    {
        state = State.Play;
        UpdateTimerState(start.cbTimeLeave);
        EnableInput();
        UpdateShellButton(true);
        EnableMultipleBet(lastBetHistories.Count > 0);
    }

    private void GameEnd(CMD_S_GameEnd end)
    {
        state = State.End;
        UpdateTimerState(end.cbTimeLeave);
        lPlayFreeSocre = lPlayFreeSocreLast += end.lPlayAllScore - end.lRevenue;
        DisableInput();
        UpdateStakeButton();
        CloseBets();
        EndAni(end.cbTableCardArray[0, 0], end.cbTableCardArray[1, 0], end.lWinAreaScore);
    }

    private void UpdateTimerState(byte seconds)
    {
        endTime = Time.Real + seconds;
        // Only a result comes in time. After it, the cards may wait for a second player as long as the server likes.
        AppConst.gameSvr?.ExpectSilence(state == State.Play ? seconds : double.PositiveInfinity);
        foreach (var phase in Enum.GetValues<State>()) Show($"Timer_State_{(int)phase}", phase == state);
        ShowTime();
    }

    private void UpdateTime()
    {
        var seconds = ShowTime();
        if (state != State.Play || seconds is < 0 or > 5) return;
        PlayEffect("fx-empty_timer");
        SoundManager.Play("longhucombat_sound/倒计时");
    }

    private int ShowTime()
    {
        var seconds = (int)(endTime - Time.Real);
        GetUIComponent<Text>("Text_Timer")?.Value = seconds < 0 ? "等待" : $"{seconds}";
        return seconds;
    }

    // ---- display and input

    private void EnableInput() => Show("Empty_InputMask", false);

    private void DisableInput() => Show("Empty_InputMask", true);

    /// <summary>Opens or closes the shells over the areas. Players can bet while they are open.</summary>
    private void UpdateShellButton(bool open)
    {
        foreach (var position in Positions)
        {
            var shell = GetHolon(position)?.Find("Empty_Item");
            shell?.Find("Sprite_1")?.Active = open;
            shell?.Find("Sprite_3")?.Active = !open;
        }
    }

    private void ShowBalance(long balance)
    {
        lPlayFreeSocreAni = balance;
        GetUIComponent<Text>("Text_MyRp")?.Value = Packets(balance);
    }

    private void ClearAmounts()
    {
        for (var area = 0; area < Areas; area++) SetAmount(area, 0);
    }

    private void SetAmount(int area, long amount)
    {
        tableAmounts[area] = amount;
        GetUIComponent<Text>($"Text_BetAmount_{area}")?.Value = CustomNum.StringNumber2(amount / 100m, 2, true);
    }

    private static string Packets(long amount) => (amount / 100m).ToString("0.##");

    /// <summary>Restarts an effect.</summary>
    private void PlayEffect(string name)
    {
        Show(name, false);
        Show(name, true);
    }
}
