using System.Numerics;
using Client.Framework;
using Client.Hall;
using Engine;

namespace Client.Ui;

/// <summary>
/// Base class of dialogs, in the hall and in rooms. A dialog grows when it opens, shrinks when it closes, and blurs its
/// background in between. <see cref="Dialogs"/> opens it.
/// </summary>
/// <param name="group">Number of its module's message group. <paramref name="behaviour"/> adds the module's component to an object.</param>
/// <param name="panel">Name of the object in the template that grows and shrinks.</param>
public abstract class Dialog(int group, Func<SceneObject, BaseBehaviour> behaviour, string panel) : ViewBase(group, behaviour)
{
    private const double SecondsToGrow = 0.2;

    /// <summary>Seconds for which an opening dialog waits for its content, so that it doesn't appear empty. After that, the player has to see it.</summary>
    private const double LongestWait = 0.4;

    /// <summary>Width of the close button, half of which lies outside the frame.</summary>
    private const float CloseButton = 52;

    /// <summary>Text colours for what the player has enough of, and for what is missing.</summary>
    protected static readonly Color Ready = new(0x23, 0x5A, 0x8C), Lacking = new(0xE5, 0x40, 0x2E);

    private bool _closing;
    private bool _hasBlurred;

    public CallBackHallSound? CallBackHallSound { get; set; }

    /// <summary>The camera that the dialog blurs; null if it opens over another dialog.</summary>
    public GameCamera? Blurs { get; set; }

    /// <summary>Whether the dialog was opened in a game instead of the hall.</summary>
    public bool InRoom { get; set; }

    protected virtual double SecondsToClose => 0.2;

    protected virtual HallSoundType ClosingSound => HallSoundType.Close;

    protected SceneObject? Panel => GetHolon(panel);

    protected override SceneObject RetryPlace => Panel ?? Object;

    public virtual void Show()
    {
        SetActive(true);
        RestInFront();
        if (Panel is not { } panel)
        {
            Blur(true);
            return;
        }
        panel.LocalScale = Vector3.Zero;
        var group = Object.GetOrAddComponent<CanvasGroup>();
        // What is behind gets dark together with the panel. But it stays dark if this dialog takes the place of another.
        if (Blurs is { } camera && Functions.IsBlurred(camera)) Blur(true);
        else group.Alpha = 0;
        var wait = Tween.After(LongestWait, () =>
        {
            // Until now there was nothing to see, so the player may be pressing once more.
            RestInFront();
            Blur(true);
            group.Alpha = 1;
            Grow(panel);
        }, realTime: true, owner: this).Target(panel);
        wait.OnUpdate(() =>
        {
            if (GlobalTip.Instance?.IsAwaitedBy(this) != true) wait.Kill(complete: true);
        });
    }

    protected virtual void Grow(SceneObject panel) => Resize(panel, 0, 1, SecondsToGrow, Ease.OutBack);

    /// <summary>Ignores input for a moment, unless the dialog opens behind a message, whose answer would be lost.</summary>
    private static void RestInFront()
    {
        if (GlobalTip.Instance?.IsBoxOpen != true) Dialogs.RestAfterOpening();
    }

    /// <summary>Closes the dialog with its sound. False if it is closing already, so that a second click has no effect.</summary>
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
            // Closing must continue, because a dialog that stays open would block the game.
            Log.Error(error, $"an error in OnClosing of {Name}");
        }
        if (Panel is { } shrinks)
        {
            // Ends the opening animation, which may still be running.
            Tween.KillTarget(shrinks);
            Resize(shrinks, shrinks.LocalScale.X, 0, SecondsToClose, Ease.InBack).OnComplete(Object.Destroy);
        }
        else Object.Destroy();
        return true;
    }

    /// <summary>Grows or shrinks the dialog. A large one overshoots less, so that its ribbon and close button stay inside the window.</summary>
    private static Tween Resize(SceneObject panel, float from, float to, double seconds, Ease ease)
    {
        var room = (Window.Design - new Vector2(CloseButton)) / panel.Size;
        var most = Math.Max(1, Math.Min(room.X, room.Y));
        return Tween.Value(from, to, seconds, size => panel.LocalScale = new Vector3(Math.Min(size, most))).Ease(ease).Target(panel);
    }

    /// <summary>Called once when the dialog starts to close.</summary>
    protected virtual void OnClosing()
    {
    }

    protected override void OnCreated() => AddBehaviour();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Some dialogs are destroyed without an animation when the server agrees.
        if (!_closing) Dialogs.RestAfterClosing();
        Blur(false);
    }

    /// <summary>Blurs what is behind the dialog, or ends that.</summary>
    protected void Blur(bool on)
    {
        if (Blurs is not { } camera || on == _hasBlurred) return;
        _hasBlurred = on;
        Functions.CameraBlur(camera, on);
    }

    /// <summary>Writes a text into a part of a row or page. The part is given by its path or name.</summary>
    protected static void Write(SceneObject row, string part, string text) => (row.Find(part) ?? row.FindBelow(part))?.GetComponent<Text>()?.Value = text;

    protected void SetPicture(string name, Sprite? picture) => GetUIComponent<Image>(name)?.Sprite = picture;

    /// <summary>Shows a picture in the child "Image_Icon", or hides the child if there is none.</summary>
    protected static void SetIcon(SceneObject cell, Sprite? icon)
    {
        if (cell.Find("Image_Icon")?.GetComponent<Image>() is not { } image) return;
        image.Sprite = icon;
        image.SetActive(icon != null);
    }

    /// <summary>Sets the action of a button, replacing all earlier ones.</summary>
    protected void Bind(string name, Action action) => Bind(GetHolon(name), action);

    protected static void Bind(SceneObject? place, Action action)
    {
        if (place?.GetComponent<Button>() is not { } button) return;
        button.ClearClicked();
        button.Clicked += action;
    }

    protected void ShowPart(string name, bool on) => GetHolon(name)?.Open(on);

    /// <summary>Connects two buttons that open and close a part of the dialog.</summary>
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

    /// <summary>Replaces the rows of a list. It stays where the player has scrolled it: the server may only have sent the same rows again.</summary>
    protected void FillRows<T>(string list, string template, IEnumerable<T> entries, Action<SceneObject, T> fill) =>
        FillRows(GetHolon(list), template, entries, fill);

    protected static void FillRows<T>(SceneObject? content, string template, IEnumerable<T> entries, Action<SceneObject, T> fill)
    {
        if (content == null) return;
        for (var i = content.Children.Count - 1; i >= 0; i--) content.Children[i].DestroyNow();
        var row = Bundles.Template($"hall_prefab/{template}.prefab");
        foreach (var entry in entries) fill(row.Clone(content), entry);
    }

    /// <summary>Closes this dialog and opens another in its place.</summary>
    protected void Leave(HallButtonClick next)
    {
        Object.Destroy();
        Dialogs.Open(next);
    }
}
