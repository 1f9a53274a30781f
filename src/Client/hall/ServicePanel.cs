using Client.Framework;
using Client.Login;
using Client.Net;
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Base class of dialogs that send requests to the hall's user service.</summary>
public abstract class ServicePanel(string panel) : HallPanel(panel)
{
    protected static CAccountData Me => HallDataMgr.Instance.m_accountData;

    protected static LoginSetting Session => HallDataMgr.Instance.m_loginSetting;

    /// <summary>Whether the player has a second password, which is required to move gold and items.</summary>
    protected static bool HasPwd2 => Session.m_cbInsureEnable != 0;

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.PurchaseCredited, () => LoadAfterPurchase());
    }

    /// <summary>Loads the page again after a purchase, because it can change any offer, list or count.</summary>
    protected virtual void LoadAfterPurchase() => LoadPageAgain();

    /// <summary>Sends a request and blocks the player until the answer, which arrives as a message.</summary>
    protected void Ask(Record request) => HallSession.Instance.Ask(request, new Asker(this));

    protected static bool LeadsSomewhere(tagTaskParameter task) => task is { wTaskType: >= 2 and <= 5 } or { wTaskType: 1, cbTarget: 2 };

    /// <summary>Opens the place where the task can be done: a fishing room or the noble levels.</summary>
    protected void TaskToComplete(tagTaskParameter task)
    {
        if (task.wTaskType == 1)
        {
            Leave(HallButtonClick.Vip);
            return;
        }
        Object.Destroy();
        if (InRoom) return;
        GameEnterManager.Instance?.FastStart();
    }

    /// <summary>Moves the amount in a field into the bank or out of it. If the server refuses, the field shows the amount again.</summary>
    protected void MoveGold(string name, Func<long, Record> request, Action<CMD_GP_UserInsureSuccess> then)
    {
        var field = GetUIComponent<InputField>(name)!;
        if (!long.TryParse(field.Value, out var amount))
        {
            GlobalTip.Instance?.ShowFlyTips("请输入正确的金额！");
            return;
        }
        field.Value = "";
        HallSession.Instance.Ask(request(amount), new Asker(this, (answer, _) => then(answer[^1].Read<CMD_GP_UserInsureSuccess>()))
        {
            Refused = () => field.Value = $"{amount}",
        });
    }

    /// <summary>Whether there is a second password in a field. If not, the player is asked for it.</summary>
    protected bool HasTypedPassword(string field)
    {
        if (Typed(field) != "") return true;
        GlobalTip.Instance?.ShowFlyTips("请输入二级密码");
        return false;
    }

    protected void ShowPwd2()
    {
        GlobalTip.Instance?.ShowFlyTips("您需要先设置二级密码才能使用此功能");
        Dialogs.Open<Pwd2Dialog>();
    }
}
