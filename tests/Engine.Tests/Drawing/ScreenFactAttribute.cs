namespace EngineTests.Drawing;

/// <summary>A test on the real window; "./test" gives it a screen where there is none.</summary>
public sealed class ScreenFactAttribute : FactAttribute
{
    public ScreenFactAttribute()
    {
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"))) Skip = "there is no screen";
    }
}
