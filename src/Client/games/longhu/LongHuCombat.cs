using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Games.LongHu;

/// <summary>Root of the dragon-and-tiger room. Creates its parts, plays its music, and returns to the hall.</summary>
public sealed class LongHuCombat : LongHuCombatBase
{
    private const double ExitDelay = 1;

    /// <summary>Length of the music in seconds. The room's music starts again after this time, even if other music is playing.</summary>
    private const double Music = 33.528;

    public void PlayFishAudio(FishSoundType sound)
    {
        var file = sound switch
        {
            FishSoundType.Click => "sfx_click",
            FishSoundType.Close => "sfx_close",
            FishSoundType.Coin => "sfx_getcoin",
            FishSoundType.Shoot1 => "sfx_shoot1",
            FishSoundType.Shoot2 => "sfx_shoot2",
            FishSoundType.Shoot3 => "sfx_shoot3",
            _ => null,
        };
        if (file != null) SoundManager.Play($"fish_sound1/{file}");
        else if (sound != FishSoundType.CoinBigFish) Log.Info($"no sound file for {sound}");
    }

    protected override void OnCreated()
    {
        ObjectPool.GetSingleton().ResetPool();
        AddBehaviour();
        AddComponent<CMD_ReceiveLonghu>();
        AddComponent<CMD_SendLonghu>();
        AddComponent<PopDialogManager>();
        AddComponent<ButtonManager>();
        AddComponent<GameplayManager>();
        On(CardMessages.Leave, ExitGame);
        On<MsgUInt>(CardMessages.UserLeft, OtherUserExit);
        On(CardMessages.ServerLost, OnServerDisconnect);
        On(CardMessages.NetworkLost, OnClientDisconnect);
    }

    protected override void OnFirstRun()
    {
        GlobalTip.Instance?.HideLoadingTip();
        PlayMusic();
        Tween.Every(Music, PlayMusic, realTime: true, this);
    }

    private void PlayMusic() => SoundManager.PlayMusic("longhucombat_sound/bgm");

    /// <summary>Leaves the table. The hall opens after a second, even if the server doesn't answer.</summary>
    private void ExitGame()
    {
        CardRequests.Leave.Send();
        Tween.After(ExitDelay, Leave, realTime: false, this);
    }

    /// <summary>Opens the hall when the server reports that the player has left.</summary>
    private void OtherUserExit(MsgUInt msg)
    {
        if (msg.value == HallDataMgr.Instance.m_accountData.m_dwUserID) Leave();
    }

    private void Leave()
    {
        AppConst.gameSvr.Disconnect();
        GameOverBackToHall();
        HallDataMgr.Instance.m_accountData.ResetEphemeralData();
        ObjectPool.GetSingleton().ResetPool();
    }

    private void OnServerDisconnect() => GlobalTip.Instance?.ShowErrorTip("服务器断开连接", GameOverBackToHall);

    private void OnClientDisconnect() => GlobalTip.Instance?.ShowErrorTip("您已断开连接，请检查您的网络连接然后再次尝试。", GameOverBackToHall);

    private void GameOverBackToHall() => ViewMessages.ExitGame.Send(SceneManager.Instance.m_waitAddGame);
}
