using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;

namespace Client.Fishing.GameFishRedPackage;

// Torpedoes: one is chosen, the server lets the player aim, and a press on a fish sets it off.
public partial class ButtonManager
{
    /// <summary>Who owns more is asked how many shall go off.</summary>
    private const int AskFrom = 5;

    /// <summary>1 while the torpedoes are offered.</summary>
    protected int m_boomState { get; private set; }

    public void InitYuleiButton()
    {
        var count = Math.Max(Held(Goods.NuclearTorpedo.Item), 0);
        Badge("Text_Yulei", count);
        Show("Text_Yulei", count > 0);
    }

    /// <summary>Tells the server that the player wants to aim.</summary>
    public void SendUseYuleiTip()
    {
        if (AppConst.boomPrepareId > 0) TableRequests.AimTorpedo.Send(AppConst.boomPrepareId);
    }

    /// <summary>Uses the chosen torpedoes on a fish.</summary>
    public void SendUseYulei(int fishId) => TableRequests.UseItem.Send(AppConst.boomPrepareId, fishId, AppConst.boomUseCount);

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

    /// <summary>The strongest one has a button of its own, and needs no target.</summary>
    private void UseYulei()
    {
        if (Held(Goods.NuclearTorpedo.Item) < 1)
        {
            GlobalTip.Instance?.ShowFlyTips("您的核导弹数量不足！");
            return;
        }
        TableRequests.UseNuclearTorpedo.Send(Goods.NuclearTorpedo.Item, 0, 1);
        Enable("Button_FishBtnsUseYulei", false);
        Cover("Mask_Yulei", 1, () =>
        {
            Enable("Button_FishBtnsUseYulei", true);
            Show("Mask_Yulei", false);
        });
    }
}
