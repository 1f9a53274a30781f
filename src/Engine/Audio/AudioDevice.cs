using Raylib_cs;

namespace Engine;

/// <summary>The sound card. Without an open sound card, sounds are silent but take the same time.</summary>
public static class AudioDevice
{
    public static bool IsOpen { get; private set; }

    /// <summary>Opens the sound card, except in a stepped game, where nobody listens.</summary>
    public static void Open()
    {
        if (IsOpen || Host.Current.IsStepped) return;
        Raylib.InitAudioDevice();
        IsOpen = Raylib.IsAudioDeviceReady();
        if (!IsOpen) Log.Warn("there is no sound card: the game is silent");
    }

    public static void Close()
    {
        if (!IsOpen) return;
        IsOpen = false;
        Raylib.CloseAudioDevice();
    }
}
