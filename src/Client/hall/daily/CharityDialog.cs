using Client.Framework;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Gives gold to players who have almost none left, several times a day.</summary>
public sealed class CharityDialog() : ServicePanel("Image_Charity_BackGround")
{
    private int leftTimes;

    /// <summary>Time at which gold can be taken again, as in <see cref="Time.Real"/>. Null until the server has answered.</summary>
    private double? lastTime;
    private bool _ticks;

    public void OnClickBuy()
    {
        // Loads the waiting time until the next gift.
        Ask<CMD_GP_BaseEnsureResult>(new CMD_GP_BaseEnsureTake(), _ => LoadPageAgain());
    }

    public void OnClickShop() => Leave(HallButtonClick.Shop);

    /// <summary>Loads the terms again at a new noble level, because nobles get more.</summary>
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
        EnableButton(leftTimes > 0);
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
        EnableButton(leftTimes > 0 && remaining < 1);
    }

    private void EnableButton(bool on) => GetUIComponent<Button>("Button_Get")?.Interactable = on;
}
