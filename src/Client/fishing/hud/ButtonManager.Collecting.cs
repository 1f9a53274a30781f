/*
 * Shows the panel of the side game that the room's configuration selects, and keeps its counters
 * current. InitSmallGames binds the buttons and hides the four panels until OnGameConfig picks
 * one. OnGameConfig also copies the collected totals into FishManager, where the refresh methods
 * for flowers, boxes and dice read them later. These pass the number to Count, and flowers and
 * boxes call TellFull once their limit is reached.
 */
using Client.Hall;
using Client.Ui;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

// Side games of a room: flowers, boxes, gems or dice, which fish drop and dialogs exchange.
public partial class ButtonManager
{
    private const int Flowers = 1;
    private const int Boxes = 2;
    private const int Gems = 3;
    private const int Dice = 4;
    private const int SeaBosses = 6;
    /// <summary>
    /// Not a side game but the last box kind: the key's slot in MyBox, and at Keys - 1 in boxsTag
    /// and BoxInfos.
    /// </summary>
    private const int Keys = 4;
    private const int MostFlowers = 20;
    private const double FullTipSeconds = 5;

    public static readonly string[] boxsTag = ["青铜宝箱", "白银宝箱", "黄金宝箱", "宝箱钥匙"];

    private static readonly string[] flowersTag = ["皇冠", "黑桃", "红桃", "梅花", "方片"];

    private void InitSmallGames()
    {
        Bind("Button_MyFlower_Exchange", () => Dialogs.Open<ChangeFlowerDialog>());
        Bind("Button_MyBox_Exchange", () => Dialogs.Open<ChangeBoxDialog>());
        Bind("Button_LuckSton_Open", () => Dialogs.Open<ChangeLuckStonDialog>());
        Bind("Button_LuckDice_Open", () => Dialogs.Open<LuckDiceGamerDialog>());
        foreach (var bag in new[] { "Button_FudaiReward", "Button_BoxReward", "Button_LuckStonReward", "Button_DiceReward" })
            Bind(bag, () => Dialogs.Open<ZYFudaiAwardDialog>());
        Bind("Button_LuckSton_Exchange", OnClickLuckStonExchange);
        ShowSmallGame(0);
    }

    /// <summary>Sets up the controls for the room's configuration, and shows what the player has collected so far.</summary>
    protected virtual void OnGameConfig()
    {
        if (Config is not { } config || FishManager.Instance is not { } sea) return;
        // Must run before CloseMenu, which arranges only the buttons that are still visible.
        ShowByRoom(config.nGameType, config.cbSmallGameType == SeaBosses);
        CloseMenu();
        ShowSmallGame(config.cbSmallGameType);
        switch (config.cbSmallGameType)
        {
            case Flowers:
                // The configuration counts from 0, but the dictionary and the text names count
                // from 1: nUserFlower[0] goes to MyFlowers[1] and Text_MyFlower_1.
                foreach (var (i, count) in config.nUserFlower.Index()) Write($"Text_MyFlower_{i + 1}", $"{sea.MyFlowers[i + 1] = count}");
                break;
            case Boxes:
                foreach (var (i, count) in config.wBoxAndKey.Index()) Write($"Text_MyBox_{i + 1}", $"{sea.MyBox[i + 1] = count}");
                break;
            case Gems:
                RefreshMyLuckStons(config.cbGemston, config.cbCurrentCardType);
                break;
            case Dice:
                (sea.MyDicesData[0], sea.MyDicesData[1]) = (config.wDiceInfo[0], config.wDiceInfo[1]);
                RefreshMyLuckDice();
                break;
        }
    }

