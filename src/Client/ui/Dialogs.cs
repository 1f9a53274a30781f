using System.Numerics;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Engine;

namespace Client.Ui;

/// <summary>
/// Opens dialogs by their name or their class, over the hall or over the game that the player is in. <see cref="HallPanelKind.All"/>
/// lists them.
/// </summary>
public static class Dialogs
{
    private static readonly List<Place> Places = [];

    private static Place? Here => Places.FindLast(static place => place.Object.IsAlive);

    /// <summary>From now on dialogs open there, as long as it lives.</summary>
    public static void OpenOver(SceneObject place, bool inRoom, CallBackHallSound sounds)
    {
        Places.RemoveAll(static old => !old.Object.IsAlive);
        Places.Add(new(place, inRoom, sounds));
    }

    /// <summary><see cref="HallDialog"/> hears it, as it hears scripts that ask for one.</summary>
    public static void Open(HallButtonClick name) => HallMessages.OpenDialog.Send((int)name);

    /// <param name="prepare">Gives it what it shows.</param>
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

    /// <summary>In place of the same dialog that is open, unless that one stays.</summary>
    /// <param name="value">Its template.</param>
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
        // A template may bring its dialog along, with settings of its own.
        var dialog = copy.GetComponent<Dialog>() ?? (Dialog)copy.AddComponent(kind.Component);
        dialog.CallBackHallSound = place.Sounds;
        dialog.InRoom = place.InRoom;
        if (!kind.Over) dialog.Blurs = place.InRoom ? GameCamera.FishCamera : GameCamera.MainCamera;
        dialog.Show();
        return dialog;
    }

    /// <summary>Further presses on the button that opened one are not meant for what covers it now.</summary>
    internal static void RestAfterOpening() => Pointer.Rest(0.35);

    /// <summary>Nor are they for what lies below a button that closed one. In a game the next press may be a shot.</summary>
    internal static void RestAfterClosing()
    {
        if (Here is { InRoom: false }) Pointer.Rest(0.35);
    }

    internal static void PlayInHall(HallSoundType sound)
    {
        if (sound == HallSoundType.Click) SoundManager.Play("hall_sound1/sfx_click");
        else if (sound == HallSoundType.Close) SoundManager.Play("hall_sound1/sfx_close");
    }

    /// <summary>Games bring a click of their own.</summary>
    internal static void PlayInRoom(HallSoundType sound)
    {
        if (sound == HallSoundType.Click) SoundManager.Play("fish_sound1/sfx_click");
        else PlayInHall(sound);
    }

    private static void Load(HallPanelKind kind, Action<object?[]> show) =>
        ResourceFactory.LoadRes(true, kind.Bundle ?? SeaRules.Current.Guides, kind.Template + ".prefab", show);

    private sealed record Place(SceneObject Object, bool InRoom, CallBackHallSound Sounds);
}
