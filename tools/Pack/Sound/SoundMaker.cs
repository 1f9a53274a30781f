namespace Pack.Sound;

/// <summary>Creates the audio file for a `.sound` file. The README in this folder explains the format.</summary>
public static class SoundMaker
{
    /// <summary>Has to be increased when a change makes the same text sound different.</summary>
    public const int Version = 4;

    public static byte[] Make(string file)
    {
        var score = new SoundReader().Read(file);
        var (left, right) = score.Play();
        return QoaFile.Write(left, right, score.Vary);
    }
}
