namespace Engine;

/// <summary>Reads a ".mat" file. It has a line "shader NAME" and can have lines "NAME NUMBER" for the shader's values.</summary>
internal static class MaterialReader
{
    public static Material Read(string text, string file)
    {
        Material? material = null;
        var lines = text.Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            var words = lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            switch (words)
            {
                case []: break;
                case ["shader", var name]: material = new Material(Shader.Own(name)); break;
                case [var name, var number] when material != null && float.TryParse(number, out var value): material.SetFloat(name, value); break;
                default: throw new AssetException($"{file}({i + 1}): a line is \"shader NAME\" or \"NAME NUMBER\"");
            }
        }
        return material ?? throw new AssetException($"{file}: the line with the shader is missing");
    }
}
