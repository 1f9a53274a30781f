using Client.Boot;

namespace Client.Hall;

/// <summary>Functions of the hall that scripts call.</summary>
public static class HallFunctions
{
    /// <summary>Name of the platform, as web services expect it.</summary>
    public static string GetOS() => Device.OS;
}
