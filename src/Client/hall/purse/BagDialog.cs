/*
 * Shows the player's bag as a grid of toggles with an info panel for the selected item.
 * UpdateRecord rebuilds the grid from the shared bag, settles which item is selected and passes it
 * to Select, which fills the panel and enables the buttons. Giving and splitting take two steps:
 * the first handler copies the selection to tid and opens a page, the second sends a request for
 * tid. The callbacks of the requests and BagChanged lead back to UpdateRecord.
 */
using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>The player's items. Torpedoes can be used or split into weaker ones, and items can be given away. The server decides.</summary>
public sealed class BagDialog() : ServicePanel("Panel_Bag")
{
    /// <summary>
    /// The refusal text in OnClickGiveWant spells this level out, so both must change together.
    /// </summary>
    private const int LowestGivingVip = 4;

    /// <summary>
    /// Item id of the selected slot, or -1 while the bag has nothing to select.
    /// </summary>
    private int select = -1;

    /// <summary>The item that is being given away or split.</summary>
    private int tid;

    /// <summary>
    /// Sorted by item id, which gives the slots their order and makes the lowest id the fallback
    /// selection.
    /// </summary>
    private static SortedDictionary<int, long> Bag => HallDataMgr.Instance.m_bag;

    public void OnClickUse()
    {
        if (!BoomConfig.IsBoom(select)) return;
        Ask<CMD_GP_UserFireTorpedoResult>(new CMD_GP_UserFireTorpedo { dwPropertyID = (uint)select }, _ => UpdateRecord(),
            price: (Util.PropIDToGoodID(select), 1));
        GetHolon("Empty_Give")?.Active = false;
    }

    public void OnClickGiveWant()
    {
        if (Me.m_MemberOrder < LowestGivingVip)
        {
            GlobalTip.Instance?.ShowFlyTips("赠送功能VIP4以上开放");
            return;
        }
        if (!HasPwd2)
        {
            ShowPwd2();
            return;
        }
        // From here on the form depends on tid alone, so a selection that changes while it is open
        // can't swap the item being given.
        tid = select;
        foreach (var field in new[] { "InputField_ID", "InputField_Num", "InputField_Pwd2" }) GetUIComponent<InputField>(field)!.Value = "";
        GetHolon("Empty_Give")?.Active = true;
    }

    public void OnClickGive()
    {
        _ = int.TryParse(Typed("InputField_Num"), out var num);
        _ = uint.TryParse(Typed("InputField_ID"), out var receiver);
        // Unreadable input has become 0 and is raised to 1. The upper limit is taken again because
        // the bag may have shrunk since typing: with 5 left, 9 becomes 5.
        num = (int)Math.Max(1, Math.Min(num, Bag.GetValueOrDefault(tid)));
        Ask<CMD_GP_OperateSuccess>(new CMD_GP_PresentedProperty
        {
            dwsSendGameID = (uint)Me.m_dwGameID,
            dwsRecvGameID = receiver,
            szPassword = Util.md5(Typed("InputField_Pwd2")),
            GamePropertyID = tid,
            GamePropertyCount = num,
        }, _ => UpdateRecord());
        GetHolon("Empty_Give")?.Active = false;
    }

    public void OnClickExitGive() => Leave("Empty_Give");

    public void OnClickLevelDown()
    {
        tid = select;
        GetHolon("Empty_LevelDown")?.Active = true;
        GetUIComponent<Image>("Image_ItemIcon_LevelDown")?.Sprite = BagItem.Icon(tid);
        // Splitting leads to the item with the next lower id. Both lookups rely on Select, which
        // enables the button only if tid and tid - 1 are torpedoes.
        GetUIComponent<Text>("Text_ItemDec_LevelDown")?.Value = $"{BoomConfig.boomConfigs[tid].name}拆分成2颗{BoomConfig.boomConfigs[tid - 1].name}";
    }

    public void OnClickSendLevelDown()
    {
        // Worked out before sending, because tid may have changed by the time the callback runs.
        var lower = BagItem.GoodsOf(tid - 1);
        Ask<CMD_GP_OperateSuccess>(new CMD_GP_SplitTorpedo { dwPropertyID = (ushort)tid }, _ =>
        {
            UpdateRecord();
            Award.Goods(lower, 2).Show();
        });
        GetHolon("Empty_LevelDown")?.Active = false;
    }

