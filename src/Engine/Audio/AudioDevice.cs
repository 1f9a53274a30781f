using Raylib_cs;

namespace Engine;

/// <summary>The sound card. Without an open sound card, sounds are silent but take the same time.</summary>
public static class AudioDevice
{
    private const double SecondsBetweenTries = 10;

    private static Task _opening = Task.CompletedTask;
    private static double _nextTry;

    public static bool IsOpen { get; private set; }

    /// <summary>
    /// Opens the sound card in the background, because a sound server may take long. Without a sound card, later calls try again: a headset
    /// may have been plugged in. A stepped game needs none, because nobody listens.
    /// </summary>
    public static void Open()
    {
        if (IsOpen || Host.Current.IsStepped || !_opening.IsCompleted || Time.Real < _nextTry) return;
        var isFirst = _nextTry == 0;
        _nextTry = Time.Real + SecondsBetweenTries;
        _opening = Begin(isFirst);
    }

    /// <summary>Apart from the method above, which each frame calls: there, the captured value would take memory each time.</summary>
    private static Task Begin(bool isFirst) => Task.Run(() =>
    {
        Raylib.InitAudioDevice();
        IsOpen = Raylib.IsAudioDeviceReady();
        if (!IsOpen && isFirst) Log.Warn("there is no sound card: the game is silent");
    });

    public static void Close()
    {
        if (!IsOpen) return;
        IsOpen = false;

        // The library waits without a limit for a sound server that has ended or is suspended.
        Task.Run(Raylib.CloseAudioDevice).Wait(TimeSpan.FromSeconds(1));
    }
}
