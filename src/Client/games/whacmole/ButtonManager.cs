using System.Runtime.CompilerServices;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;
using static Client.Games.GameWhacMole.WhacMoleDefine;
using static Protocol.CMD_WhacMoleServer;

namespace Client.Games.GameWhacMole;

/// <summary>Controls around the field: hammers, seats, progress towards the boss, and the menu.</summary>
public sealed partial class ButtonManager : WhacMoleBase
{
    private bool VoiceFlag;

    public static ButtonManager? Instance { get => field is { IsAlive: true } ? field : null; private set; }

    private static CMD_PM_S_ServerConfigFour? Config => WhacMoleFour.Instance?.ConfigData;

    private static HallDataMgr Data => HallDataMgr.Instance;

    /// <summary>Shows the prices and the balance that the server has sent for this table.</summary>
    public void SetBtnConfig()
    {
        var config = Config!;
        for (var i = 0; i < Hammers; i++) Write($"HummerText{i + 1}", config.nBaseScore[i].ToString());
        RefreshMyCoin(Self, config.i64Score, true);
        RefreshHammerProgress();
        // A request from before a lost connection won't be answered any more.
        FreeBoxes();
        Tween.After(AppConst.ChangeRoomTime, static () => AppConst.CanChangeRomm = true, realTime: true, owner: null);
    }

    public void SetChangeButtonState(bool interactable) => Enable("Button_ChangeRoom", interactable);

    /// <summary>For scripts: a new box has reached its button (true), or all boxes have been opened (false).</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public void RefreshBoxCount(bool isMore)
    {
    }

    protected override void OnCreated()
    {
        Instance = this;
        // Shown until the server sends the state of the table: the balance from the hall, and empty seats.
        RefreshMyCoin(Self, Data.m_accountData.m_UserScore, true);
        for (var seat = 0; seat < Self; seat++) ShowSeat(seat, taken: false);
        On(MoleMessages.HammerChanged, SwitchHummer);
        On(MoleMessages.BoxOpened, FreeBoxes);
        On(MoleMessages.SceneEnds, end => RefreshAttackCount(end.wGameLevel, end.AttackProgress));
    }

    protected override void OnFirstRun()
    {
        AddButtonListenser("Button_Play", () => SetContinuity(true));
        AddButtonListenser("Button_Cancel", () => SetContinuity(false));
        for (byte i = 0; i < Hammers; i++)
        {
            var hammer = i;
            AddButtonListenser($"Button_Hummer{i}", () => HummerSelect(hammer));
        }
        AddButtonListenser("Button_Menu", MenuShow);
        AddButtonListenser("Button_Once", GetBoxAward);
        AddButtonListenser("Button_Voice", ChangeVoice);
        AddButtonListenser("Button_Exit", ExitGame);
        AddButtonListenser("Button_Rule", ShowRule);
        AddButtonListenser("Button_ChangeRoom", OnClickChangeRoom);
        InitUI();
        ChangeVoiceFlag();
    }

    private void InitUI()
    {
        WebImageDataMgr.Instance.ShowHead(GetUIComponent<Image>($"Image_PlayerHead{Self}"), Data.m_accountData.m_pUserIcon);
        Write($"WhacMole_NickName{Self}", Data.m_accountData.m_pNickName);
        Show("Menu_Area", false);
        HideDice(Self);
        SetContinuity(false);
        HummerSelect(0);
    }

    // ---- menu

    private void MenuShow()
    {
        if (GetHolon("Menu_Area") is not { } menu) return;
        menu.Active = !menu.Active;
        // The menu's 退出 leaves without a question.
        if (menu.Active) SceneManager.Instance.PrepareHall();
    }

    /// <summary>Allows the next box to be opened.</summary>
    private void FreeBoxes() => GetUIComponent<Button>("Button_Once")?.Decide(true);

    private void GetBoxAward() => GetUIComponent<Button>("Button_Once")?.Ask(RoomRequests.OpenMoleBox.Of(WhacMoleFour.Instance!.GetCurBaseScore()));

    private void ShowRule() => MoleMessages.OpenRules.Send();

    private void ExitGame() => WhacMoleFour.Instance?.ExitGame();

    private void OnClickChangeRoom()
    {
        if (!AppConst.CanChangeRomm)
        {
            GlobalTip.Instance?.ShowErrorTip("请勿频繁换桌");
            return;
        }
        AppConst.CanChangeRomm = false;
        Scene.Find("WhacMoleFour")?.GetComponent<CanvasGroup>()?.TakesTouches = false;
        Data.m_loginSetting.m_bStartGame = GameState.TabelChange;
        // The clocks of this table's scene and its frost are in front of the banner.
        MoleMessages.CountScene.Send(Meadow, 0);
        MoleMessages.ClearEffects.Send();
        MoleMessages.ShowCheckPoint.Send(Meadow, () => RoomRequests.ChangeTable.Send());
    }

    private void ChangeVoice()
    {
        AppConst.EffectVolume = AppConst.MusicVolume = VoiceFlag ? 0 : 0.5f;
        SoundMessages.MusicVolume.Send(AppConst.MusicVolume);
        SoundMessages.EffectVolume.Send(AppConst.EffectVolume);
        ChangeVoiceFlag();
    }

    private void ChangeVoiceFlag()
    {
        VoiceFlag = AppConst.EffectVolume > 0 || AppConst.MusicVolume > 0;
        Show("Button_VoiceO", VoiceFlag);
        Show("Button_VoiceOT", VoiceFlag);
        Show("Button_VoiceC", !VoiceFlag);
        Show("Button_VoiceCT", !VoiceFlag);
    }


    private void Enable(string button, bool on) => GetUIComponent<Button>(button)?.Interactable = on;
}