    public void OnClickExitLevelDown() => Leave("Empty_LevelDown");

    protected override void OnCreated()
    {
        base.OnCreated();
        On(HallMessages.BagChanged, UpdateRecord);
    }

    protected override void OnFirstRun()
    {
        if (AppConst.IsShenHe) GetHolon("Button_GiveBag")?.Active = false;
        // Only what the player has can be given away, so the field accepts no higher number.
        var number = GetUIComponent<InputField>("InputField_Num")!;
        number.Changed += typed =>
        {
            var most = Bag.GetValueOrDefault(tid);
            // With 3 in the bag, "7" turns into "3". Text that can't be read as a number stays,
            // and OnClickGive deals with it.
            if (long.TryParse(typed, out var count) && count > most) number.Value = $"{most}";
        };
        UpdateRecord();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Select stores the chosen torpedo in this shared value, so it is cleared when the dialog
        // goes.
        AppConst.boomPrepareId = -1;
    }

    /// <summary>Lists all items, and keeps the selected one while there are any of it.</summary>
    private void UpdateRecord()
    {
        var grid = GetHolon("Panel_Grid_Content_Bag")!;
        // Entries with a count of 0 can't be shown as items, so they are dropped before slots are
        // counted. Slots are cloned from the first one when needed and later only hidden.
        var items = Bag.Where(item => item.Value > 0).ToList();
        while (grid.Children.Count < items.Count) grid.Children[0].Clone(grid).Name = $"Slot_{grid.Children.Count - 1}";
        if (!items.Exists(item => item.Key == select)) select = items.Count == 0 ? -1 : items[0].Key;
        for (var i = 0; i < grid.Children.Count; i++)
        {
            var icon = grid.Children[i].Find("Empty_ItemIcon")!;
            var toggle = icon.GetComponent<Toggle>()!;
            // The old handler holds the id from an earlier run. It has to go before IsOn is set
            // below, and the new one is added only afterwards, so that filling the grid doesn't
            // select anything.
            toggle.ClearChanged();
            icon.Active = i < items.Count;
            grid.Children[i].Find("Empty_ItemIconNotHave")!.Active = i >= items.Count;
            if (i >= items.Count)
            {
                toggle.IsOn = false;
                continue;
            }
            var (id, count) = items[i];
            icon.Find("Image_Icon")!.GetComponent<Image>()!.Sprite = BagItem.Icon(id);
            icon.Find("Text_Count")!.GetComponent<Text>()!.Value = CustomNum.StringNumber2(count);
            toggle.IsOn = id == select;
            toggle.Changed += on =>
            {
                if (on) Select(id);
            };
        }
        GetHolon("Panel_Info")?.Active = items.Count > 0;
        GetHolon("Text_BagEmpty")?.Active = items.Count == 0;
        // Needed even if the selection is the same, because its count may have changed.
        if (items.Count > 0) Select(select);
    }

    private void Select(int id)
    {
        select = id;
        var isBoom = BoomConfig.IsBoom(id);
        // Selecting something else leaves the last chosen torpedo prepared.
        if (isBoom) AppConst.boomPrepareId = id;
        GetUIComponent<Button>("Button_Use")?.Interactable = isBoom;
        GetUIComponent<Button>("Button_LevelDown")?.Interactable = isBoom && BoomConfig.IsBoom(id - 1);
        GetUIComponent<Image>("Image_Icon_Info")?.Sprite = BagItem.Icon(id);
        GetUIComponent<Text>("Text_Name_Info")?.Value = BagItem.Name(id);
        GetUIComponent<Text>("Text_Intro_Info")?.Value = BagItem.Description(id);
        GetUIComponent<Text>("Text_Num_Info")?.Value = $"{Bag.GetValueOrDefault(id)}";
    }

    private void Leave(string page)
    {
        CallBackHallSound?.Invoke(HallSoundType.Close);
        GetHolon(page)?.Active = false;
    }
}
