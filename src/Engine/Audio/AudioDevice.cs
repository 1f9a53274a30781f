using Raylib_cs;

namespace Engine;

/// <summary>The sound card. Until it is opened, or when the machine has none, everything plays on in silence.</summary>
public static class AudioDevice
{
    public static bool IsOpen { get; private set; }

    /// <summary>A stepped game stays silent: nobody listens to it.</summary>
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
