/*
 * Checks a typed code, sends it to the server and pauses the button, so that a code is not sent
 * twice by quick presses.
 */
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Redeems gift codes. The server's answer contains the text for the player.</summary>
public sealed class GiftPackDialog() : ServicePanel("Empty_GPP_Bg")
{
    private const int LongestCode = 20;
    private const double PauseSeconds = 1.5;

    public void SendCode()
    {
        var code = Typed("Empty_GPP_Input");
        // Codes of 1 to 20 characters pass, and 21 are too many.
        if (code == "") GlobalTip.Instance?.ShowFlyTips("请输入正确的礼包码!");
        else if (code.Length > LongestCode) GlobalTip.Instance?.ShowFlyTips("输入的礼包码长度过长,请检查重新输入!");
        else
        {
            var submit = GetUIComponent<Button>("Empty_GP_Butoon_Sure")!;
            submit.Interactable = false;
            // The pause runs in real time and does not wait for the answer.
            Tween.After(PauseSeconds, () => submit.Interactable = true, realTime: true, this);
            SendGiftPack(code);
        }
    }

    private void SendGiftPack(string szGiftKey) => Ask<CMD_GP_OperateSuccess>(new CMD_GP_GiftKeyExchange { szGiftKey = szGiftKey }, static _ => { });
}
