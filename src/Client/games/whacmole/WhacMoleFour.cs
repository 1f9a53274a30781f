/*
 * Builds the whack-a-mole room and ties its life cycle together. Creation blocks touches, resets
 * the object pool, adds the parts and then subscribes to messages; the first run loads the mole
 * templates and waits for the server's configuration. Once that arrives, touches are allowed,
 * while a timeout or a lost connection leads back to the hall. The room also owns a single
 * countdown, shared by its callers, and undoes its global effects when destroyed.
 */
using System.Runtime.CompilerServices;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Games.GameWhacMole;

/// <summary>Root of the whack-a-mole room. Creates its parts, knows the players at the table, and returns to the hall.</summary>
public sealed partial class WhacMoleFour : WhacMoleBase
{
    public const string Bundle = "whac_mole";

    private const int Moles = 14;
    private const double ConfigLimit = 5;

    private CanvasGroup _touches = null!;

    /// <summary>Countdown to the boss.</summary>
    private CountTimeModel? TimeModel;

    /// <summary>
    /// Yields null as soon as the room is no longer alive, so callers use ?. and nothing has to
    /// clear it on destruction.
    /// </summary>
    public static WhacMoleFour? Instance { get => field is { IsAlive: true } ? field : null; private set; }

    public SpriteAtlas? WhacMoleUI { get; private set; }

    private static HallDataMgr Data => HallDataMgr.Instance;

    /// <summary>Plays one animation. The action is called at its end, or immediately if there is no skeleton.</summary>
    public static void SetSGAnimation(Skeleton? SG, string AniName, bool isloop = false, Action? _Func = null)
    {
        if (SG != null)
        {
            SG.Play(AniName, isloop, _Func);
            return;
        }
        LogToFile.Log($"SG 未找到！！AniName：{AniName}");
        // Without a skeleton the action still runs, so that steps chained to the end of an
        // animation are not left hanging.
        _Func?.Invoke();
    }

    /// <summary>Starts a countdown in seconds to zero, and stops the one before.</summary>
    public void CountTimeStart(float Times, Action<float> UpdateFunc, Action? EndFunc = null, Action? EndFunc2 = null)
    {
        CountTimeStop();
        // If Count returns null, the whole chain is skipped, TimeModel stays null and neither end
        // action is called. Otherwise EndFunc runs before EndFunc2.
        TimeModel = CountTime.Count(Times, StoonUpdateLevel.S)?.OnUpdate(UpdateFunc).OnEnd(() =>
        {
            EndFunc?.Invoke();
            EndFunc2?.Invoke();
        });
        if (TimeModel == null) return;
        TimeModel.IsDown = TimeModel.IsShowZero = true;
        TimeModel.Begin();
    }

    public void CountTimeStop()
    {
        TimeModel?.Stop();
        // Forgetting the model makes repeated calls harmless, as when a new countdown starts after
        // one was already stopped.
        TimeModel = null;
    }

    /// <summary>For scripts: a hammer has a new number of boxes.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void SetBoxCountByIndex(int index, int count)
    {
    }

    protected override void OnCreated()
    {
        Instance = this;
        // The room reacts to touches only after the server has sent its configuration.
        _touches = Object.GetOrAddComponent<CanvasGroup>();
        _touches.TakesTouches = false;
        AddBehaviour();
        // The pool is a singleton that outlives the room, so it is emptied of earlier objects here
        // and again in OnDestroyed.
        ObjectPool.GetSingleton().ResetPool();
        ResourceFactory.LoadRes(true, Bundle, "ui_whacmole_ui.spriteatlas", value => WhacMoleUI = value[0] as SpriteAtlas);
        // The parts must exist before the messages are handled: ReceiveRoomInfo uses
        // CaveManager.Instance without a null check.
        AddScript();
        AddMessages();
        Data.m_accountData.HaveCatchFishScore = 0;
        GlobalTip.Instance?.StartPing();
    }

    private void AddMessages()
    {
        On(MoleMessages.Scene, ReceiveRoomInfo);
        On(MoleMessages.Config, ReceiveGameConfig);
        On(MoleMessages.UserCameOrLeft, ReceiveOtherEnter);
        On(MoleMessages.Scores, ReceiveUserScore);
        // The account's own gold belongs to the player's seat, so no chair number has to be
        // converted.
        On(MoleMessages.PurchaseDelivered, () => ButtonManager.Instance?.RefreshMyCoin(WhacMoleDefine.Self, Data.m_accountData.m_UserScore, true));
        On(MoleMessages.ToHall, ReceiveToHall);
        On(MoleMessages.ServerLost, () => Lose("服务器断开连接", "打地鼠收到服务端断开链接！"));
        On(MoleMessages.NetworkLost, () => Lose("您已断开连接，请检查您的网络连接然后再次尝试。", "打地鼠收到客户端断开链接！"));
        On(MoleMessages.PoorNetwork, () => Lose("您当前网络欠佳，请检查您的网络然后再次尝试。", "打地鼠收到网路状态差！"));
    }

    protected override void OnFirstRun()
    {
        GlobalTip.Instance?.HideLoadingTip();
        // The configuration may arrive before the first run. Waiting is then skipped, because
        // ReceiveGameConfig, which ends the wait, has already run.
        if (ConfigData == null) GlobalTip.Instance?.BeginWait(this, this);
        // The timer isn't cancelled when the configuration arrives; it checks again after five
        // seconds and then does nothing.
        Tween.After(ConfigLimit, () =>
        {
            if (ConfigData == null) Lose("游戏配置失败，请检查网络稍候重试");
        }, realTime: true, this);
        PlayGameMusic(WhacMoleDefine.Meadow);
        for (var i = 1; i <= Moles; i++)
        {
            // Each callback captures its own name. Capturing i instead would let late callbacks
            // see 15, the value after the loop.
            var mole = $"Hamster{i}";
            ResourceFactory.LoadRes(true, Bundle, mole + ".prefab", value =>
            {
                if (value[0] is SceneObject template) ObjectPool.GetSingleton().SaveObjMode(mole, template);
                // Asks for moles from the callback of Hamster14, the last one requested, even if
                // that load gave no template.
                if (mole == $"Hamster{Moles}") RoomRequests.AskMoles.Send();
            });
        }
        GlobalTip.Instance?.GameBroadcastInit(true);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        CountTimeStop();
        ObjectPool.GetSingleton().ResetPool();
        GlobalTip.Instance?.StopPing();
        GlobalTip.Instance?.GameBroadcastInit(false);
    }

    /// <summary>Creates the parts of the room. They receive messages in this order.</summary>
    private void AddScript()
    {
        AddComponent<CMD_ReceiveWhacMole>();
        Add<ButtonManager>("Empty_ButtonManager");
        Add<CaveManager>("Empty_CaveManager").CallBackFishSound = PlayFishAudio;
        Add<BgManager>("Empty_BgManager");
        Add<EffectManager>("Empty_EffectManager").CallBackFishSound = PlayFishAudio;
        Add<PopDialogManager>("Empty_PopDialogManager").CallBackFishSound = PlayFishAudio;
        Add<GoldManager>("Empty_CoinManager");
    }

    /// <summary>
    /// Throws with the name of the missing child, so a template that doesn't match the code fails
    /// while the room is being created.
    /// </summary>
    private T Add<T>(string place)
        where T : Component, new() =>
        (Find(place) ?? throw new InvalidOperationException($"the room's template has no \"{place}\"")).AddComponent<T>();
}
