using Client.Boot;

namespace Client.Hall;

/// <summary>What scripts ask the hall for.</summary>
public static class HallFunctions
{
    /// <summary>The platform, as web services know it.</summary>
    public static string GetOS() => Device.OS;
}
