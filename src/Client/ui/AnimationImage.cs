using Engine;

namespace Client.Ui;

/// <summary>A flip-book that others switch on and off.</summary>
public sealed class AnimationImage : Flipbook
{
    public void SetCanPlay(bool flag)
    {
        if (flag) Resume();
        else Pause();
    }
}
