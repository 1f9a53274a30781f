namespace Pack.Sound;

internal sealed class Instrument
{
    public List<Layer> Layers { get; } = [];
    public float Gain = 1, Pan, Strum;
    public float? Room, Echo;

    /// <summary>Where chord notes lie; an instrument without one is a drum and plays its own pitch.</summary>
    public int? Octave;
}
