using Client.Framework;
using Client.Ui;
using Engine;
using Protocol;

namespace Client.Hall;

/// <summary>Base class of dialogs whose parts are registered by name in the hall's message group.</summary>
public abstract class HallPanel(string panel) : Dialog(26000, Handle<HallBehaviour>, panel)
{
    public override SceneObject? GetHolon(string goName) => Found(base.GetHolon(goName), goName);

    public bool OnClickExit() => Close();

    /// <summary>Opens the payment. The server's delivery names the kind and the goods again.</summary>
    protected void Buy(float price, int goods, Sale kind, string? orderType = null)
    {
        // Packs and gifts are bought by their number, which the server may not have sent yet.
        if (goods == 0 && kind is Sale.Pack or Sale.Gift) GlobalTip.Instance?.ShowFlyTips("参数异常,请稍候重试");
        else Payment.Show(price, goods, kind, orderType);
    }
}
