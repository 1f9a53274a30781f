using System.Numerics;
using Client.Framework;
using Engine;

namespace Client.Hall;

/// <summary>
/// A dialog of the hall. It grows with a little overshoot, blurs what lies behind it as long as it lives, and closes once.
/// </summary>
/// <param name="panel">The object of its template that grows and shrinks.</param>
public abstract class HallPanel(string panel) : HallBase
{
    private bool _closing;

    public CallBackHallSound? CallBackHallSound { get; set; }

    /// <summary>What it blurs, set before it is shown; nothing for a dialog over another one.</summary>
    public GameCamera? Blurs { get; set; }

    protected SceneObject? Panel => GetHolon(panel);

    public virtual void Show()
    {
        SetActive(true);
        if (Blurs is { } camera) Functions.CameraBlur(camera, true);
        if (Panel is not { } grows) return;
        grows.LocalScale = Vector3.Zero;
        grows.TweenScale(1, 0.2).Ease(Ease.OutBack);
    }

    /// <summary>Closes it with its sound. False when it is closing already: what is pressed while it shrinks counts no more.</summary>
    public bool OnClickExit()
    {
        if (_closing) return false;
        _closing = true;
        CallBackHallSound?.Invoke(HallSoundType.Close);
        OnClosing();
        if (Panel is { } shrinks) shrinks.TweenScale(0, 0.2).Ease(Ease.InBack).OnComplete(Object.Destroy);
        else Object.Destroy();
        return true;
    }

    /// <summary>Puts a picture into the child "Image_Icon", or hides that where there is none.</summary>
    protected static void SetIcon(SceneObject cell, Sprite? icon)
    {
        if (cell.Find("Image_Icon")?.GetComponent<Image>() is not { } image) return;
        image.Sprite = icon;
        image.SetActive(icon != null);
    }

    /// <summary>What a dialog does once when it is closed.</summary>
    protected virtual void OnClosing()
    {
    }

    protected override void OnCreated() => AddBehaviour();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Blurs is { } camera) Functions.CameraBlur(camera, false);
    }
}
