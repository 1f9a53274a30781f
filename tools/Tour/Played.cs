namespace Tour;

/// <summary>A tour that was played, with the folder of its pictures. The result is its error message, or "played".</summary>
internal sealed record Played(string Folder, string Result)
{
    public string Picture(string name) => Path.Combine(Folder, name + ".png");
}
