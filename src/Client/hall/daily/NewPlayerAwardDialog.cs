using Client.Boot;
using Client.Framework;
using Client.Net;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>
/// The gift for a new player. It connects when he claims it, tries again after ever longer pauses, and gives up after five
/// times; then another press begins anew.
/// </summary>
public sealed class NewPlayerAwardDialog() : HallPanel("NP_Bg")
{
    private const int MostTries = 5;
    private const int m_nSocketID = 45;

    /// <summary>For the answer, once the gift was asked for.</summary>
    private const double Patience = 15;
    private const string IdleAnimation = "idle";
    private const string OpeningAnimation = "open";

    private int nConnectCount;

    /// <summary>The gift was asked for, and waits for the connection.</summary>
    private bool _waits;

    private static NetManager Network => AppConst.Network;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    public void GetAward()
    {
        Click();
        LetClaim(false);
        if (Network.IsConnectionVaild(m_nSocketID))
        {
            SendGetNewPlayerAward();
            return;
        }
        _waits = true;
        ConnectToServer();
    }

    /// <summary>How long the pause is behind the failed attempt of that number.</summary>
    internal static double PauseAfter(int attempt) => (2 * attempt) + 2;

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.NewPlayerAward, GetResult);
        Network.AddEvent(m_nSocketID, HandleNetworkStatusChangeEvent);
        Network.RegisterHandler(m_nSocketID, 201, UserServiceReplies.Instance.OnTCPNetworkMainUserService);
    }

    protected override void OnFirstRun()
    {
        Play(IdleAnimation);
        SoundManager.Play("hall_sound1/newplayergift");
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (!Scene.Quitting) Network.EraseEvent(m_nSocketID);
    }

    private void ConnectToServer()
    {
        nConnectCount++;
        Log.Info("正在连接服务器......");
        Network.Connect(m_nSocketID, AppConst.LoginAddress, AppConst.LoginPort);
    }

    private void HandleNetworkStatusChangeEvent(int socket, NetManager.Status wError)
    {
        if (wError == NetManager.Status.Connected)
        {
            nConnectCount = 0;
            if (_waits) SendGetNewPlayerAward();
            _waits = false;
        }
        else if (nConnectCount < MostTries)
        {
            Tween.After(PauseAfter(nConnectCount), ConnectToServer, realTime: false, this);
        }
        else
        {
            nConnectCount = 0;
            LetClaim(true);
            GlobalTip.Instance?.ShowErrorTip("与服务器连接失败,请检查网络后重试!");
        }
    }

    private void SendGetNewPlayerAward()
    {
        Network.Send(m_nSocketID, Me.Signed(new CMD_GP_GiveResiterGift()));
        // The answer comes to this dialog: it stays until then.
        GetUIComponent<Button>("Button_NP_Close")?.Interactable = false;
        Tween.After(Patience, GiveUp, realTime: false, this, id: this);
    }

    private void GiveUp()
    {
        LetClaim(true);
        GlobalTip.Instance?.ShowFlyTips("连接超时");
    }

    private void LetClaim(bool on)
    {
        GetUIComponent<Button>("Empty_NP_BtnGet")?.Interactable = on;
        if (on) GetUIComponent<Button>("Button_NP_Close")?.Interactable = true;
    }

    private void Play(string animation) => Object.GetBelow<Skeleton>()?.Play(animation, loop: true);

    private void GetResult(CMD_GP_GiveResiterGiftResult result)
    {
        Tween.Kill(this);
        if (result.dwResultCode != 0)
        {
            GlobalTip.Instance?.ShowFlyTips(result.szDescribeString);
            LetClaim(true);
            return;
        }
        HallDataMgr.Instance.m_loginSetting.bResiterGift = true;
        GetHolon("Empty_NP_BtnGet")?.Active = false;
        Play(OpeningAnimation);
        // The gift is the player's, also when he leaves the dialog now.
        var goods = Enumerable.Range(0, Math.Min(result.wAwardCount, result.wGoodsID.Length))
            .Select(i => new tagGoodsInfo { dwPropertyID = result.wGoodsID[i], lPropertyCount = result.nGoodsCount[i] }).ToArray();
        Tween.After(2, () => Finish(goods), realTime: true, owner: null);
    }

    private void Finish(tagGoodsInfo[] goods)
    {
        if (IsAlive) OnClickExit();
        if (goods.Length == 0) return;
        Winnings.Give(goods);
        HallMessages.AwardButtons.Send();
    }
}
