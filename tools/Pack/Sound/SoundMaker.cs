namespace Pack.Sound;

/// <summary>Makes the audio file of a sound from its `.sound` text. The README beside this file shows the format.</summary>
public static class SoundMaker
{
    /// <summary>To raise when the same text gives another sound.</summary>
    public const int Version = 4;

    public static byte[] Make(string file)
    {
        var score = new SoundReader().Read(file);
        var (left, right) = score.Play();
        return QoaFile.Write(left, right, score.Vary);
    }
}
