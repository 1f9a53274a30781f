using System.Numerics;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_GC_USER;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>
/// The root of the 2D fishing room. It loads what the fish need, adds the managers, applies what the server says of the
/// table, and leads back to the hall.
/// </summary>
public partial class Fish : FishRedPackageBase
{
    private CanvasGroup _touches = null!;

    public Fish() => Actions = new()
    {
        [32007] = static m => SeatManager.Instance?.UserEnter((MsgUInt)m),
        [32006] = m => OtherUserExit((MsgUInt)m),
        [32080] = _ => Lose("您已断开连接，请检查您的网络连接然后再次尝试。"),
        [32079] = _ => Lose("服务器断开连接"),
        [32081] = _ => OnAwayTooLong(),
        [32222] = _ => ReceiveToHall(),
        [32070] = m => OnReceiveGameConfig(((Msg<CMD_S_GameStatus>)m).value),
        [32056] = static m => OnUpdateScene(((Msg<CMD_S_UpdateFishRedpacketData>)m).value),
        [32060] = m => OnShopChatResult(((Msg<CMD_GC_UserDomePayResult>)m).value),
        [32077] = m => QuizButton.Offer(GetHolon("Activity_Answer"), ((Msg<tagActivityAnswer>)m).value, atTable: true),
        [32078] = _ => QuizButton.Remove(),
        [32083] = _ => OnSceneInfoEnd(),
        [32358] = _ => LoseSoftly(PoorNetwork),
        [32176] = _ => GlobalTip.Instance?.ShowErrorTip("重连失败!,请检查您的网络连接然后再次尝试。", GameOverBackToHall),
    };

    protected Dictionary<ushort, Action<MsgBase>> Actions { get; }

    public override void ProcessEvent(MsgBase msg) => Actions[msg.msgId](msg);

    protected override void OnCreated()
    {
        // Until the table's status has been applied, no touch reaches the room.
        _touches = Object.GetOrAddComponent<CanvasGroup>();
        _touches.TakesTouches = false;
        AddBehaviour();
        RegisterSelf(this, msgIds = [.. Actions.Keys]);
        ObjectPool.GetSingleton().ResetPool();
        AppConst.fishfishCamera = GetUIComponent<Camera>("FishMainCamera_Fish");
        AppConst.fishCamera = Find("FishMainCamera_n")?.GetComponent<Camera>();
        AppConst.FishManagerRect = GetHolon("Empty_FishManager");
        StartLoadGameRes();
        AppConst.NextLevel = GameServerServerLevel.FishUnUse;
        GlobalTip.Instance?.StartPing();
    }

    protected override void OnFirstRun()
    {
        GlobalTip.Instance?.HideLoadingTip();
        Define.HaveEnterGame = true;
        Define.UpdateDataFromSever = true;
        PlayGameMusic();
        SoundManager.Surround($"{Sounds}/water");
        Data.m_accountData.HaveCatchFishScore = 0;
        AppConst.MyMatchScore = 0;
        GlobalTip.Instance?.GameBroadcastInit(true);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        SoundManager.Surround(null);
    }

    /// <summary>Everything has been loaded: the room comes to life. Messages reach its parts in this order.</summary>
    private void OnLoadComplete()
    {
        AddComponent<CMD_ReceiveFishRedPacket>();
        AddComponent<CMD_SendFishRedPacket>();

        var fish = Add<FishManager>("Empty_FishManager");
        fish.m_dicSpritesActive = m_dicSpritesActive;
        fish.IceTex = IceTex;
        Add<DataManager>("Empty_DataManager");
        var bullets = Add<BulletManager>("Empty_BulletManager");
        AddSea("Empty_LaunchManager");
        var seats = Add<SeatManager>("Empty_SeatManager");
        var buttons = Add<ButtonManager>("Empty_ButtonManger");
        var coins = Add<GoldManager>("Empty_GoldManager");
        Add<TouchManager>("Empty_TouchManager");
        var effects = Add<EffectMananger>("Empty_EffectManager");
        Add<MiniGameManager>("Empty_MiniGameManager");
        Add<ReconnectManager>("Empty_ReconnectManager");
        Object.AddComponent(OwnOf(typeof(CrashManager)));

        fish.CallBackFishSound = bullets.CallBackFishSound = seats.CallBackFishSound =
            buttons.CallBackFishSound = coins.CallBackFishSound = effects.CallBackFishSound = PlayFishAudio;
    }

    /// <summary>What the 3D room has in place of a part of this one.</summary>
    protected virtual Type OwnOf(Type part) => part;

    protected virtual void AddSea(string place) => Add<LaunchManager>(place).CallBackFishSound = PlayFishAudio;

    protected T Add<T>(string place)
        where T : Component =>
        (T)(Find("Empty_Fish/" + place) ?? throw new InvalidOperationException($"the room's template has no \"{place}\"")).AddComponent(OwnOf(typeof(T)));
}
