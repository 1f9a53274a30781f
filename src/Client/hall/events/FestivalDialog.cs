using Client.Framework;
using Client.Net;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_GC_USER;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Base class of festival dialogs.</summary>
/// <param name="activity">ID of the festival's activity.</param>
public abstract class FestivalDialog(string panel, ushort activity) : DrawPanel(panel)
{
    /// <summary>Whether the server has sent the festival's data.</summary>
    private bool _isOpen;

    protected override bool IsFilled => _isOpen;

    protected tagActivityParameter curActivityInfo { get; private set; } = new();

    /// <summary>Name of the text that shows when the festival takes place.</summary>
    protected virtual string TimeText => "";

    protected virtual string TimeLabel => "活动时间:";

    /// <summary>Message for players who try to draw again before the end.</summary>
    protected virtual string Wait => "请等上一轮结束";

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.PurchaseDelivered, delivery =>
        {
            if (delivery.nItemCount > 0) OnDelivered(delivery);
        });
        // Payments can also bring goods that are used here. The bag is updated a moment later.
        On(HallMessages.BagChanged, () =>
        {
            if (_isOpen) Refresh();
        });
    }

    protected override void OnFirstRun() => Load();

    protected override void OnDraw() => Refresh();

    /// <summary>Also loads the list, which contains the dates.</summary>
    protected override void Load() => AskForPage(List, answer =>
    {
        ReceiveActivityList(answer);
        SendLoadActivity();
    });

    protected static CMD_GP_LoadActivityInfo List => new() { dwActivityChannelID = Me.m_Channel };

    protected CMD_GP_ActiveRecord Records => new() { wActivityID = activity };

    protected void SendLoadActivity() => AskForPage<CMD_GP_SendActivityUserInfo>(CMD_Send.Activity(activity), Open);

    protected void Open(CMD_GP_SendActivityUserInfo data)
    {
        Init(data);
        _isOpen = true;
        Refresh();
    }

    /// <summary>Loads what others have won, without blocking the player.</summary>
    protected void SendGetActivityRecord() => AskAside<CMD_GP_ActiveRecordResult>(Records, records => ReceiveRecords(records.RecordList));

    // ---- different in each festival

    /// <summary>Shows the server's data of the festival.</summary>
    protected abstract void Init(CMD_GP_SendActivityUserInfo data);

    /// <summary>Shows the player's current goods, and enables or disables buttons.</summary>
    protected abstract void Refresh();

    /// <summary>Called after a purchase.</summary>
    protected virtual void OnDelivered(CMD_GC_UserDomePayResult delivery) => LoadAgain();

    /// <summary>Shows what others have won as rolling texts.</summary>
    protected virtual void ReceiveRecords(tagActiveRecord[] records)
    {
        if (GetHolon("Broadcast")?.GetComponent<BrocastItem>() is not { Object.Parent.ActiveInHierarchy: true } strip) return;
        foreach (var record in records) strip.StartRollMsg(GetRecordString(record));
    }

    protected virtual string GetRecordString(tagActiveRecord data) =>
        data.wItemCount == 0 ? "" : $"恭喜贵族{data.wMemberOrder}“{TextLayout.Escape(data.szNickName)}”{data.szRecordDes}，获得<color=yellow>{FirstOf(data)}</color>";

    /// <summary>Formats the first goods of a record: "5000金币", but "3个彩旗".</summary>
    protected static string FirstOf(tagActiveRecord data)
    {
        var goods = data.GoodsInfo[0];
        return $"{goods.lPropertyCount}{(goods.dwPropertyID == Goods.Gold.ID ? "" : "个")}{Define.GoodsName(goods.dwPropertyID)}";
    }

    // ---- draws

    /// <param name="play">Plays the server's result; has to call <see cref="DrawPanel.Finish"/> at the end.</param>
    /// <param name="price">Price in goods of the purse and the bag. Goods that only the festival counts are deducted by its dialog.</param>
    protected void Stake(uint info, int operation, Action<CMD_GP_ActivityResult> play, params (int Goods, long Count)[] price) =>
        Draw(activity, info, operation, Wait, play, price: price);

    /// <summary>Reads the festival's entry in the list, which contains its dates and the required noble level.</summary>
    protected void ReceiveActivityList(Packet[] answer)
    {
        if (answer[..^1].SelectMany(part => part.Read<CMD_GP_ActivityInfo>().ActivityStatus)
            .FirstOrDefault(entry => entry.wActivityID == activity) is not { } found)
            return;
        curActivityInfo = found;
        if (TimeText != "") Write(TimeText, found.szActiveTimeDes == "" ? "" : TimeLabel + found.szActiveTimeDes);
    }
}
