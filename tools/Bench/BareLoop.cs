/*
 * Gives the benchmark its lower bound: each frame computes the positions of the moving quads with
 * Swarm.Path and sends everything straight to the batch. The sprites, textures and letter count
 * must be set before the first frame.
 */
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Draws the same quads as a full scene, without objects, controls or texts.</summary>
internal sealed class BareLoop : Drawable
{
    private int _frame;

    public Sprite Fish { get; set; } = null!;

    public Texture Letters { get; set; } = null!;

    public int LetterCount { get; set; }

    protected override void Draw(Batch batch, Color tint)
    {
        _frame++;
        var middle = new Vector3(Window.Design / 2, 0);
        for (var i = 0; i < 2000; i++)
        {
            var (at, degrees) = Swarm.Path(i, _frame);
            var world = Matrix4x4.CreateRotationZ(degrees * (MathF.PI / 180));
            world.Translation = at + middle;
            batch.Quad(Fish, world, new Vector4(-8, -8, 16, 16), tint);
        }
        // There are 25 quads in a row: i = 27 is column 2 of row 1, at x = 40 + 88 = 128 and y =
        // 30 + 50 = 80.
        for (var i = 0; i < 300; i++) batch.Quad(Fish, Matrix4x4.Identity, new Vector4(40 + (i % 25 * 44), 30 + (i / 25 * 50), 40, 16), tint);
        // Letters stand 100 in a row, so i = 250 lands at x = 540 and y = 130.
        for (var i = 0; i < LetterCount; i++)
            batch.Quad(Letters, Matrix4x4.Identity, new Vector4(40 + (i % 100 * 10), 30 + (i / 100 * 50), 10, 16), new Vector4(0.1f, 0.1f, 0.11f, 0.12f), tint);
    }
}
