/*
 * Builds the shop, wing and cannon pages from the server's answers, which RefreshGloryItem hands
 * to the Generate methods. A box button sends a claim with the box's ID; the answer returns
 * through OnClaimed to OpenBox, which takes the price off _score, keeps the award in _boxAward and
 * plays the lid. ShowBoxAward then shows award and score, either when the lid is open or earlier,
 * when OnSelectGloryType changes the page. Wings and cannons share FillEquipment, which differs
 * for them only in place, names and preview.
 */
using Client.Framework;
using Client.Tables;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Boxes that cost glory points, and the wings and cannons whose fragments they contain.
public sealed partial class GloryVipDialog
{
    private const int Boxes = 3;
    /// <summary>
    /// Key of the shop in Pages, where the buttons of missing wings and cannons lead.
    /// </summary>
    private const int BoxPage = 3;

    /// <summary>
    /// Kept after the page is built, because OpenBox reads the prices from it.
    /// </summary>
    private tagGloryShop? GloryShopData;
    private SceneObject? Empty_GloryVip_Shop;

    /// <summary>Content of the box that is opening.</summary>
    private Award? _boxAward;

    private void GenerateShopTypeItems(tagGloryShop shop)
    {
        GloryShopData = shop;
        // The page can load again while a box is opening.
        if (Empty_GloryVip_Shop is not { IsAlive: true })
            Empty_GloryVip_Shop = Bundles.Template("hall_prefab/Empty_GloryVip_Shop.prefab").Clone(GetHolon("Empty_GloryVip_ShopRoot"));
        for (var i = 0; i < Boxes; i++)
        {
            // Object names count from 1 and the arrays from 0, so box 1 uses index 0. Both values
            // are declared inside the loop, so each click handler keeps the ID of its own box.
            var (n, id) = (i + 1, shop.BoxId[i]);
            Write(Empty_GloryVip_Shop, $"Text_GloryVip_Shop_Tip_{n}", shop.szBoxName[i]);
            Write(Empty_GloryVip_Shop, $"Empty_GloryVip_Shop_Money_{n}", $"{shop.i64GloryScore[i]}");
            Write(Empty_GloryVip_Shop, $"Empty_GloryVip_Shop_Info_{n}", $"随机获得合计{shop.wMinCount[i]}-{shop.wMaxCount[i]}个翅膀炮台符石碎片");
            Bind(ButtonOf(n), () => StartShopping(id));
        }
    }

    private SceneObject? ButtonOf(int box) => Empty_GloryVip_Shop?.FindBelow($"Button_GloryVip_Shop_Money_{box}");

    private void StartShopping(ushort id) => SendGetRewardFunction(BoxFunction, id, 0);

    /// <summary>Plays the opening of a box, then shows its content. The other boxes are disabled meanwhile.</summary>
    private void OpenBox(uint box, Award award)
    {
        // The box number counts from 1: box 2 costs i64GloryScore[1]. A number outside 1 to 3
        // takes nothing off. The new score is not written yet, so it changes on screen together
        // with the award.
        if (box is > 0 and <= Boxes && GloryShopData is { } shop) _score -= shop.i64GloryScore[box - 1];
        _boxAward = award;
        if (Empty_GloryVip_Shop is not { IsAlive: true } page || page.FindBelow($"Empty_GloryVip_Shop_Box_{box}")?.GetComponent<Skeleton>() is not { } lid)
        {
            // Without a living page or a lid to animate, the award is shown at once and the
            // buttons stay as they are.
            ShowBoxAward();
            return;
        }
        SetOtherButtonState(false);
        // The page is reused, so the lid may still be looping "animation3" from an earlier
        // opening.
        lid.ToSetupPose();
        lid.ClearTracks();
        lid.Play("animation", loop: false, () =>
        {
            // The award appears when the first animation ends; the second one and the endless
            // third one run on behind it.
            lid.Play("animation2", loop: false, () => lid.Play("animation3", loop: true));
            ShowBoxAward();
            SetOtherButtonState(true);
        });
    }

    /// <summary>Shows the content of the opened box. Called at the end of the animation, or when the page is closed.</summary>
    private void ShowBoxAward()
    {
        if (_boxAward is not { } award) return;
        // Cleared first, so that the award is shown once, although both the animation and a change
        // of page call this method.
        _boxAward = null;
        award.Show();
        ShowScore(_score);
    }

    private void SetOtherButtonState(bool on)
    {
        for (var n = 1; n <= Boxes; n++) ButtonOf(n)?.GetComponent<Button>()?.Interactable = on;
    }

    // ---- wings and cannons

    private void GenerateWingTypeItems(tagGloryWing wings) =>
        FillEquipment("Empty_GloryVip_Wing_Content", wings.bExists, wings.wFragmentCount, wings.wFullCount, i => wings.WingInfo[i].szWingName, (i, root) =>
        {
            // A wing without an entry in the table, or with ID 0, gets no wing preview; the cannon
            // of the player's VIP level is drawn in either case.
            if (Define.WingValue.TryGetValue(wings.WingInfo[i].i64WingData, out var id) && id != 0) ConnonDemo.GetWingDemo(id, root);
            ConnonDemo.GetIdle(Define.CannonId(0, Me.m_MemberOrder), root);
        });

    private void GenerateCannonTypeItems(tagGloryCannon cannons) =>
        FillEquipment("Empty_GloryVip_Cannon_Content", cannons.bExists, cannons.wFragmentCount, cannons.wFullCount, i => cannons.CannonInfo[i].szCannonName, (i, root) =>
        {
            if (Define.SpecialGunValue.TryGetValue(cannons.CannonInfo[i].i64CannonData, out var id)) ConnonDemo.GetIdle(id, root);
        });

    /// <summary>
    /// The arrays run in parallel: index i means the same item in each, and the length of owned
    /// sets the number of rows.
    /// </summary>
    private void FillEquipment(string place, bool[] owned, ushort[] pieces, ushort[] full, Func<int, string> name, Action<int, SceneObject> preview)
    {
        var content = GetHolon(place)!;
        // The page can load again, and its rows would otherwise appear twice.
        Util.ClearChild(content);
        for (var i = 0; i < owned.Length; i++)
        {
            var item = Bundles.Template("hall_prefab/Empty_GloryVip_Cannon_Item.prefab").Clone(content);
            item.Name = $"Empty_GloryVip_Cannon_Item_{i}";
            Write(item, "Text_GloryVip_Cannon_Tip", name(i));
            Write(item, "Text_GloryVip_Cannon_Get", owned[i] ? "已拥有" : "去获得");
            var get = item.FindBelow("Button_GloryVip_Cannon_Get")!.GetComponent<Button>()!;
            (get.Enabled, get.Interactable) = (!owned[i], !owned[i]);
            Bind(get.Object, () => OnSelectGloryType(BoxPage));
            item.FindBelow("Empty_GloryVip_Cannon_ProgressBar")!.Active = !owned[i];
            // A full count of 0 gives a full bar instead of a division by zero. The cast avoids
            // integer division: 30 of 120 pieces give 0.25, not 0.
            item.FindBelow("Image_GloryVip_Cannon_ProgressBar")!.GetComponent<Image>()!.FillAmount = full[i] == 0 ? 1 : (float)pieces[i] / full[i];
            Write(item, "Text_GloryVip_Cannon_ProgressBar", $"{pieces[i]}/{full[i]}");
            preview(i, item.FindBelow("GloryVip_WingCannonRoot")!);
        }
    }
}
