using System.Runtime.CompilerServices;
using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Tables;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>View for rooms without levels: it leads the player straight to a table.</summary>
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

    /// <summary>For scripts: called when the view starts.</summary>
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
