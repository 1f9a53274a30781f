/*
 * Asks for the packs on the first run and shows them in the cells that already exist under
 * CannonContents, each with a button that leads to StartShopping. The answer is kept in _packs;
 * while that is empty, StartShopping only shows an error and SwitchPage does nothing.
 */
using Client.Ui;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>Packs that raise the cannon's multiple.</summary>
public sealed class CannonUpgrade() : ServicePanel("Empty_HC_BG")
{
    /// <summary>The offered packs. Empty until the server has answered.</summary>
    private tagWalfareGift[] _packs = [];

    public void StartShopping(int configid, float money)
    {
        if (_packs.Length > 0) Buy(money, configid, Sale.Pack);
        else GlobalTip.Instance?.ShowErrorTip("获取配置失败，请稍候重试");
    }

    /// <summary>Shows only one pack, counted from 1. Used by scripts.</summary>
    public void SwitchPage(int index)
    {
        if (_packs.Length == 0) return;
        // With 3 packs, index 2 leaves only the cell at position 1 visible, and index 4 hides them
        // all.
        foreach (var (i, place) in GetHolon("CannonContents")!.Children.Index()) place.Active = i == index - 1 && i < _packs.Length;
    }

    protected override void OnFirstRun() => AskForPage<CMD_GP_CannonUpgradeResult>(new CMD_GP_LoadCannonUpgrade(), list => InitUpgradeGift(list.Gift));

    private void InitUpgradeGift(tagWalfareGift[] packs)
    {
        _packs = packs;
        GetHolon("Text_HC_NoPack")?.Active = packs.Length == 0;
        foreach (var (i, place) in GetHolon("CannonContents")!.Children.Index())
        {
            place.Active = i < packs.Length;
            if (i >= packs.Length) continue;
            var pack = packs[i];
            place.Find("Image_Title")!.GetComponent<Image>()!.Sprite = Bundles.Get("ui_商城").FindSprite($"cannon_up_{pack.wGiftID}");
            Write(place, "Text_Price", $"{pack.nPayPrice}元");
            Bind(place.Find("Empty_HC_Buy"), () => StartShopping(pack.wGiftID, pack.nPayPrice));
            // Only the first wItemCount entries of GoodsInfo count as content of the pack.
            GoodsRow.Fill(place.Find("Award"), pack.GoodsInfo.Take(pack.wItemCount));
        }
    }
}
