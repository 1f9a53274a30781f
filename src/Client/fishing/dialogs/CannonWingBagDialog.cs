/*
 * Shows what the player owns in three tabs, and lets one piece be previewed, put on or, for wings,
 * taken off. The first run fills the lists of ids from the account data and opens the VIP tab;
 * each change of tab rebuilds the rows and selects one. The current tab decides how an id is read,
 * as a cannon or as a wing, so it must be set before rows, pictures or details are made. Equipping
 * closes the dialog and sends a request.
 */
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>The player's VIP cannons, special cannons and wings, with a demonstration of each.</summary>
public sealed class CannonWingBagDialog() : RoomDialog("Panel_ConnonWingBg")
{
    private const int Vip = 0;
    private const int Special = 1;
    private const int Wings = 2;
    private const int None = -1;

    private static readonly string[] Tabs = ["Vip", "Pay", "Wing"];

    /// <summary>Ids of the player's equipment, for each tab.</summary>
    private readonly List<int>[] _owned = [[], [], []];

    /// <summary>Demonstrations that were created earlier, by id of the cannon or wing.</summary>
    private readonly Dictionary<int, SceneObject> cache = [];

    /// <summary>
    /// Starts at None because Vip is 0: otherwise the first SwitchTabPage(Vip) would count as a
    /// repeated choice and leave the list empty.
    /// </summary>
    private int m_nCurSelect = None;
    private int selectedIndex = None;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    public void SwitchTabPage(int tab)
    {
        if (tab == m_nCurSelect) return;
        m_nCurSelect = tab;
        for (var i = 0; i < Tabs.Length; i++)
        {
            Show($"Button_{Tabs[i]}_0", i != tab);
            Show($"Button_{Tabs[i]}_1", i == tab);
        }
        FillList();
    }

    public void Equip()
    {
        // The type tells the server how to read the value: 3 goes with a cannon's level, 1 with
        // its special bit, 2 with a wing's key. The selection must be an id of the current tab.
        var (type, value) = m_nCurSelect switch
        {
            Vip => ((byte)3, Cannon.Of(selectedIndex).Level),
            Special => ((byte)1, Cannon.Of(selectedIndex).Gun),
            _ => ((byte)2, Define.WingKey[selectedIndex]),
        };
        Ask(type, value);
    }

    /// <summary>
    /// Type 2 is that of wings, and the value 0 stands for none.
    /// </summary>
    public void UnEquip() => Ask(2, 0);

    protected override void OnFirstRun()
    {
        // The player's own level is included: order 3 tries levels 0 to 3 and drops those without
        // a cannon.
        _owned[Vip].AddRange(Enumerable.Range(0, Me.m_MemberOrder + 1).Where(Define.CannonSkinForVIPLevel.ContainsKey)
            .Select(level => new Cannon(0, level).Id));
        // The account data is a set of bits, and a table entry is owned if its key shares a bit
        // with it. Data 5 would match the keys 1 and 4, but not 2.
        _owned[Special].AddRange(Define.SpecialGunValue.Where(gun => (Me.i64CannonData & gun.Key) != 0).Select(gun => gun.Value));
        _owned[Wings].AddRange(Define.WingValue.Where(wing => (Me.i64WingData & wing.Key) != 0).Select(wing => wing.Value));
        SwitchTabPage(Vip);
    }

    /// <summary>Closes the dialog and asks the server for the equipment. Its answer changes the seat.</summary>
    private void Ask(byte type, long value)
    {
        // Nothing is sent unless the dialog agrees to close.
        if (!OnClickClose()) return;
        TableRequests.Wear.Send(type, value);
        SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[13]}");
    }

    private bool IsUsed(int id) => id == (m_nCurSelect == Wings ? Me.curUseWingId : Me.curUseCannonId);

    private void FillList()
    {
        var list = GetHolon("ConnonBagContent")!;
        foreach (var old in list.Children.ToArray()) old.Destroy();
        var template = Bundles.Template("fish_redpackage_prefab/Empty_CannonWingList_Item.prefab");
        var owned = _owned[m_nCurSelect];
        foreach (var id in owned)
        {
            var item = template.Clone(list);
            item.Name = $"Cannon_{id}";
            item.Find("Image_Equiped")!.Active = IsUsed(id);
            item.Find("Image_Selected")!.Active = false;
            item.Find("Button_Select")!.GetComponent<Button>()!.Clicked += () => Select(id);
            ShowIcon(item.Find("Mask/Image_Icon")!, id);
        }
        Show("Text_Nothing", owned.Count == 0);
        // Prefers the equipment in use, then the first one, then None. Find gives 0 when nothing
        // matches, so Exists must confirm the result. With 4 and 7 owned, 7 is selected if it is
        // in use, otherwise 4.
        Select(owned.Find(IsUsed) is var used && owned.Exists(IsUsed) ? used : owned is [var first, ..] ? first : None);
    }

    /// <summary>Shows a picture of the equipment, or the cannon itself if it has a 3D model.</summary>
    private void ShowIcon(SceneObject icon, int id)
    {
        var picture = icon.GetComponent<Image>()!;
        if (m_nCurSelect != Vip) picture.Sprite = Hall.Hall.Instance?.GetHallAtlas($"property{id}");
        else if (!Define.HasOwnBullet(id)) picture.Sprite = PictureOf($"{Cannon.Of(id).Level}-3");
        else
        {
            picture.Enabled = false;
            var cannon = ConnonDemo.GetIdle(id, icon, barrels: 1);
            (cannon.LocalPosition, cannon.LocalScale) = (new(0, -14, 0), new(0.72f));
        }
    }

    private void Select(int id)
    {
        var list = GetHolon("ConnonBagContent")!;
        // The earlier row may be gone after a change of tab, or never have existed; then this does
        // nothing.
        list.Find($"Cannon_{selectedIndex}/Image_Selected")?.Active = false;
        selectedIndex = id;
        Show("Info_Connon", id != None);
        // An empty tab ends here, since None has no entry in the tables read below.
        if (id == None) return;
        list.Find($"Cannon_{id}/Image_Selected")?.Active = true;
        var isWing = m_nCurSelect == Wings;
        Write("Text_Name_Des", isWing ? Define.WingIdName[id] : Cannon.DataOf(id).name);
        Write("Text_Des_Des", isWing ? "" : Cannon.DataOf(id).description);
        // A cannon can be chosen again while in use, but only wings can be taken off.
        Show("Button_Equip", !isWing || !IsUsed(id));
        Show("Button_UnEquip", isWing && IsUsed(id));
        var stage = GetHolon("cannon_Detail")!;
        // Demonstrations share one stage, so the others are hidden before one is shown or created.
        foreach (var other in stage.Children) other.Active = false;
        if (cache.TryGetValue(id, out var demo)) demo.Active = true;
        else cache[id] = m_nCurSelect switch
        {
            Wings => ConnonDemo.GetWingDemo(id, stage),
            _ => ConnonDemo.GetDemo(id, stage),
        };
    }
}
