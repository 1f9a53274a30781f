using Client.Boot;
using Client.Framework;
using Client.Tables;
using Client.Ui;
using Engine;
using Protocol;

namespace Client.Hall;

/// <summary>Shows something that the player has received, until the next click. Callers add it to <see cref="items"/> before they open the dialog.</summary>
public sealed class ReceiveDialog() : HallPanel("ReceiveRoot")
{
    public static readonly List<Item> items = [];

    /// <param name="cbItemTag">A <see cref="ReceivedTag"/>, or the property id of an item.</param>
    public readonly record struct Item(uint cbItemTag, decimal lItemNum);

    /// <summary>Called when the dialog is destroyed.</summary>
    [NotCopied]
    public Action? onClose { get; set; }

    protected override void OnFirstRun()
    {
        // Two gifts in one frame open two dialogs. The first has already taken the items of both.
        if (items.Count == 0)
        {
            Object.Destroy();
            return;
        }
        Object.GetOrAddComponent<PointerListener>().Add(PointerKind.Click, _ => OnClickExit());
        Init(items[0]);
        items.Clear();
        SoundManager.Play("hall_sound1/sfx_receive");
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        onClose?.Invoke();
    }

    private void Init(Item item)
    {
        var slot = GetHolon("Empty_ItemIconReceive_1")!;
        slot.Find("Text_Name")!.GetComponent<Text>()!.Value = NameOf(item.cbItemTag) + CustomNum.StringNumber2(item.lItemNum);
        ResourceFactory.LoadRes(true, "hall_image6", $"itemicon_{item.cbItemTag}.png", value => SetIcon(slot, value[0] as Sprite));
    }

    private static string NameOf(uint tag) => tag switch
    {
        Goods.Gold.Received => "金币",
        Goods.RedPacket.Received => "红包",
        Goods.CallFish.Item => "召唤",
        Goods.Freeze.Item => "冰冻",
        _ => BoomConfig.boomConfigs.TryGetValue((int)tag, out var torpedo) ? torpedo.name : "",
    };
}
