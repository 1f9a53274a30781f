/*
 * Polls the input each frame; a press moves the effect to the pointer, converted to this object's
 * space, and plays its animation there.
 */
using System.Numerics;
using Engine;

namespace Client.Ui;

/// <summary>Plays a short animation at each click.</summary>
public sealed class ScreenClickEffect : Component
{
    public Skeleton? Effect { get; set; }

    protected override void OnFrame()
    {
        var input = Host.Current.Input;
        if (!input.Pressed || Effect == null) return;
        Effect.Object.LocalPosition = Object.ToLocal(new Vector3(input.Pointer, 0));
        Effect.Play("animation");
    }
}
