/*
 * Builds the room in two stages. OnCreated blocks touches, registers the message handlers and
 * starts a queue of loads; the last step in that queue calls OnLoadComplete, which attaches the
 * managers to named places in the template. Handlers can therefore run before any manager exists
 * and must cope with a missing one. Applying the table's status unblocks touches. A derived room
 * changes loads, messages, sounds and component types through the virtual members.
 */
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Root of the 2D fishing room. Loads the fish, adds the managers, applies the table's status, and returns to the hall.</summary>
public partial class Fish : FishRedPackageBase
{
    /// <summary>
    /// TakesTouches doubles as the flag that a status was applied: OnReceiveGameConfig reads it to
    /// recognise a reconnect, Uncover and AskForStatus to see whether they must go on waiting.
    /// </summary>
    private CanvasGroup _touches = null!;

    protected override void OnCreated()
    {
        // Touches are blocked until the table's status has been applied.
        _touches = Object.GetOrAddComponent<CanvasGroup>();
        _touches.TakesTouches = false;
        AddBehaviour();
        AddMessages();
        // Must precede StartLoadGameRes, whose loads store the fish templates in this same pool.
        ObjectPool.GetSingleton().ResetPool();
        AppConst.fishfishCamera = GetUIComponent<Camera>("FishMainCamera_Fish");
        AppConst.fishCamera = Find("FishMainCamera_n")?.GetComponent<Camera>();
        AppConst.FishManagerRect = GetHolon("Empty_FishManager");
        StartLoadGameRes();
        GlobalTip.Instance?.StartPing();
    }

    protected virtual void AddMessages()
    {
        On<MsgUInt>(RoomMessages.UserCame, static m => SeatManager.Instance?.UserEnter(m));
        // Also handles the player's own departure: if the id is the account's own, it leaves the
        // room instead of passing the message to SeatManager.
        On<MsgUInt>(RoomMessages.UserLeft, OtherUserExit);
        On(RoomMessages.NetworkLost, () => Lose("您已断开连接，请检查您的网络连接然后再次尝试。"));
        On(RoomMessages.ServerLost, () => Lose("服务器断开连接"));
        On(RoomMessages.AwayTooLong, OnAwayTooLong);
        On(RoomMessages.ToHall, ReceiveToHall);
        // A status that arrives before SeatManager exists is ignored, which is why AskForStatus
        // requests it again after loading.
        On(RoomMessages.TableStatus, OnReceiveGameConfig);
        On(RoomMessages.SceneUpdate, OnUpdateScene);
        On(RoomMessages.PurchaseDelivered, OnShopChatResult);
        On(RoomMessages.QuizOffered, m => QuizButton.Offer(GetHolon("Activity_Answer"), m, atTable: true));
        On(RoomMessages.QuizOver, QuizButton.Forget);
        On(RoomMessages.SceneKnown, OnSceneInfoEnd);
        // Unlike Lose, this leaves the ping and a pending delayed exit running. Report, used
        // below, also keeps the account's room ids and the user list.
        On(RoomMessages.PoorNetwork, () => LoseSoftly(PoorNetwork));
        On(RoomMessages.ReconnectFailed, () => Report("重连失败!,请检查您的网络连接然后再次尝试。"));
    }

    protected override void OnFirstRun()
    {
        GlobalTip.Instance?.HideLoadingTip();
        Define.HaveEnterGame = true;
        // While this is false, OnUpdateScene drops the server's money updates.
        Define.UpdateDataFromSever = true;
        // Outside the FishPiranha level this needs a live LaunchManager; OnSceneInfoEnd calls it
        // again later.
        PlayGameMusic();
        SoundManager.Surround($"{Sounds}/water");
        Data.m_accountData.HaveCatchFishScore = 0;
        AppConst.MyMatchScore = 0;
        GlobalTip.Instance?.GameBroadcastInit(true);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        SoundManager.instance?.StopAllAudio();
        SoundManager.Surround(null);
    }

    /// <summary>Creates the room's managers after loading. They receive messages in this order.</summary>
    private void OnLoadComplete()
    {
        AddComponent<CMD_ReceiveFishRedPacket>();
        AddComponent<CMD_SendFishRedPacket>();

        var fish = Add<FishManager>("Empty_FishManager");
        // The frames and IceTex are complete here because Begin is queued behind all loads.
        fish.m_dicSpritesActive = m_dicSpritesActive;
        fish.IceTex = IceTex;
        Add<DataManager>("Empty_DataManager");
        var bullets = Add<BulletManager>("Empty_BulletManager");
        bullets.CallBackFishSound = PlayFishAudio;
        bullets.SeatSound = PlaySeatAudio;
        AddSea("Empty_LaunchManager");
        Add<SeatManager>("Empty_SeatManager");
        Add<ButtonManager>("Empty_ButtonManger");
        Add<GoldManager>("Empty_GoldManager");
        Add<TouchManager>("Empty_TouchManager");
        Add<EffectMananger>("Empty_EffectManager").CallBackFishSound = PlayFishAudio;
        Add<MiniGameManager>("Empty_MiniGameManager");
        Add<ReconnectManager>("Empty_ReconnectManager");
        Object.AddComponent(OwnOf(typeof(CrashManager)));
    }

    /// <summary>Replaces a component type by the 3D room's version. The 2D room uses the type itself.</summary>
    protected virtual Type OwnOf(Type part) => part;

    protected virtual void AddSea(string place) => Add<LaunchManager>(place);

    /// <summary>
    /// Throws if the place is missing under Empty_Fish. OwnOf must return T or a type derived from
    /// it, or the cast fails.
    /// </summary>
    protected T Add<T>(string place)
        where T : Component =>
        (T)(Find("Empty_Fish/" + place) ?? throw new InvalidOperationException($"the room's template has no \"{place}\"")).AddComponent(OwnOf(typeof(T)));
}
