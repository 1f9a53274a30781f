using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>Named values that are saved, such as the volume.</summary>
public sealed class Settings
{
    private readonly string? _file;
    private readonly Dictionary<string, string> _values = [];

    /// <summary>Names that this program has set or removed since it last saved. For all others, the file counts.</summary>
    private readonly HashSet<string> _changed = [];

    private bool _isHeld;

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
            _isHeld = true;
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
        _changed.Add(name);
    }

    public void Remove(string name)
    {
        _values.Remove(name);
        _changed.Add(name);
    }

    /// <summary>Reads the file if another program held it at the start. False if that is still so.</summary>
    public bool TryRead()
    {
        try
        {
            return !_isHeld || !File.Exists(_file) || Read(_file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public void Save()
    {
        if (_file == null) return;
        try
        {
            // Another game may have saved since, or the file could not be read at the start.
            if (File.Exists(_file)) Read(_file);
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(_file))!);
            File.WriteAllText(_file + ".new", JsonSerializer.Serialize(_values));
            File.Move(_file + ".new", _file, overwrite: true);
            _changed.Clear();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, "the settings were not saved");
        }
    }

    /// <summary>
    /// Reads the file, but keeps what this program has changed. A damaged file is renamed, and only the values before the damage are used.
    /// </summary>
    private bool Read(string file)
    {
        var found = new Dictionary<string, string>();
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(File.ReadAllText(file)));
        try
        {
            var name = "";
            while (reader.Read())
            {
                if (reader.TokenType == JsonTokenType.PropertyName) name = reader.GetString()!;
                else if (reader.TokenType == JsonTokenType.String) found[name] = reader.GetString()!;
            }
            foreach (var gone in _values.Keys.Except(found.Keys).Except(_changed).ToArray()) _values.Remove(gone);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            Log.Error(error, $"the settings file is damaged; it was renamed to \"{HeldFile.PutAside(file)}\"");
        }
        foreach (var (key, value) in found)
            if (!_changed.Contains(key)) _values[key] = value;
        _isHeld = false;
        return true;
    }
}