    /// <summary>Hides the controls that boss rooms and match rooms don't have.</summary>
    private void ShowByRoom(int kind, bool hasSeaBosses)
    {
        Show("Button_FishBtnsChangeJade", false);
        // Other kinds keep their remaining controls as they are.
        if (kind is not (1 or 2 or 3)) return;
        Show(Missile, kind != 3);
        Show("Button_CallSeaFishBoss", kind == BossRoom && hasSeaBosses);
        if (kind == 1) return;
        if (kind == 3) Show("Button_FishBtnsChangeRoom", false);
        HideAll("Button_OnlineReward", "Button_FishBtnsTask", "Button_FishBtnsSeven", "Button_LuckDraw", "GetAward_bg", "FortUpgrade_bg", "Button_FortUpgrade",
            "Button_Boom", "Button_111", "Button_CallPiranha");
        Show("Button_FishBtnsShop", kind == BossRoom && hasSeaBosses);
        Show("Button_FishBtnsExchange", kind == BossRoom && hasSeaBosses);
        if (kind == BossRoom) Show("Button_110", !hasSeaBosses);

        // Closes the gaps that the hidden controls have left.
        CloseRail();
        // Moves the missile button into the place of the hidden Button_Boom.
        if (GetHolon("Button_Boom") is { Active: false } gap) GetHolon(Missile)?.LocalPosition = gap.LocalPosition;
    }

    /// <summary>
    /// A game without a panel, such as 0 or SeaBosses, hides all four.
    /// </summary>
    private void ShowSmallGame(byte game)
    {
        Show("Empty_MyFlowerContent", game == Flowers);
        Show("Empty_MyBoxContent", game == Boxes);
        Show("Empty_LuckStonContent", game == Gems);
        Show("Empty_LuckDiceButton", game == Dice);
    }

    /// <summary>
    /// Shows the total stored in MyFlowers. The count passed in is only a fallback for a missing
    /// manager or entry, so the stored total must be updated first.
    /// </summary>
    private void RefreshMyFlower(ushort suit, ushort count)
    {
        if (suit < 1 || suit > flowersTag.Length) return;
        var held = FishManager.Instance?.MyFlowers.GetValueOrDefault(suit, count) ?? count;
        Count($"Text_MyFlower_{suit}", held);
        if (held >= MostFlowers) TellFull("Text_MyFlowerTip", $"{flowersTag[suit - 1]}已满,无法存放", "花色周一零点清空");
    }

    /// <summary>
    /// Kind 0 means that only keys have changed, and keys 0 that none have. When both are given,
    /// both counters are updated, but a full key slot isn't announced, because its tip would
    /// replace the box's in the same text.
    /// </summary>
    private void RefreshMyBox(ushort kind, ushort count, ushort keys)
    {
        if (kind > Keys || Config is not { } config || FishManager.Instance is not { } sea) return;
        if (kind != 0)
        {
            var held = sea.MyBox.GetValueOrDefault(kind, count);
            Count($"Text_MyBox_{kind}", held);
            if (held >= config.BoxInfos[kind - 1].nMaxCount) TellFull("Text_MyBoxTip", $"{boxsTag[kind - 1]}已满", "");
        }
        if (keys == 0) return;
        var heldKeys = sea.MyBox.GetValueOrDefault(Keys, keys);
        Count("Text_MyBox_4", heldKeys);
        if (kind == 0 && heldKeys >= config.BoxInfos[Keys - 1].nMaxCount) TellFull("Text_MyBoxTip", "宝箱钥匙已满,无法存放", "");
    }

    private void RefreshMyLuckDice() => Count("Text_MyLuckDice_Count", FishManager.Instance?.MyDicesData.GetValueOrDefault(0) ?? 0);

    /// <summary>Updates a counter, with an animation if it has changed.</summary>
    private void Count(string name, int count)
    {
        if (GetUIComponent<Text>(name) is not { } text || text.Value == $"{count}") return;
        text.Value = $"{count}";
        // Completes a running punch first, so that the new one starts from the normal scale and
        // not from an enlarged one.
        Tween.KillTarget(text.Object, complete: true);
        text.Object.TweenPunchScale(new(0.5f, 0.5f, 0), 0.4);
    }

    /// <summary>
    /// Shows a tip for five seconds, then writes the text given as before. The text's name is also
    /// the timer's id, so a repeated tip cancels the earlier reset: shown at 0 and again at 3
    /// seconds, it stays until 8, not 5.
    /// </summary>
    private void TellFull(string name, string tip, string before)
    {
        Tween.Kill(name);
        Write(name, tip);
        Tween.After(FullTipSeconds, () => Write(name, before), realTime: true, this, name);
    }
}
