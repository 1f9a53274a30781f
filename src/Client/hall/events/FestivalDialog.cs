using Client.Framework;
using Client.Net;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>
/// The dialog of a festival. The server draws and pays; a dialog asks it, plays what it answered, and then shows the award.
/// </summary>
/// <param name="activity">The number under which the server knows the festival.</param>
public abstract class FestivalDialog(string panel, ushort activity) : ServicePanel(panel)
{
    /// <summary>How long an answer is awaited; a draw without one blocks the next draws meanwhile.</summary>
    protected const double Patience = 15;

    /// <summary>The award of a draw that is still played.</summary>
    private Action? _award;

    protected tagActivityParameter curActivityInfo { get; private set; } = new();

    /// <summary>A draw runs, from the press to its award.</summary>
    protected bool ltIsPlaying { get; private set; }

    protected static HallDataMgr Data => HallDataMgr.Instance;

    /// <summary>Where the time of the festival stands.</summary>
    protected virtual string TimeText => "";

    /// <summary>Tells those who press again meanwhile.</summary>
    protected virtual string Wait => "请等上一轮结束";

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.Activities, ReceiveActivityList);
        On(HallMessages.ActivityPlayer, data =>
        {
            if (data.wActivityID != activity) return;
            Init(data);
            Refresh();
        });
        On(HallMessages.ActivityResult, ReceiveAward);
        On(HallMessages.ActivityRecords, records => ReceiveRecords(records.RecordList));
        On(HallMessages.PurchaseDelivered, delivery =>
        {
            if (delivery.nItemCount > 0) OnDelivered(delivery);
        });
    }

    protected override void OnFirstRun()
    {
        Ask(new CMD_GP_LoadActivityInfo { dwActivityChannelID = Me.m_Channel });
        SendLoadActivity();
    }

    /// <summary>Who leaves in the middle of a draw gets what he has won.</summary>
    protected override void OnClosing()
    {
        if (_award != null) Finish();
    }

    protected void SendLoadActivity() => Ask(CMD_Send.Activity(activity));

    protected void SendGetActivityRecord() => Ask(new CMD_GP_ActiveRecord { wActivityID = activity });

    // ---- what each festival does in its own way

    /// <summary>Shows what the server says of the festival.</summary>
    protected abstract void Init(CMD_GP_SendActivityUserInfo data);

    /// <summary>Shows what the player has now, and what he can press.</summary>
    protected abstract void Refresh();

    /// <summary>Something was bought.</summary>
    protected virtual void OnDelivered(CMD_GC_UserDomePayResult delivery) => SendLoadActivity();

    /// <summary>Plays what the server has drawn; it ends with <see cref="Finish"/>.</summary>
    protected virtual void PlayResult(CMD_GP_ActivityResult result) => Finish();

    /// <summary>Lets the strip tell what others have won.</summary>
    protected virtual void ReceiveRecords(tagActiveRecord[] records)
    {
        if (GetHolon("Broadcast")?.GetComponent<BrocastItem>() is not { Object.ActiveInHierarchy: true } strip) return;
        foreach (var record in records) strip.StartRollMsg(GetRecordString(record));
    }

    protected virtual string GetRecordString(tagActiveRecord data) =>
        data.wItemCount == 0 ? "" : $"恭喜贵族{data.wMemberOrder}“{TextLayout.Escape(data.szNickName)}”{data.szRecordDes}，获得<color=yellow>{FirstOf(data)}</color>";

    /// <summary>"5000金币", but "3个彩旗".</summary>
    protected static string FirstOf(tagActiveRecord data)
    {
        var goods = data.GoodsInfo[0];
        return $"{goods.lPropertyCount}{(goods.dwPropertyID == Goods.Gold.ID ? "" : "个")}{Define.GoodsName(goods.dwPropertyID)}";
    }

    // ---- draws

    /// <summary>Asks the server to draw. One draw runs at a time.</summary>
    protected bool Stake(uint info, int operation)
    {
        if (ltIsPlaying)
        {
            GlobalTip.Instance?.ShowFlyTips(Wait);
            return false;
        }
        ltIsPlaying = true;
        Refresh();
        Ask(CMD_Send.Reward(activity, info, (ushort)operation));
        Tween.After(Patience, Finish, realTime: false, this, id: "FestivalPatience");
        return true;
    }

    /// <summary>The draw is over: its award is paid and shown, and the next one may begin.</summary>
    protected void Finish()
    {
        var award = _award;
        (ltIsPlaying, _award) = (false, null);
        award?.Invoke();
        Refresh();
    }

    // ---- parts of the dialog

    /// <summary>Goods with their picture and their count.</summary>
    protected static void ShowGoods(SceneObject? image, SceneObject? text, int goods, string count)
    {
        image?.GetComponent<Image>()?.Sprite = Hall.Instance?.GetHallAtlas($"property{goods}");
        text?.GetComponent<Text>()?.Value = count;
    }

    private void ReceiveActivityList(CMD_GP_ActivityInfo list)
    {
        if (Array.Find(list.ActivityStatus, entry => entry.wActivityID == activity) is not { } found) return;
        curActivityInfo = found;
        if (TimeText != "") SetText(TimeText, found.szActiveTimeDes == "" ? "" : $"活动时间:{found.szActiveTimeDes}");
    }

    private void ReceiveAward(CMD_GP_ActivityResult result)
    {
        // Somebody else's answer.
        if (!ltIsPlaying || _award != null) return;
        Tween.Kill("FestivalPatience");
        if (!result.bSuccessed)
        {
            GlobalTip.Instance?.ShowFlyTips(result.szNotifyContent);
            Finish();
            return;
        }
        _award = () => NewActivityDialog.ShowCommonAwardTip(result.cbAwardCount, result.GoodsInfo, result.cbEquipCount, result.EquipInfo, isPool: false);
        PlayResult(result);
    }
}
