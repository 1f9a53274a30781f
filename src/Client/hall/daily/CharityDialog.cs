using Client.Framework;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Gold for a player who has none left, some times a day.</summary>
public sealed class CharityDialog() : ServicePanel("Image_Charity_BackGround")
{
    private int leftTimes;

    /// <summary>When the wait ends, by the clock of the running game; nothing before the server has told it.</summary>
    private double? lastTime;
    private bool _ticks;

    public void OnClickBuy()
    {
        // The next one has to wait.
        Ask<CMD_GP_BaseEnsureResult>(new CMD_GP_BaseEnsureTake(), _ => LoadTerms());
    }

    public void OnClickShop() => Leave(HallButtonClick.Shop);

    /// <summary>Nobles get more.</summary>
    protected override void OnFirstRun() => Follow(() => Me.m_MemberOrder, LoadTerms);

    private void LoadTerms() => AskForPage<CMD_GP_BaseEnsureParamter>(new CMD_GP_LoadBaseEnsure(), terms =>
    {
        leftTimes = terms.cbTakeTimes;
        lastTime = Time.Real + terms.dwLostTime;
        Write("Text_Charity_1", $"{terms.lScoreAmount}");
        Write("Text_Charity_2", $"{terms.lVIPScoreAmount}");
        UpdateState();
    });

    private void UpdateState()
    {
        Write("Text_Charity_3", $"{leftTimes}");
        GetHolon("Image_LeftTime")?.Active = leftTimes > 0;
        LetTake(leftTimes > 0);
        if (leftTimes < 1) return;
        Tick();
        if (_ticks) return;
        _ticks = true;
        Tween.Every(1, Tick, realTime: false, this);
    }

    private void Tick()
    {
        var remaining = (int)((lastTime ?? 0) - Time.Real);
        Write("Text_LeftTime", remaining < 1 ? "00:00" : Functions.TimeMMSS(remaining));
        LetTake(leftTimes > 0 && remaining < 1);
    }

    private void LetTake(bool on) => GetUIComponent<Button>("Button_Get")?.Interactable = on;
}
