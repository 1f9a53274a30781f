using Engine;

namespace Client.Hall;

/// <summary>The bar over the hall or over a page of levels while the player is let into a room.</summary>
public sealed class RoomLoad : Component
{
    /// <summary>It waits here until the room has answered.</summary>
    private const float Waits = 0.75f;
    private const double Seconds = 4;

    private float _part;

    /// <summary>What it takes the place of.</summary>
    public SceneObject? Page { get; set; }

    public void Run()
    {
        Show(true);
        Fill(0, Waits, Seconds);
    }

    /// <summary>To the end, where the action comes.</summary>
    public void RunOn(Action then) => Fill(_part, 1, 0.3).OnComplete(then);

    public void Hide()
    {
        Tween.Kill(this);
        Show(false);
    }

    private void Show(bool on)
    {
        Object.Active = on;
        Page?.Active = !on;
    }

    private Tween Fill(float from, float to, double seconds)
    {
        Tween.Kill(this);
        return Tween.Value(from, to, seconds, Write).Ease(Ease.OutQuad).Id(this);
    }

    private void Write(float part)
    {
        _part = part;
        Object.FindBelow("Image_LoadPrecent")?.GetComponent<Image>()?.FillAmount = part;
        Object.FindBelow("Slider_LoadPrecent")?.GetComponent<Slider>()?.Value = part;
        Object.FindBelow("Text_LoadPrecent")?.GetComponent<Text>()?.Value = $"{(int)(part * 100)}%";
    }
}
