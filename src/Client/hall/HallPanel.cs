using Client.Framework;
using Client.Ui;
using Engine;
using Protocol;

namespace Client.Hall;

/// <summary>A dialog whose parts have names among those of the hall.</summary>
public abstract class HallPanel(string panel) : Dialog(26000, Handle<HallBehaviour>, panel)
{
    public override SceneObject? GetHolon(string goName) => Found(base.GetHolon(goName), goName);

    public bool OnClickExit() => Close();

    /// <summary>Leads to where it is paid. The delivery names the kind and the goods again.</summary>
    protected void Buy(float price, int goods, Sale kind, string? orderType = null)
    {
        // Packs and gifts go by their number, which the server may not have told yet.
        if (goods == 0 && kind is Sale.Pack or Sale.Gift) GlobalTip.Instance?.ShowFlyTips("参数异常,请稍候重试");
        else Payment.Show(price, goods, kind, orderType);
    }
}
