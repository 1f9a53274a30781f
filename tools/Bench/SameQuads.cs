/*
 * Draws a fixed copy of what a set of sprites looked like when Take was called; later changes to
 * their position, size or colour don't show.
 */
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Draws the quads that some sprites have shown last, each with its own rotation, and nothing else.</summary>
internal sealed class SameQuads : Drawable
{
    private (Sprite Sprite, Vector3 At, Vector2 Size, Color Tint)[] _quads = [];
    private int _frame;

    /// <summary>
    /// A sprite with a shadow is taken twice, to match its two quads. A size of 32 at scale 100 and
    /// 100 pixels per unit gives 32.
    /// </summary>
    public void Take(IEnumerable<SpriteRenderer> sprites) =>
        _quads = [.. sprites.Where(s => s.Sprite != null && s.IsRunning).SelectMany(s => Enumerable.Repeat(s, s.Shadow == Vector2.Zero ? 1 : 2))
            .Select(s => (s.Sprite!, s.Object.WorldPosition, s.Sprite!.Size * MathF.Abs(s.Object.WorldScale.X) / s.PixelsPerUnit, s.Color))];

    protected override void Draw(Batch batch, Color tint)
    {
        _frame++;
        for (var i = 0; i < _quads.Length; i++)
        {
            ref var quad = ref _quads[i];
            var world = Matrix4x4.CreateRotationZ((i + _frame) * 0.001f);
            world.Translation = quad.At;
            // The rectangle begins at minus half the size, so the quad turns around its middle.
            batch.Quad(quad.Sprite, world, new Vector4(-quad.Size / 2, quad.Size.X, quad.Size.Y), quad.Tint);
        }
    }
}
