using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>
/// Opens what pops up over the 2D room: its own dialogs, and those of the hall that are of use at a table. Most templates
/// arrive as the answer to somebody else's request; the answer's id says which dialog they are.
/// </summary>
public partial class PopDialogManager : FishRedPackageBase
{
    private const string Room = "fish_redpackage_prefab";
    private const ushort AwardTip = 32169;
    private const ushort Broadcasts = 32357;

    /// <summary>The component of each dialog, named as in templates.</summary>
    private static readonly Dictionary<ushort, string> Dialogs = new()
    {
        [32300] = "SettingDialog",
        [32301] = "GameFishRedPackage.FishDescDialog",
        [32305] = "BindDialog",
        [32306] = "RegBagDialog",
        [32322] = "GameFishRedPackage.GameRule",
        [32226] = "CannonWingBagDialog",

        [32337] = "SCDialog",
        [32338] = "NewShopDialog",
        [32339] = "FastRechargeDialog",
        [32340] = "NewExchangeShopDialog",
        [32341] = "DailyBuyDialog",
        [32342] = "GiftBagDialog",
        [32343] = "NewVipFunctionDialog",
        [32344] = "TaskDialog",
        [32345] = "SevenDaysDialog",
        [32353] = "ZYFudaiAwardDialog",
        [32354] = "GloryVipDialog",
        [32355] = "CertificationDialog",
        [Broadcasts] = "HallMsgRecord",
        [AwardTip] = "AwardTipDialog",

        [32346] = "ChangeJadeDialog",
        [32347] = "CallSeaFishBossDialog",
        [32348] = "ChangeFlowerDialog",
        [32349] = "ChangeBoxDialog",
        [32350] = "ChangeLuckStonDialog",
        [32351] = "LuckDiceGamerDialog",
        [32352] = "LuckDiceRankDialog",
    };

    protected override void OnCreated()
    {
        AddBehaviour();
        AddMessages();
    }

    protected virtual void AddMessages()
    {
        On(RoomMessages.ShowIdleTip, PopExitTip);
        On(RoomMessages.HideIdleTip, DeExitTip);
        On(RoomMessages.OpenSettings, () => SendMsg(new HunkAssetRes(true, 19001, "hall_prefab", "Empty_Set.prefab", 32300)));
        On(RoomMessages.OpenOnlineRewards, () => Open<FishOnline>("Empty_OnlineReward"));
        On(RoomMessages.ChooseTorpedo, m => Open<FishYuLeiSelect>("Empty_FishYuLeiSelect")?.RefreshIcon(m));
        On(RoomMessages.OpenExit, () => Open<ExitDialog>("Empty_FishExit"));
        On(RoomMessages.ShowLevelUp, ShowLevelUp);
        On<HunkAssetResBack>(32356, InitializeBankruptcy);
        foreach (var reply in Dialogs.Keys) On<HunkAssetResBack>(reply, Open);
    }

    private void ShowLevelUp(MsgIntArrayInt level)
    {
        if (EffectMananger.Instance?.CoversRoom == true)
        {
            Tween.After(1, () => ShowLevelUp(level), realTime: true, this);
            return;
        }
        Find("Empty_PopLevelUp")?.DestroyNow();
        Open<LevelUpPop>("Empty_PopLevelUp")?.Fill(level);
    }

    protected virtual string ComponentOf(ushort reply) => Dialogs[reply];

    private void Open(HunkAssetResBack reply)
    {
        if (reply.value is not [SceneObject template, ..] || ComponentNames.Find(ComponentOf(reply.msgId)) is not { } type)
        {
            GlobalTip.Instance?.ShowFlyTips("未开放");
            return;
        }
        var open = Find(template.Name);
        if (reply.msgId == Broadcasts && open != null) return;
        open?.DestroyNow();
        var dialog = Place(template).AddComponent(type);
        if (dialog is RoomDialog own) own.CallBackFishSound = PlayFishAudio;
        if (dialog is not HallPanel panel) return;
        panel.CallBackHallSound = PlayHallAudio;
        panel.Blurs = reply.msgId == AwardTip ? null : GameCamera.FishCamera;
        panel.Show();
    }

    /// <summary>Opens a dialog of the room itself, whose bundles are open as long as the room is.</summary>
    protected T? Open<T>(string template, string bundle = Room)
        where T : RoomDialog, new()
    {
        T? dialog = null;
        ResourceFactory.LoadRes(true, bundle, template + ".prefab", value =>
        {
            if (value is not [SceneObject found] || Find(found.Name) != null) return;
            dialog = Place(found).AddComponent<T>();
            dialog.CallBackFishSound = PlayFishAudio;
        });
        return dialog;
    }

    private SceneObject Place(SceneObject template)
    {
        var dialog = Util.Instantiate(template);
        dialog.SetParent(Object, keepWorld: false);
        return dialog;
    }

    private void PlayFishAudio(FishSoundType sound)
    {
        if (sound == FishSoundType.Click) SoundManager.Play("fish_sound1/sfx_click");
    }

    private void PlayHallAudio(HallSoundType sound)
    {
        switch (sound)
        {
            case HallSoundType.Click: SoundManager.Play("fish_sound1/sfx_click"); break;
            case HallSoundType.Close: SoundManager.Play("hall_sound1/sfx_close"); break;
        }
    }
}
