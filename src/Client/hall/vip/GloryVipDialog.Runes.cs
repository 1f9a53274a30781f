/*
 * Shows the list of runes and, next to it, the details of the selected one, and lets the player
 * put runes on and off. GenerateRunesTypeItems builds the page and ends with OnClickRunesType,
 * which fills the details from GloryRunesData at index _rune. RunesEquip only sends the request;
 * the answer comes back through OnClaimed to RefreshRunes, which updates the mark and the buttons
 * without building the page again.
 */
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Runes are upgraded with fragments. Two of them can be worn at a time.
public sealed partial class GloryVipDialog
{
    private const int EquipRunesMaxCount = 2;
    /// <summary>
    /// Also the limit for the indexes into the level tables of a rune, which are read with 0 to 8.
    /// </summary>
    private const int TopLevel = 9;

    private tagGloryRunes? GloryRunesData;
    private SceneObject? _runes;

    /// <summary>Index of the rune shown next to the list.</summary>
    private int _rune;

    /// <summary>
    /// Counts 0 before the runes are loaded.
    /// </summary>
    private int EquipRunesCount => GloryRunesData?.RunesInfo.Count(rune => rune.cbEquipStatus == 1) ?? 0;

    /// <summary>Text about a rune's bonus at the next level.</summary>
    internal static string NextEffect(tagRunesInfo rune, int level) =>
        level >= TopLevel ? "(已达最高阶)" : $"(下一阶增加至{Define.RuneValue(rune.cbAddType, rune.wAddProValue[level])})";

    private void GenerateRunesTypeItems(tagGloryRunes runes)
    {
        GloryRunesData = runes;
        Util.ClearChild(GetHolon("Empty_GloryVip_Runes"));
        _runes = Bundles.Template("hall_prefab/Empty_GloryVip_Runes.prefab").Clone(GetHolon("Empty_GloryVip_Runes"));
        var template = Bundles.Template("hall_prefab/Empty_GloryVip_Runes_Item.prefab");
        foreach (var (i, rune) in runes.RunesInfo.Index())
        {
            var item = template.Clone(_runes.FindBelow("Empty_GloryVip_Runes_Content"));
            // The name carries the rune's data value, by which ItemOf finds the item again.
            item.Name = $"GloryVip_Runes_Item{rune.i64RunesData}";
            item.FindBelow("Image_GloryVip_Runes")!.GetComponent<Image>()!.Sprite = PictureOf(rune);
            Write(item, "Text_GloryVip_Runes_Level", $"{runes.wRunesLvl[i]}阶");
            Write(item, "Text_GloryVip_Runes_name", rune.szRunesName);
            item.FindBelow("Image_GloryVip_Runes_Equip")!.Active = rune.cbEquipStatus == 1;
            Bind(item.Find("Empty_GloryVip_RunesBg"), () => OnClickRunesType(i));
        }
        // Must come last, as it needs _runes and the finished items. It selects the same rune
        // again after a reload.
        OnClickRunesType(_rune);
    }

    private static Sprite? PictureOf(tagRunesInfo rune) => BagItem.PictureOf(Define.GloryRunesValue.GetValueOrDefault(rune.i64RunesData));

    private SceneObject? ItemOf(tagRunesInfo rune) => _runes?.FindBelow($"GloryVip_Runes_Item{rune.i64RunesData}");

