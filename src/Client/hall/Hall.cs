/*
 * Sets up the hall's scene and ties its parts together. OnCreated adds the components for the main
 * page, dialogs and room loading, and registers for HallMessages.Open; OnFirstRun then starts the
 * music and the loading of sprites. Show and Hide switch the finished hall on and off.
 */
using Client.Boot;
using Client.Framework;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>The hall: creates its parts, plays its music and sounds, and provides the pictures of all goods.</summary>
public sealed partial class Hall : HallBase, IView
{
    public static Hall? Instance { get; private set; }

    public void Show()
    {
        SetActive(true);
        HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.Hall;
        GetHolon("Empty_Main")?.Active = true;
        GetUIComponent<Skeleton>("HallBg_Yun")?.Play("animation");
    }

    public void Hide()
    {
        GetUIComponent<BrocastItem>("Hall_Broadcast_ShowMessage")?.StopRollMsg();
        GetHolon("Text_BroadcastIdle")?.Active = true;
        SetActive(false);
    }

    public void PlayBackgroundMusic() => SoundManager.PlayMusic("hall_sound1/hall");

    public void PlayHallAudio(HallSoundType hallSoundType) => Dialogs.PlayInHall(hallSoundType);

    /// <summary>Forwards requests for a dialog to the component that opens them.</summary>
    public override void ProcessEvent(MsgBase tmpMsg)
    {
        // The same message travels on under a new id, which HallDialog listens for with
        // OnButtonClick.
        tmpMsg.msgId = HallMessages.OpenDialog;
        SendMsg(tmpMsg);
    }

    protected override void OnCreated()
    {
        // Set before the parts are added, so that code they run on creation can already find the
        // hall.
        Instance = this;
        AddBehaviour();
        GetHolon("Empty_Main")!.AddComponent<Main>().CallBackHallSound = PlayHallAudio;
        GetHolon("Empty_Dialog")!.AddComponent<HallDialog>().CallBackHallSound = PlayHallAudio;
        GetHolon("Empty_HallLoad")!.AddComponent<RoomLoad>().Hide();
        GetHolon("Empty_Main")!.AddComponent<GameEnterManager>();
        RegisterSelf(this, msgIds = [HallMessages.Open]);
    }

    protected override void OnFirstRun()
    {
        PlayBackgroundMusic();
        LoadSprites();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // A newer hall may have taken over Instance, and must keep it.
        if (Instance == this) Instance = null;
    }
}
