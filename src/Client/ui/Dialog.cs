using System.Numerics;
using Client.Framework;
using Client.Hall;
using Engine;

namespace Client.Ui;

/// <summary>
/// A dialog, over the hall or over a room. It grows with a little overshoot, blurs what lies behind it as long as it lives, and
/// closes once. <see cref="Dialogs"/> opens it.
/// </summary>
/// <param name="group">The thousand of its module, and the module's handle on an object.</param>
/// <param name="panel">The object of its template that grows and shrinks.</param>
public abstract class Dialog(int group, Func<SceneObject, BaseBehaviour> behaviour, string panel) : ViewBase(group, behaviour)
{
    private const double SecondsToGrow = 0.2;

    /// <summary>Width of the close button, half of which lies outside the frame.</summary>
    private const float CloseButton = 52;

    private bool _closing;

    public CallBackHallSound? CallBackHallSound { get; set; }

    /// <summary>What it blurs, set before it is shown; nothing for a dialog over another one.</summary>
    public GameCamera? Blurs { get; set; }

    /// <summary>It was opened in a game, and not in the hall.</summary>
    public bool InRoom { get; set; }

    protected virtual double SecondsToClose => 0.2;

    protected virtual HallSoundType ClosingSound => HallSoundType.Close;

    protected SceneObject? Panel => GetHolon(panel);

    protected override SceneObject RetryPlace => Panel ?? Object;

    public virtual void Show()
    {
        SetActive(true);
        if (Blurs is { } camera) Functions.CameraBlur(camera, true);
        Dialogs.RestAfterOpening();
        if (Panel is not { } grows) return;
        grows.LocalScale = Vector3.Zero;
        // A large dialog overshoots less, so that its ribbon and close button stay inside the window.
        var room = (Window.Design - new Vector2(CloseButton)) / grows.Size;
        var most = Math.Max(1, Math.Min(room.X, room.Y));
        Tween.Value(0f, 1, SecondsToGrow, size => grows.LocalScale = new Vector3(Math.Min(size, most))).Ease(Ease.OutBack).Target(grows);
    }

    /// <summary>Closes it with its sound. False when it is closing already: what is pressed while it shrinks counts no more.</summary>
    protected bool Close()
    {
        if (_closing) return false;
        _closing = true;
        Dialogs.RestAfterClosing();
        CallBackHallSound?.Invoke(ClosingSound);
        try
        {
            OnClosing();
        }
        catch (Exception error)
        {
            // A dialog that stays would cover everything for good.
            Log.Error(error, $"{Name} closes all the same");
        }
        if (Panel is { } shrinks)
        {
            // It may still be growing, and have something to do after that.
            Tween.KillTarget(shrinks);
            shrinks.TweenScale(0, SecondsToClose).Ease(Ease.InBack).OnComplete(Object.Destroy);
        }
        else Object.Destroy();
        return true;
    }

    /// <summary>What a dialog does once when it is closed.</summary>
    protected virtual void OnClosing()
    {
    }

    protected override void OnCreated() => AddBehaviour();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Some go at once when the server agrees.
        if (!_closing) Dialogs.RestAfterClosing();
        if (Blurs is { } camera) Functions.CameraBlur(camera, false);
    }

    /// <summary>Into a part of a row or page, by its path or its name.</summary>
    protected static void Write(SceneObject row, string part, string text) => (row.Find(part) ?? row.FindBelow(part))?.GetComponent<Text>()?.Value = text;

    protected void SetPicture(string name, Sprite? picture) => GetUIComponent<Image>(name)?.Sprite = picture;

    /// <summary>Puts a picture into the child "Image_Icon", or hides that where there is none.</summary>
    protected static void SetIcon(SceneObject cell, Sprite? icon)
    {
        if (cell.Find("Image_Icon")?.GetComponent<Image>() is not { } image) return;
        image.Sprite = icon;
        image.SetActive(icon != null);
    }

    /// <summary>The one thing that a button does from now on.</summary>
    protected void Bind(string name, Action action) => Bind(GetHolon(name), action);

    protected static void Bind(SceneObject? place, Action action)
    {
        if (place?.GetComponent<Button>() is not { } button) return;
        button.ClearClicked();
        button.Clicked += action;
    }

    protected void ShowPart(string name, bool on) => GetHolon(name)?.Open(on);

    /// <summary>A part that lies over the rest and opens with one button and closes with another.</summary>
    protected void BindPart(string open, string part, string close) => BindPart(GetHolon(open), GetHolon(part), GetHolon(close));

    protected void BindPart(SceneObject? open, SceneObject? part, SceneObject? close)
    {
        Bind(open, () => OpenPart(part, true));
        Bind(close, () => OpenPart(part, false));
    }

    protected void OpenPart(string part, bool on) => OpenPart(GetHolon(part), on);

    private void OpenPart(SceneObject? part, bool on)
    {
        if (!on) CallBackHallSound?.Invoke(HallSoundType.Close);
        part?.Open(on);
    }

    /// <summary>New rows in place of the old ones, from the top.</summary>
    protected void FillRows<T>(string list, string template, IEnumerable<T> entries, Action<SceneObject, T> fill) =>
        FillRows(GetHolon(list), template, entries, fill);

    protected static void FillRows<T>(SceneObject? content, string template, IEnumerable<T> entries, Action<SceneObject, T> fill)
    {
        if (content == null) return;
        for (var i = content.Children.Count - 1; i >= 0; i--) content.Children[i].DestroyNow();
        content.Parent?.GetComponent<ScrollView>()?.Position = new(0, 1);
        var row = Bundles.Template($"hall_prefab/{template}.prefab");
        foreach (var entry in entries) fill(row.Clone(content), entry);
    }

    /// <summary>Another dialog takes the place of this one.</summary>
    protected void Leave(HallButtonClick next)
    {
        Object.Destroy();
        Dialogs.Open(next);
    }
}
