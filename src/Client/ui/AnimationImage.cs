using Engine;

namespace Client.Ui;

/// <summary>A flip-book animation that other components start and stop.</summary>
public sealed class AnimationImage : Flipbook
{
    public void SetCanPlay(bool flag)
    {
        if (flag) Resume();
        else Pause();
    }
}
