using Client.Framework;
using Client.Net;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The dialog of a festival.</summary>
/// <param name="activity">The number under which the server knows the festival.</param>
public abstract class FestivalDialog(string panel, ushort activity) : DrawPanel(panel)
{
    /// <summary>The server has told what there is to show.</summary>
    private bool _isOpen;

    protected tagActivityParameter curActivityInfo { get; private set; } = new();

    /// <summary>Where the time of the festival stands.</summary>
    protected virtual string TimeText => "";

    protected virtual string TimeLabel => "活动时间:";

    /// <summary>Tells those who press again meanwhile.</summary>
    protected virtual string Wait => "请等上一轮结束";

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.PurchaseDelivered, delivery =>
        {
            if (delivery.nItemCount > 0) OnDelivered(delivery);
        });
        // Payments bring what is traded here, too, and the bag is read after them.
        On(HallMessages.BagChanged, () =>
        {
            if (_isOpen) Refresh();
        });
    }

    protected override void OnFirstRun() => AskForPage(List, answer =>
    {
        ReceiveActivityList(answer);
        SendLoadActivity();
    });

    protected override void OnDraw() => Refresh();

    protected override void Load() => SendLoadActivity();

    protected static CMD_GP_LoadActivityInfo List => new() { dwActivityChannelID = Me.m_Channel };

    protected CMD_GP_ActiveRecord Records => new() { wActivityID = activity };

    protected void SendLoadActivity() => AskForPage<CMD_GP_SendActivityUserInfo>(CMD_Send.Activity(activity), Open);

    protected void Open(CMD_GP_SendActivityUserInfo data)
    {
        Init(data);
        _isOpen = true;
        Refresh();
    }

    /// <summary>What rolls over the festival comes when it comes.</summary>
    protected void SendGetActivityRecord() => AskAside<CMD_GP_ActiveRecordResult>(Records, records => ReceiveRecords(records.RecordList));

    // ---- what each festival does in its own way

    /// <summary>Shows what the server says of the festival.</summary>
    protected abstract void Init(CMD_GP_SendActivityUserInfo data);

    /// <summary>Shows what the player has now, and what he can press.</summary>
    protected abstract void Refresh();

    /// <summary>Something was bought.</summary>
    protected virtual void OnDelivered(CMD_GC_UserDomePayResult delivery) => LoadAgain();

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

    /// <param name="play">Plays what the server has drawn; it ends with <see cref="DrawPanel.Finish"/>.</param>
    /// <param name="price">In goods of purse and bag. What the festival counts itself, its dialog takes off.</param>
    protected void Stake(uint info, int operation, Action<CMD_GP_ActivityResult> play, params (int Goods, long Count)[] price) =>
        Draw(activity, info, operation, Wait, play, price: price);

    /// <summary>The festival's entry in the list says when it takes place, and for whom.</summary>
    protected void ReceiveActivityList(Packet[] answer)
    {
        if (answer[..^1].SelectMany(part => part.Read<CMD_GP_ActivityInfo>().ActivityStatus)
            .FirstOrDefault(entry => entry.wActivityID == activity) is not { } found)
            return;
        curActivityInfo = found;
        if (TimeText != "") Write(TimeText, found.szActiveTimeDes == "" ? "" : TimeLabel + found.szActiveTimeDes);
    }
}
