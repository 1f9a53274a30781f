/*
 * Reacts to the app regaining focus. If a payment has set AppConst.paymentback, it requests fresh
 * gold in a game, or the purse elsewhere; in the states listed in resumeList it also asks for the
 * version, with or without a payment.
 */
using Client.Boot;
using Client.Framework;
using Engine;

namespace Client.Hall;

/// <summary>Reads the purse again when the player returns from a payment.</summary>
public sealed class PhoneEvent : Component
{
    protected override void OnFocus(bool focused)
    {
        if (focused) resumeList();
    }

    private void resumeList()
    {
        if (AppConst.paymentback)
        {
            // Cleared before the request, so that regaining focus again doesn't repeat it until
            // another payment sets the flag.
            AppConst.paymentback = false;
            if (HallDataMgr.Instance.m_loginSetting.m_bStartGame == GameState.Game) ReturnToRoom();
            else HallRequests.ReadPurse.Send();
        }
        if (HallDataMgr.Instance.m_loginSetting.m_bStartGame is GameState.Login or GameState.Hall or GameState.ReadpacketRoom or GameState.CardRoom or GameState.FishRoom)
            GetActivity();
    }

    private void GetActivity() => HallRequests.AskVersion.Send();

    private static void ReturnToRoom()
    {
        if ((int)SceneManager.Instance.m_waitAddRoom is 2019 or 2219 or 2319 or 2419 or 2519) TableRequests.BringGold.Send();
        Scene.Find("Empty_SC")?.GetComponent<SCDialog>()?.Hide();
    }
}