    private void OnClickRunesType(int index)
    {
        if (_runes is not { } page || GloryRunesData is not { } runes) return;
        _rune = index;
        var (rune, held) = (runes.RunesInfo[index], runes.wFragmentCount[index]);
        // Capped, so that a higher level from the server can't lead past the top level in the
        // texts and tables below.
        var level = Math.Min(runes.wRunesLvl[index], (ushort)TopLevel);
        if (page.FindBelow("Image_GloryVip_Runes_Halo") is { } halo && ItemOf(rune) is { } item)
        {
            // One halo serves the whole list. It moves into the selected item, before the item's
            // other children, and its offset is reset to sit at the anchor.
            halo.SetParent(item, keepWorld: false);
            halo.SetAsFirstSibling();
            halo.AnchoredPosition = default;
        }
        Write(page, "Text_GloryVip_Runes_UpTip", rune.szRunesName);
        page.FindBelow("Image_GloryVip_Preview")!.GetComponent<Image>()!.Sprite = PictureOf(rune);
        Write(page, "Text_GloryVip_Preview_Level", $"{level}阶");
        // Entry 0 belongs to level 1, so level 3 reads entry 2, while NextEffect reads entry 3 for
        // level 4. Level 0 has no entry of its own and shows the bonus of level 1.
        Write(page, "Text_GloryVip_Preview_Function", rune.szDescription + Define.RuneValue(rune.cbAddType, rune.wAddProValue[Math.Max(0, level - 1)]));
        Write(page, "Text_GloryVip_Preview_NextEffect", NextEffect(rune, level));
        Write(page, "Text_GloryVip_Preview_CurrentLevel", $"{level}阶");
        Write(page, "Text_GloryVip_Preview_NextLevel", $"{Math.Min(level + 1, TopLevel)}阶");
        // Fragments needed to leave this level. At level 3 with 12 held and 40 needed, the text is
        // 12/40 and the bar 0.3. At the top level it is 0, which selects the text for the highest
        // level and a full bar, and avoids dividing by zero.
        var needed = level < TopLevel ? rune.wLvlUpValue[level] : 0;
        Write(page, "Text_GloryVip_Preview_ProgressBar", needed > 0 ? $"{held}/{needed}" : "已达最高阶");
        page.FindBelow("Image_GloryVip_Preview_ProgressBar")!.GetComponent<Image>()!.FillAmount = needed > 0 ? (float)held / needed : 1;
        ShowWorn(rune, level);
    }

    private void ShowWorn(tagRunesInfo rune, int level)
    {
        var worn = rune.cbEquipStatus == 1;
        var (on, off) = (_runes!.FindBelow("Button_GloryVIp_Preview_Equip")!, _runes.FindBelow("Button_GloryVIp_Preview_UnEquip")!);
        (on.Active, off.Active) = (!worn, worn);
        // A rune at level 0 can't be put on.
        on.GetComponent<Button>()!.Interactable = level > 0;
        Bind(on, () => RunesEquip(rune.i64RunesData, 1));
        Bind(off, () => RunesEquip(rune.i64RunesData, 0));
    }

    /// <summary>
    /// State 1 puts the rune on and 0 takes it off. The limit applies only to putting on: with two
    /// runes worn, a tip appears and no request is sent.
    /// </summary>
    private void RunesEquip(long runesData, ushort state)
    {
        if (state == 1 && EquipRunesCount >= EquipRunesMaxCount)
            GlobalTip.Instance?.ShowErrorTip($"您已经装备了{EquipRunesCount}套符石，无法再装备！\n 如需装备此符石请先卸下其中一个！");
        else SendGetRewardFunction(RuneFunction, runesData, state);
    }

    /// <summary>
    /// Called with the server's answer; bit is the i64RunesData of the rune that changed. An
    /// unknown value is ignored.
    /// </summary>
    private void RefreshRunes(long bit, bool worn)
    {
        if (GloryRunesData is not { } runes || Array.Find(runes.RunesInfo, rune => rune.i64RunesData == bit) is not { } changed) return;
        changed.cbEquipStatus = worn ? (byte)1 : (byte)0;
        if (_runes is not { IsAlive: true }) return;
        ItemOf(changed)?.FindBelow("Image_GloryVip_Runes_Equip")?.Active = worn;
        // The buttons belong to the selected rune, which need not be the one that changed, as the
        // player can click another while waiting.
        ShowWorn(runes.RunesInfo[_rune], runes.wRunesLvl[_rune]);
    }
}
