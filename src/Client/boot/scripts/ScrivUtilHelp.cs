using Engine;

namespace Client.Boot.Scripts;

/// <summary>Gives scripts access to the stored settings.</summary>
public static class ScrivUtilHelp
{
    /// <summary>Stores a value: Type 1 as a float, 2 as a whole number, 3 as a text. Type 0 stores no value. Each of them saves the settings.</summary>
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

    /// <summary>Reads a whole number; -1 if it isn't set.</summary>
    public static int StowageGetInt(string name) => Host.Current.Settings.GetInt(name, -1);
}
