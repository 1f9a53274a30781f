namespace Engine;

/// <summary>Shows sprites one after the other on the object's image or, without one, on its sprite renderer.</summary>
public class Flipbook : Component
{
    private double _time;
    private int _shown = -1;

    /// <summary>Raised after the last sprite of the last round was shown for its full time.</summary>
    public event Action? Completed;

    public Sprite[] Sprites { get; set; } = [];

    /// <summary>Seconds for each sprite.</summary>
    public float Interval { get; set; } = 0.05f;

    /// <summary>Number of rounds; 0 for endless.</summary>
    public int Rounds { get; set; }

    /// <summary>Whether the animation starts whenever its object is shown.</summary>
    public bool Auto { get; set; } = true;

    public bool IsPlaying { get; private set; }

    /// <summary>Starts the animation with the first sprite, or with another one if it exists.</summary>
    public void Play(int from = 0)
    {
        if (from >= Sprites.Length) from = 0;
        _shown = -1;
        Show(from);
        _time = from * (double)Interval;
        IsPlaying = Sprites.Length > 0;
    }

    public void Pause() => IsPlaying = false;

    public void Resume() => IsPlaying = Sprites.Length > 0;

    /// <summary>Stops the animation and shows the first sprite.</summary>
    public void Stop()
    {
        IsPlaying = false;
        _time = 0;
        Show(0);
    }

    protected override void OnEnabled()
    {
        if (Auto) Play();
    }

    protected override void OnFrame()
    {
        if (!IsPlaying) return;
        _time += Time.Delta;
        var shown = (long)((_time / Interval) + 1e-4);
        if (Rounds > 0 && shown >= (long)Rounds * Sprites.Length)
        {
            IsPlaying = false;
            Show(Sprites.Length - 1);
            Completed?.Invoke();
            return;
        }
        Show((int)(shown % Sprites.Length));
    }

    private void Show(int index)
    {
        if (index >= Sprites.Length || index == _shown) return;
        _shown = index;
        if (GetComponent<Image>() is { } image) image.OverrideSprite = Sprites[index];
        else if (GetComponent<SpriteRenderer>() is { } renderer) renderer.Sprite = Sprites[index];
        OnShown(index);
    }

    protected virtual void OnShown(int index)
    {
    }
}
