/*
 * Holds the form that GuildDialog uses to change a guild and GuildListDialog to found one.
 * OpenForm copies a guild's values into the controls, and ReadForm turns the controls back into a
 * request. Both rely on the emblem's index being the position of its toggle.
 */
using Client.Tables;
using Engine;
using static Protocol.CMD_GC_USER;

namespace Client.Hall;

/// <summary>Base class of guild dialogs, with a form for a guild's name, emblem and conditions for joining.</summary>
public abstract class GuildPanel(string panel) : ChatPanel(panel)
{
    private Toggle[] Emblems => [.. GetHolon("TG_CreatHead")!.Children.Select(emblem => emblem.GetComponent<Toggle>()!)];

    public void OnClickExitCreat()
    {
        CallBackHallSound?.Invoke(HallSoundType.Close);
        ShowPart("Panel_GuildCreat", false);
    }

    /// <summary>Picture of an emblem, or the first one if the client doesn't know it.</summary>
    protected static Sprite EmblemOf(int index)
    {
        var emblems = Bundles.Get("ui_渔会");
        return emblems.FindSprite($"{index}") ?? emblems.FindSprite("0")!;
    }

    protected void OpenForm(CMD_GC_UserClubInfo club)
    {
        ShowPart("Panel_GuildCreat", true);
        var lowestVip = GetUIComponent<Dropdown>("Dropdown_CreatVip")!;
        // The entry without a limit comes first, so an option's index equals the lowest level:
        // index 3 is level 3, and 0 admits everyone. ReadForm sends that index unchanged.
        lowestVip.Options = [new DropdownOption("不限"), .. Enumerable.Range(1, Define.Max_VipLevel).Select(level => new DropdownOption($"贵族{level}"))];
        lowestVip.Value = club.cbMemOrderLimit;
        GetUIComponent<InputField>("InputField_CreatName")?.Value = club.szClubName;
        GetUIComponent<Toggle>("Toggle_CreatAudit")?.IsOn = club.cbAudit == 1;
        var emblems = Emblems;
        // An emblem index beyond the toggles selects the first one instead of failing.
        emblems[club.wClubImgIndex < emblems.Length ? club.wClubImgIndex : 0].IsOn = true;
    }

    /// <summary>
    /// Leaves the guild's ID and notice unset; GuildDialog adds them before it sends the request.
    /// </summary>
    protected CMD_GC_CreateFishClubID ReadForm() => new()
    {
        szClubName = Typed("InputField_CreatName"),
        cbMemOrderLimit = (byte)GetUIComponent<Dropdown>("Dropdown_CreatVip")!.Value,
        wClubImgIndex = (ushort)Math.Max(0, Array.FindIndex(Emblems, emblem => emblem.IsOn)),
        cbClubAudit = GetUIComponent<Toggle>("Toggle_CreatAudit")!.IsOn ? (byte)1 : (byte)0,
    };
}
