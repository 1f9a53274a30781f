using Client.Framework;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The tank that keeps a part of every shot. A payment brings back what has gathered.</summary>
public sealed class FudaiDialog() : ServicePanel("STank_bg")
{
    /// <summary>In yuan; 0 until the server has told it.</summary>
    private uint PayPrice;

    public void OnClickGoPay()
    {
        if (PayPrice != 0) Buy(PayPrice, 0, Sale.Tank);
    }

    /// <summary>Takes out what was paid for and not yet delivered.</summary>
    public void OnClickGetAward() => Ask<CMD_GP_ReceiveGoldFishResult>(new CMD_GP_ReceiveGoldFish(), _ => Query());

    protected override void OnFirstRun()
    {
        SetPayBtn(false);
        Query();
    }

    private void Query() => AskForPage<CMD_GP_GoldFishInfoResult>(new CMD_GP_QueryGoldFishInfo(), Receive_Fudai_Record);

    private void SetPayBtn(bool flag) => GetUIComponent<Button>("STank_GoPay")?.Interactable = flag;

    private void Receive_Fudai_Record(CMD_GP_GoldFishInfoResult state)
    {
        SetPayBtn(!state.HavePay);
        PayPrice = state.dwMinCash;
        Write("STank_PayNumber", $"{state.dwMinCash}元取出");
        Write("STank_Score", $"{state.lGodFishScore}");
    }
}
