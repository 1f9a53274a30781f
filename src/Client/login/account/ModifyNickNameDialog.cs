using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;

namespace Client.Login;

/// <summary>Changes the nickname, which costs a card.</summary>
public sealed class ModifyNickNameDialog() : HallPanel("MNN_Panel_Small")
{
    /// <summary>What was asked for, until the server agrees.</summary>
    private string TempNick = "";

    public void SendModifyNickName()
    {
        var name = GetUIComponent<InputField>("MNN_NickName_Input")!.Value;
        if (name.Length is < 2 or > 30)
        {
            GlobalTip.Instance?.ShowFlyTips("请输入正确格式昵称");
            return;
        }
        TempNick = name;
        SendMsg(new MsgStringByte(15049, name, HallDataMgr.Instance.m_accountData.m_cbGender));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.NameAccepted, () =>
        {
            HallDataMgr.Instance.m_accountData.m_pNickName = TempNick;
            HallDataMgr.Instance.m_bag.IncrementalUpdate(Goods.NickNameCard.Item, -1);
            GlobalTip.Instance?.ShowFlyTips("修改昵称成功");
            foreach (var id in new ushort[] { HallMessages.NameChanged, 15138, 15118 }) SendMsg(new MsgBase(id));
            Object.Destroy();
        });
    }
}
