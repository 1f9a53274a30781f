using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>A tank that collects a part of every shot. The player gets the gold back by a payment.</summary>
public sealed class FudaiDialog() : ServicePanel("STank_bg")
{
    /// <summary>Price in yuan; 0 until the server has sent it.</summary>
    private uint PayPrice;

    public void OnClickGoPay()
    {
        if (PayPrice != 0) Buy(PayPrice, 0, Sale.Tank);
    }

    /// <summary>Takes out gold that has been paid for. Servers that deliver it with the payment refuse this.</summary>
    public void OnClickGetAward() => Ask<CMD_GP_ReceiveGoldFishResult>(new CMD_GP_ReceiveGoldFish(), _ => LoadPageAgain(), () => ShowTaking(false));

    protected override void OnFirstRun()
    {
        SetPayBtn(false);
        ShowTaking(false);
        Query();
    }

    private void Query() => AskForPage<CMD_GP_GoldFishInfoResult>(new CMD_GP_QueryGoldFishInfo(), Receive_Fudai_Record);

    private void SetPayBtn(bool flag) => GetUIComponent<Button>("STank_GoPay")?.Interactable = flag;

    private void ShowTaking(bool flag)
    {
        GetHolon("STank_GetAward")?.Active = flag;
        GetHolon("STank_GoPay")?.Active = !flag;
    }

    private void Receive_Fudai_Record(CMD_GP_GoldFishInfoResult state)
    {
        SetPayBtn(!state.HavePay);
        ShowTaking(state is { HavePay: true, lGodFishScore: > 0 });
        PayPrice = state.dwMinCash;
        Write("STank_PayNumber", $"{state.dwMinCash}元取出");
        Write("STank_Score", $"{state.lGodFishScore}");
    }
}
