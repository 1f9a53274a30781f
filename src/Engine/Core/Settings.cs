using System.Text.Json;

namespace Engine;

/// <summary>Small values that outlive the program, by name.</summary>
public sealed class Settings
{
    private readonly string? _file;
    private readonly Dictionary<string, string> _values = [];

    /// <summary>Without a file they live as long as the object.</summary>
    public Settings(string? file = null)
    {
        _file = file;
        if (file == null || !File.Exists(file)) return;
        try
        {
            var read = JsonSerializer.Deserialize<Dictionary<string, string?>>(File.ReadAllText(file)) ?? [];
            foreach (var (name, value) in read)
                if (value != null) _values[name] = value;
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error(error, $"the settings in \"{file}\" cannot be read; starting with none");
        }
    }

    public bool Has(string name) => _values.ContainsKey(name);

    public int GetInt(string name, int missing = 0) => int.TryParse(GetText(name), out var value) ? value : missing;

    public float GetFloat(string name, float missing = 0) => float.TryParse(GetText(name), out var value) ? value : missing;

    public string GetText(string name, string missing = "") => _values.GetValueOrDefault(name) ?? missing;

    public void Set(string name, int value) => _values[name] = value.ToString();

    public void Set(string name, float value) => _values[name] = value.ToString("R");

    public void Set(string name, string value) => _values[name] = value;

    public void Remove(string name) => _values.Remove(name);

    public void Save()
    {
        if (_file == null) return;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(_file))!);
            File.WriteAllText(_file + ".new", JsonSerializer.Serialize(_values));
            File.Move(_file + ".new", _file, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, "the settings were not saved");
        }
    }
}
