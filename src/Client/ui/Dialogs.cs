using System.Numerics;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Engine;

namespace Client.Ui;

/// <summary>Opens dialogs by their name or class, in the hall or in a game. <see cref="HallPanelKind.All"/> lists them.</summary>
public static class Dialogs
{
    private static readonly List<Place> Places = [];

    internal static bool IsAnyOpen => Here?.Object.GetBelow<Dialog>() != null;

    private static Place? Here => Places.FindLast(static place => place.Object.IsAlive);

    /// <summary>Sets the object in which dialogs open, until it is destroyed.</summary>
    public static void OpenOver(SceneObject place, bool inRoom, CallBackHallSound sounds)
    {
        Places.RemoveAll(static old => !old.Object.IsAlive);
        Places.Add(new(place, inRoom, sounds));
    }

    /// <summary>Opens a dialog by its name. <see cref="HallDialog"/> handles the message, which scripts can send, too.</summary>
    public static void Open(HallButtonClick name) => HallMessages.OpenDialog.Send((int)name);

    /// <param name="prepare">Called with the new dialog, for example to set what it shows.</param>
    public static void Open<T>(Action<T>? prepare = null)
        where T : Dialog
    {
        var kind = HallPanelKind.Of(typeof(T));
        Load(kind, value =>
        {
            if (Show(kind, value) is T dialog) prepare?.Invoke(dialog);
        });
    }

    internal static void Open(HallPanelKind kind) => Load(kind, value => Show(kind, value));

    /// <summary>Creates a dialog. If the same one is open, it is replaced, unless it is marked to stay.</summary>
    /// <param name="value">The dialog's template.</param>
    internal static Dialog? Show(HallPanelKind kind, object?[]? value)
    {
        if (Here is not { } place) return null;
        if (kind.Component == null || value is not [SceneObject template, ..])
        {
            GlobalTip.Instance?.ShowFlyTips("未开放");
            return null;
        }
        var open = place.Object.Find(template.Name);
        if (open != null && kind.Stays) return null;
        open?.DestroyNow();

        var copy = Util.Instantiate(template);
        copy.SetParent(place.Object, keepWorld: false);
        copy.LocalScale = Vector3.One;
        // The template may already contain the dialog's component, with its own settings.
        var dialog = copy.GetComponent<Dialog>() ?? (Dialog)copy.AddComponent(kind.Component);
        dialog.CallBackHallSound = place.Sounds;
        dialog.InRoom = place.InRoom;
        if (!kind.Over) dialog.Blurs = place.InRoom ? GameCamera.FishCamera : GameCamera.MainCamera;
        dialog.Show();
        return dialog;
    }

    /// <summary>Ignores input for a moment, so that a double click doesn't press something in the new dialog.</summary>
    internal static void RestAfterOpening() => Pointer.Rest(0.35);

    /// <summary>
    /// Ignores input for a moment, so that a double click doesn't press something behind the closed dialog. Not in games, where
    /// the next click may be a shot.
    /// </summary>
    internal static void RestAfterClosing(double seconds = 0.35)
    {
        if (Here is { InRoom: false }) Pointer.Rest(seconds);
    }

    internal static void PlayInHall(HallSoundType sound)
    {
        if (sound == HallSoundType.Click) SoundManager.Play("hall_sound1/sfx_click");
        else if (sound == HallSoundType.Close) SoundManager.Play("hall_sound1/sfx_close");
    }

    /// <summary>Plays a dialog's sound in a game, which has a click sound of its own.</summary>
    internal static void PlayInRoom(HallSoundType sound)
    {
        if (sound == HallSoundType.Click) SoundManager.Play("fish_sound1/sfx_click");
        else PlayInHall(sound);
    }

    private static void Load(HallPanelKind kind, Action<object?[]> show) =>
        ResourceFactory.LoadRes(true, kind.Bundle ?? SeaRules.Current.Guides, kind.Template + ".prefab", show);

    private sealed record Place(SceneObject Object, bool InRoom, CallBackHallSound Sounds);
}
