using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Torpedoes: the player chooses one, the server allows aiming, and a press on a fish fires it.
public partial class ButtonManager
{
    /// <summary>With this many torpedoes or more, the player is asked how many to fire.</summary>
    private const int AskFrom = 5;

    /// <summary>Button of the strongest torpedo, the missile.</summary>
    private const string Missile = "Button_FishBtnsUseYulei";

    /// <summary>The torpedo that is being aimed, and how many will be fired; null otherwise. Selecting another torpedo doesn't change it.</summary>
    private (int Torpedo, int Count)? _aimed;

    /// <summary>1 while the list of torpedoes is open.</summary>
    protected int m_boomState { get; private set; }

    public void InitYuleiButton()
    {
        var count = Math.Max(Held(Goods.NuclearTorpedo.Item), 0);
        Badge("Text_Yulei", count);
        Show("Text_Yulei", count > 0);
    }

    /// <summary>Asks the server for permission to aim the chosen torpedo.</summary>
    public void SendUseYuleiTip()
    {
        if (AppConst.boomPrepareId <= 0) return;
        _aimed = (AppConst.boomPrepareId, AppConst.boomUseCount);
        AskBy("Button_Boom", TableRequests.AimTorpedo.Of(AppConst.boomPrepareId));
    }

    /// <summary>Fires the chosen torpedoes at a fish. Further presses do nothing until the player aims again.</summary>
    public void SendUseYulei(int fishId)
    {
        if (_aimed is not { } aimed) return;
        _aimed = null;
        TableRequests.UseItem.Send(aimed.Torpedo, fishId, aimed.Count);
    }

    /// <summary>Called when the player starts or stops aiming a torpedo.</summary>
    private void OnTorpedoStatus(CMD_S_TorStatus status)
    {
        if (status.wChairID != Data.m_accountData.m_wChairID) return;
        Enable("Button_Boom", true);
        if (status.bUsing) ShowTorpedoes(false);
    }

    private void OnTorpedoFired(CMD_S_UserFireTorpedo fired)
    {
        if (fired.chairId == Data.m_accountData.m_wChairID && fired is { nPropertyID: Goods.NuclearTorpedo.Item, mFishID: 0 }) FreeMissile();
    }

    /// <summary>Ends the missile's wait for an answer. The end of its mask then enables the button.</summary>
    private void FreeMissile() => Enable(Missile, GetHolon("Mask_Yulei") is { Active: false });

    private void UpdateBoomNum()
    {
        foreach (var torpedo in BoomConfig.boomConfigs.Keys)
        {
            var count = Math.Max(Held(torpedo), 0);
            Badge($"Text_{torpedo}", count);
            if (GetUIComponent<Button>($"Button_{torpedo}") is not { } button) continue;
            button.Transition = count > 0 ? Transition.Give : Transition.None;
            button.Find("Image")?.GetComponent<Image>()?.Color = count > 0 ? button.NormalColor : button.DisabledColor;
        }
        InitYuleiButton();
    }

    protected virtual void OnClickBoom()
    {
        if (OwnSeat?.IsUseYulei == true) return;
        ShowTorpedoes(m_boomState == 0);
        Show("Image_SelectBoom", false);
        AppConst.boomPrepareId = -1;
    }

    protected void BoomSelectCancle()
    {
        if (m_boomState == 1) OnClickBoom();
    }

    protected void ShowTorpedoes(bool on)
    {
        m_boomState = on ? 1 : 0;
        if (on && m_sysbtnState % 2 == 1) OnClickArrow();
        Show("ButtonBoomGroup", on);
    }

    protected virtual void OnClickBoomItem(int id)
    {
        if (AppConst.gameLevelCurrent == GameServerServerLevel.Fish1)
        {
            GlobalTip.Instance?.ShowErrorTip("新手渔村暂不能使用，请去更高级的场使用");
            return;
        }
        if (OwnSeat?.WanNengPao == true)
        {
            GlobalTip.Instance?.ShowFlyGameTips("万能炮状态不能使用道具");
            return;
        }
        if (OwnSeat?.IsUseYulei == true) return;

        var count = Held(id);
        AppConst.boomPrepareId = count < 1 ? -1 : id;
        ShowTorpedoes(false);
        if (count < 1)
        {
            GlobalTip.Instance?.ShowFlyGameTips("鱼雷数量不足！！");
            return;
        }
        if (count >= AskFrom)
        {
            RoomMessages.ChooseTorpedo.Send(id);
        }
        else
        {
            AppConst.boomUseCount = 1;
            SendUseYuleiTip();
        }
        SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[20]}");
    }

    /// <summary>Fires the missile, which needs no target. The next one has to wait for a second and for the server's answer.</summary>
    private void UseYulei()
    {
        if (Held(Goods.NuclearTorpedo.Item) < 1)
        {
            GlobalTip.Instance?.ShowFlyTips("您的核导弹数量不足！");
            return;
        }
        AskBy(Missile, TableRequests.UseNuclearTorpedo.Of(Goods.NuclearTorpedo.Item, 0, 1));
        Cover("Mask_Yulei", 1, () =>
        {
            Show("Mask_Yulei", false);
            if (!IsAsking(Missile)) Enable(Missile, true);
        });
    }
}
