namespace Engine;

/// <summary>Turns clockwise without end; with negative seconds the other way round.</summary>
public sealed class Spin : Ambient
{
    public Spin() => Seconds = 12;

    private protected override void Move(Stir stir, double rounds) => stir.Turn = (float)(-360 * (rounds % 1));
}
