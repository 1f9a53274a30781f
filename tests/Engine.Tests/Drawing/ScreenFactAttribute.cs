namespace EngineTests.Drawing;

/// <summary>A test that needs a window. "./test" provides a virtual screen if there is none.</summary>
public sealed class ScreenFactAttribute : FactAttribute
{
    public ScreenFactAttribute()
    {
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"))) Skip = "there is no screen";
    }
}
