using System.Runtime.CompilerServices;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Stands between the hall and a room that has no levels: whoever comes is led to a table at once.</summary>
public sealed class FishRoom : FishRedPackageRoomBase, IView
{
    public void Show()
    {
        SetActive(true);
        HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.ReadpacketRoom;
        RoomEntry.Enter(new RoomChoice(SceneManager.Instance.m_waitAddRoom, GameServerServerLevel.Undefined));
    }

    public void Hide() => SetActive(false);

    public void PlayBackgroundMusic() => SoundManager.PlayMusic("hall_sound1/hall");

    /// <summary>For scripts: the view begins.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void AddCallBackRoomSound()
    {
    }

    protected override void OnCreated()
    {
        AddBehaviour();
        Find("Empty_FishRedPackageRoomLoad")!.AddComponent<RoomLoad>().Hide();
    }

    protected override void OnFirstRun() => AddCallBackRoomSound();
}
