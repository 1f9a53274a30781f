/*
 * Lists the kept broadcasts and adds new ones while the dialog is open, with ReceiveNewMsg
 * handling both. It puts each text on top, so MsgRecord has to run from oldest to newest for the
 * order to be right. OnClickSend only checks the input and answers with a tip or a question.
 */
using Client.Framework;
using Client.Ui;
using Engine;

namespace Client.Hall;

/// <summary>The broadcasts since the start, newest first, and an input field for the player's own, which can't be sent yet.</summary>
public sealed class HallMsgRecord() : HallPanel("Empty_MsgRecord")
{
    private const int LowestVip = 3;
    /// <summary>
    /// Measured by StrLength, not in characters; the tip gives the same limit as 30 Chinese
    /// characters, which is two units for each.
    /// </summary>
    private const int MostLetters = 60;

    public void OnClickSend()
    {
        var text = GetUIComponent<InputField>("Empty_MR_Input")?.Value ?? "";
        var me = HallDataMgr.Instance.m_accountData;
        if (text == "") GlobalTip.Instance?.ShowFlyTips("请输入内容");
        else if (me.m_MemberOrder < LowestVip) GlobalTip.Instance?.ShowMessageBoxOkCanel("您的VIP不足，VIP3才能使用广播哦！", () => Dialogs.Open(HallButtonClick.Shop));
        else if (me.m_Ingot < 1) GlobalTip.Instance?.ShowFlyTips("您的钻石不足！");
        else if (Functions.StrLength(text) > MostLetters) GlobalTip.Instance?.ShowFlyTips("最多输入30个汉字哦！");
        else GlobalTip.Instance?.ShowFlyTips("消息数量已超过上限！");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.BroadcastKept, ReceiveNewMsg);
    }

    protected override void OnFirstRun() => GlobalTip.Instance?.MsgRecord.ForEach(ReceiveNewMsg);

    /// <summary>Replaces bright colours, made for the dark strip of broadcasts, with dark ones for the white page.</summary>
    private static string WithDarkColors(string text) => text.Replace("<color=yellow>", "<color=#8A3F06>").Replace("<color=#14DA42>", "<color=#1F7A2A>");

    private void ReceiveNewMsg(string text)
    {
        GetHolon("Text_NoMsg")?.Active = false;
        var list = GetHolon("Empty_MR_Content");
        // Each broadcast takes two children. This one is moved to the top first, so that the text,
        // moved there after it, ends up directly above it.
        Bundles.Template("hall_prefab/Empty_MsgRecord_Item2.prefab").Clone(list).SetAsFirstSibling();
        var line = Bundles.Template("hall_prefab/Empty_MsgRecord_Item.prefab").Clone(list);
        line.GetComponent<Text>()?.Value = WithDarkColors(text);
        line.SetAsFirstSibling();
        // The limit is doubled for the same reason, and the oldest pair goes together.
        if (list!.Children.Count > 2 * GlobalTip.MostRecords) Array.ForEach([.. list.Children.TakeLast(2)], static old => old.Destroy());
    }
}
