using Engine;

namespace Client.Hall;

/// <summary>The loading bar that covers the hall or a list of levels while the player enters a room.</summary>
public sealed class RoomLoad : Component
{
    /// <summary>Part of the bar at which it stops until the room has answered.</summary>
    private const float WaitingPart = 0.75f;
    private const double Seconds = 4;

    private float _part;

    /// <summary>The page that the loading bar covers.</summary>
    public SceneObject? Page { get; set; }

    public void Run()
    {
        Show(true);
        Fill(0, WaitingPart, Seconds);
    }

    /// <summary>Fills the rest of the loading bar, and then calls back.</summary>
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
