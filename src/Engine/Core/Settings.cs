using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>Named values that are saved, such as the volume.</summary>
public sealed class Settings
{
    private readonly string? _file;
    private readonly Dictionary<string, string> _values = [];

    /// <summary>Names that were set or removed while the file couldn't be read.</summary>
    private HashSet<string>? _changed;

    /// <summary>Reads the settings from a file. Without one, they are lost when the program ends.</summary>
    public Settings(string? file = null)
    {
        _file = file;
        if (file == null || !File.Exists(file)) return;
        try
        {
            HeldFile.Read(file, Read);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            _changed = [];
            Log.Error(error, $"the settings in \"{file}\" cannot be read yet");
        }
    }

    public bool Has(string name) => _values.ContainsKey(name);

    public int GetInt(string name, int missing = 0) => int.TryParse(GetText(name), out var value) ? value : missing;

    public float GetFloat(string name, float missing = 0) => float.TryParse(GetText(name), out var value) ? value : missing;

    public string GetText(string name, string missing = "") => _values.GetValueOrDefault(name) ?? missing;

    public void Set(string name, int value) => Set(name, value.ToString());

    public void Set(string name, float value) => Set(name, value.ToString("R"));

    public void Set(string name, string value)
    {
        _values[name] = value;
        _changed?.Add(name);
    }

    public void Remove(string name)
    {
        _values.Remove(name);
        _changed?.Add(name);
    }

    public void Save()
    {
        if (_file == null) return;
        try
        {
            // The file is read first if that failed at the start, so that its values aren't lost.
            if (_changed != null && File.Exists(_file)) Read(_file);
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(_file))!);
            File.WriteAllText(_file + ".new", JsonSerializer.Serialize(_values));
            File.Move(_file + ".new", _file, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, "the settings were not saved");
        }
    }

    /// <summary>
    /// Reads the file, but keeps values that have been set meanwhile. A damaged file is renamed, and only the values before the damage
    /// are used.
    /// </summary>
    private bool Read(string file)
    {
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(File.ReadAllText(file)));
        try
        {
            var name = "";
            while (reader.Read())
            {
                if (reader.TokenType == JsonTokenType.PropertyName) name = reader.GetString()!;
                else if (reader.TokenType == JsonTokenType.String && _changed?.Contains(name) != true) _values[name] = reader.GetString()!;
            }
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            Log.Error(error, $"the settings file is damaged; it was renamed to \"{HeldFile.PutAside(file)}\"");
        }
        _changed = null;
        return true;
    }
}
