using Client.Framework;
using Client.Tables;
using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Shows the player's new level and its rewards, and closes by itself.</summary>
public sealed class LevelUpPop : RoomDialog
{
    private const double Seconds = 8;

    private Skeleton _show = null!;
    private Action _showLater = null!;

    public LevelUpPop()
        : base("LevelUp_n")
    {
    }

    /// <param name="showLater">Opens the pop-up again when there is nothing else before the player.</param>
    public void Fill(MsgIntArrayInt level, Action showLater)
    {
        _showLater = showLater;
        Write("level", $"{level.value}");
        var template = Bundles.Template("fish_redpackage_prefab/Property_Item.prefab");
        foreach (var (goods, count) in level.m_nIntGoodIdArray.Zip(level.m_nIntGoodCountArray))
        {
            if (goods <= 0) continue;
            var item = template.Clone(GetHolon("propertyGroup"));
            item.GetComponent<Image>()!.Sprite = PictureOf($"property{goods}");
            item.GetBelow<Text>()!.Value = $"{SeatItem.Shown(goods, count)}";
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SoundManager.Play($"fish_sound1/{SFXResName.FishGame_Effect[30]}");
        _show = Object.GetBelow<Skeleton>()!;
        _show.Play("levelup", whenComplete: () => _show.Play("levelup2", loop: true));
        GetUIComponent<Button>("Button")!.Clicked += Leave;
        Tween.After(Seconds, Object.Destroy, realTime: true, this);
    }

    /// <summary>Makes room for a bonus game: it starts a moment after the catch that has raised the level, and would end without the player.</summary>
    protected override void OnFrame()
    {
        if (MiniGameManager.Instance?.IsPlaying != true) return;
        Object.DestroyNow();
        _showLater();
    }

    private void Leave()
    {
        // A player who has closed the pop-up doesn't need to see it again.
        _showLater = static () => { };
        foreach (var part in new[] { "propertyGroup", "level", "Button" }) Show(part, false);
        _show.Play("levelup3", whenComplete: Object.Destroy);
    }
}
