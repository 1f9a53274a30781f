using Engine;

namespace Client.Ui;

/// <summary>A flip-book animation for templates and scripts. Calls back at chosen frames, and takes the size of each frame.</summary>
public sealed class AnimationBullet : Flipbook
{
    private readonly Dictionary<int, List<Action>> dMovieEvents = [];

    public bool needNativeSize { get; set; } = true;

    public int FrameCount => Sprites.Length;

    public void RegistMovieEvent(int frame, Action callback)
    {
        if (!dMovieEvents.TryGetValue(frame, out var callbacks)) dMovieEvents[frame] = callbacks = [];
        callbacks.Add(callback);
    }

    public void UnregistMovieEvent(int frame, Action callback) => dMovieEvents.GetValueOrDefault(frame)?.Remove(callback);

    protected override void OnShown(int index)
    {
        if (needNativeSize) Object.Size = Sprites[index].Size;
        foreach (var callback in dMovieEvents.GetValueOrDefault(index)?.ToArray() ?? []) callback();
    }
}
