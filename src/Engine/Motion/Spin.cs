namespace Engine;

/// <summary>Rotates an object clockwise without end, or anticlockwise if Seconds is negative.</summary>
public sealed class Spin : Ambient
{
    public Spin() => Seconds = 12;

    private protected override void Move(Stir stir, double rounds) => stir.Turn = (float)(-360 * (rounds % 1));
}
