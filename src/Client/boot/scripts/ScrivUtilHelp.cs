using Engine;

namespace Client.Boot.Scripts;

/// <summary>The stored settings, for scripts.</summary>
public static class ScrivUtilHelp
{
    /// <summary>Stores the value as a float (type 1), a whole number (2) or a text (3). Type 0 only writes all settings down.</summary>
    public static void StowageSetHelp(int Type, string name, object? value)
    {
        var settings = Host.Current.Settings;
        switch (Type)
        {
            case 1: settings.Set(name, Convert.ToSingle(value)); break;
            case 2: settings.Set(name, Convert.ToInt32(value)); break;
            case 3: settings.Set(name, Convert.ToString(value) ?? ""); break;
            case > 3: return;
        }
        settings.Save();
    }

    /// <summary>-1 when there is none.</summary>
    public static int StowageGetInt(string name) => Host.Current.Settings.GetInt(name, -1);
}
