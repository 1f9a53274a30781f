using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_FishRedPacketServer;

namespace Client.Fishing.GameFishRedPackage;

// Skills: how many the player has, their requests, and the mask that shows the remaining time.
public partial class ButtonManager
{
    private const int SkillVip = 3;

    private void InitCallButton()
    {
        Refresh(Skill.CallFish);
        Show(Skill.CallFish.Button, SeaRules.Current.CallsFish && Config?.nGameType == 1);
        CloseRail();
    }

    protected static long Held(int item) => Data.m_bag.GetValueOrDefault(item);

    /// <summary>Shows how many of a skill's items are left, or the price of one if there are none.</summary>
    private void Refresh(Skill skill)
    {
        var count = Math.Max(Held(skill.Item), 0);
        Badge(skill.Count, count);
        Write(skill.PriceText, Define.PropertyPrice[skill.Price].ToString());
        Show(skill.Count, count > 0);
        Show(skill.PriceIcon, count == 0);
        Show(skill.PriceText, count == 0);
    }

    /// <summary>Updates all counters after the bag has changed.</summary>
    public void PropertyReflesh()
    {
        foreach (var skill in Skill.All) Refresh(skill);
        InitCallButton();
        InitCallBossButton(Goods.CallSeaGod.Item);
        InitYuleiButton();
    }

    private protected virtual void Use(Skill skill)
    {
        if (OwnSeat?.WanNengPao == true)
        {
            GlobalTip.Instance?.ShowFlyGameTips("万能炮状态不能使用道具");
            return;
        }
        if (skill == Skill.Rage || skill == Skill.Scatter)
        {
            if (Data.m_accountData.m_MemberOrder < SkillVip)
            {
                GlobalTip.Instance?.ShowErrorTip($"vip{SkillVip}才能使用{(skill == Skill.Rage ? "狂暴" : "散射")}");
                return;
            }
        }
        AskBy(skill.Button, TableRequests.UseItem.Of(skill.Item, 0, 1));
    }

    /// <summary>Shows that the server has started a skill, and removes its item from the bag.</summary>
    private void Start(Skill skill, int seconds)
    {
        Enable(skill.Button, false);
        if (seconds > 0) Cover(skill, seconds);
        if (Held(skill.Item) > 0) Data.m_bag.IncrementalUpdate(skill.Item, -1);
        Refresh(skill);
    }

    private void Cover(Skill skill, int seconds, Action? whenOver = null) => Cover(skill.Mask, seconds, whenOver);

    private void Cover(string name, int seconds, Action? whenOver)
    {
        Tween.Kill(name);
        Show(name, true);
        if (GetUIComponent<Image>(name) is not { } mask) return;
        mask.FillAmount = 1;
        var fill = mask.TweenFill(0, seconds).Ease(Ease.Linear).Id(name);
        if (whenOver != null) fill.OnComplete(whenOver);
    }

    private void End(Skill skill)
    {
        Tween.Kill(skill.Mask);
        Show(skill.Mask, false);
        Enable(skill.Button, true);
    }

    /// <summary>Clears a skill's flag after its time, in case the server doesn't report the end.</summary>
    private void ClearAfter(int seconds, string id, Action clear)
    {
        Tween.Kill(id);
        Tween.After(seconds, clear, realTime: false, this, id);
    }

    private void StartIce(int seconds)
    {
        SoundManager.Play("fish_sound1/icestart");
        Start(Skill.Freeze, seconds);
    }

    private void StartCallFish(int seconds)
    {
        Start(Skill.CallFish, seconds);
        Cover(Skill.CallFish, seconds, () => End(Skill.CallFish));
    }

    private void StartLock(int seconds)
    {
        SoundManager.Play("fish_sound1/lockstart");
        Define.LockFish = true;
        if (seconds > 0) ClearAfter(seconds, "FishBtn_LockSEQ", static () => Define.LockFish = false);
        RoomMessages.OwnAimOn.Send();
        RoomMessages.AimOn.Send(Data.m_accountData.m_wChairID);
        RoomMessages.AutoFireOn.Send();
        OwnSeat?.ShowLockTip(true);
        Start(Skill.Lock, seconds);
    }

    /// <summary>Ends the lock skill. While rage is active, the cannon stays locked on its fish.</summary>
    private void EndLock()
    {
        Log.Info("锁定道具使用结束");
        Tween.Kill("FishBtn_LockSEQ");
        Define.LockFish = false;
        OwnSeat?.ShowLockTip(false);
        if (Define.RageFish) return;
        RoomMessages.OwnAimOff.Send();
        StopFiring();
        End(Skill.Lock);
    }

    private void StartRage(int seconds)
    {
        if (seconds > 0)
        {
            Define.RageFish = true;
            ClearAfter(seconds, "FishBtn_RageSEQ", static () => Define.RageFish = false);
            Cover(Skill.Lock, seconds);
            Enable(Skill.Lock.Button, false);
            RoomMessages.OwnAimOn.Send();
        }
        RoomMessages.OwnRageOn.Send();
        RoomMessages.AutoFireOn.Send();
        Start(Skill.Rage, seconds);
    }

    private void EndRage()
    {
        Log.Info("狂暴道具使用结束");
        Tween.Kill("FishBtn_RageSEQ");
        RoomMessages.OwnRageOff.Send();
        End(Skill.Rage);
        if (Define.LockFish) return; // The lock skill is still active, and does the rest when it ends.
        End(Skill.Lock);
        RoomMessages.OwnAimOff.Send();
        StopFiring();
    }

    protected virtual void StartScatterloa(int seconds)
    {
        if (seconds > 0)
        {
            Define.IsScatterloa = true;
            ClearAfter(seconds, "FishBtn_ScatterloaSEQ", static () => Define.IsScatterloa = false);
        }
        Start(Skill.Scatter, seconds);
    }

    protected virtual void EndScatterloa()
    {
        Log.Info("散射道具使用结束");
        Tween.Kill("FishBtn_ScatterloaSEQ");
        End(Skill.Scatter);
    }

    /// <summary>Stops the fire that a skill has started, unless the player has switched on automatic fire.</summary>
    private void StopFiring()
    {
        if (OwnSeat?.IsAuto != true) RoomMessages.AutoFireOff.Send();
    }

    /// <summary>Enables the button of a skill that the server has refused. Other buttons go on waiting for their answers.</summary>
    private void OnSkillRefused(CMD_S_UserPropertyError refused)
    {
        if (refused.wChairID != Data.m_accountData.m_wChairID) return;
        if (refused.nProID == Goods.NuclearTorpedo.Item) FreeMissile();
        else if (Array.Find(Skill.All, skill => skill.Item == refused.nProID) is { } skill) FreeIfIdle(skill.Button, skill.Mask);
    }

    /// <summary>Enables the buttons after a reconnect, because earlier requests won't be answered any more.</summary>
    private void PropertyError()
    {
        PropertyReflesh();
        foreach (var skill in Skill.All) FreeIfIdle(skill.Button, skill.Mask);
        FreeMissile();
        Enable("Button_Boom", true);
        Enable("Button_redbag", true);
    }

    /// <summary>Enables a button, unless its skill is still active.</summary>
    private void FreeIfIdle(string button, string mask)
    {
        if (GetHolon(mask) is { Active: false }) Enable(button, true);
    }
}
