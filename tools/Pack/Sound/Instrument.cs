namespace Pack.Sound;

internal sealed class Instrument
{
    public List<Layer> Layers { get; } = [];
    public float Gain = 1, Pan, Strum;
    public float? Room, Echo;

    /// <summary>Octave of the instrument's chord notes. Null for drums, which always play at their own pitch.</summary>
    public int? Octave;
}
