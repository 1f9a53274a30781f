using System.Numerics;

namespace Engine;

/// <summary>The looks of a text, and its quads.</summary>
public sealed partial class TextLayout
{
    private const float GradientTop = 0.84f, GradientBottom = -0.08f;

    private float _drawnAt, _lastScale, _lastOutline;
    private Matrix4x4 _lastWorld;

    /// <summary>The upper end of the gradient; multiplied with the tint it is drawn with.</summary>
    public Color Top { get; set; } = Color.White;

    public Color Bottom { get; set; } = Color.White;

    public Color Outline { get; set; } = Color.Clear;

    /// <summary>What is seen of it, in design pixels; 0 for none.</summary>
    public float OutlineWidth { get; set; }

    /// <summary>Where a second outline lies, like the thickness of a carved letter; zero for none.</summary>
    public Vector2 Drop { get; set; }

    /// <summary>Submits its quads. Letters without a colour tag take the whole tint, the others its cover.</summary>
    public void Draw(Batch batch, in Matrix4x4 world, Color tint)
    {
        BreakLines();
        if (_letterCount == 0) return;

        var upright = world.M12 == 0 && world.M21 == 0 && world.M11 > 0 && world.M22 > 0;
        var scale = new Vector2(world.M21, world.M22).Length() * batch.View.Scale.Y / batch.Fineness;
        // A text that grows out of nothing has no letters yet.
        if (scale * Size < 1) return;
        ChooseSize(scale, batch.View.Scale.Y / batch.Fineness);
        var still = upright && batch.Fineness == 1 && _drawnAt == scale && (_lastWorld == world || _lastWorld == default);
        _lastWorld = world;

        var outline = OutlineWidth > 0 && Outline.A > 0;
        if (outline && Drop != Vector2.Zero) Draw(batch, world, tint, still, outlined: true, Drop);
        if (outline) Draw(batch, world, tint, still, outlined: true, Vector2.Zero);
        Draw(batch, world, tint, still, outlined: false, Vector2.Zero);
    }

    /// <summary>Letters are made for the size at which the text comes to rest, not for each step of a tween.</summary>
    private void ChooseSize(float scale, float usual)
    {
        var wanted = _drawnAt == 0 ? Math.Max(scale, usual) : scale == _lastScale ? scale : _drawnAt;
        _lastScale = scale;
        if (wanted == _drawnAt && OutlineWidth == _lastOutline) return;
        _drawnAt = wanted;
        _lastOutline = OutlineWidth;
        for (var i = 0; i < _letterCount; i++) _letters[i].Fill = _letters[i].Outline = null;
    }

    private void Draw(Batch batch, in Matrix4x4 world, Color tint, bool still, bool outlined, Vector2 shift)
    {
        var view = batch.View;
        var top = Rect.Y + (Rect.W * Align.Y) + (_height * (1 - Align.Y));
        var plain = Top == Bottom;
        var outlineColor = Outline with { A = (byte)(Outline.A * tint.A / 255) };
        for (var number = 0; number < _lineCount; number++)
        {
            var line = _lines[number];
            var left = Left(line) - line.StartX + shift.X;
            var foot = top - line.Foot + shift.Y;
            for (var i = line.Start; i < line.End; i++)
            {
                ref var letter = ref _letters[i];
                if (letter.Advance == 0) continue;
                var size = Math.Min(letter.Size * _drawnAt, GlyphAtlas.MaxSize);
                var pixel = letter.Size / size;
                var at = new Vector2(left + letter.X, foot);

                // A text at rest stands on whole pixels; only narrow letters keep a quarter of one.
                var quarters = 0;
                var exact = still && size < GlyphAtlas.MaxSize;
                if (exact)
                {
                    var x = ((at.X * world.M11) + world.M41) * view.Scale.X + view.Offset.X;
                    var y = ((at.Y * world.M22) + world.M42) * view.Scale.Y + view.Offset.Y;
                    var steps = letter.Code < 0x2E80 ? (int)MathF.Round(x * 4) : (int)MathF.Round(x) * 4;
                    quarters = steps & 3;
                    at = new Vector2(steps >> 2, MathF.Round(y));
                }
                if (letter.Quarters != quarters) letter.Fill = letter.Outline = null;
                letter.Quarters = quarters;

                ref var glyph = ref outlined ? ref letter.Outline : ref letter.Fill;
                if (glyph == null || glyph.IsLost) glyph = GlyphAtlas.Find(letter.Letter, size, outlined ? OutlineWidth / pixel : 0, quarters);
                if (glyph is not { IsEmpty: false }) continue;
                var page = glyph.Page!;
                page.LastUsed = Time.Frame;

                Color upper, lower;
                if (outlined) upper = lower = outlineColor;
                else if (letter.Color is { } own) upper = lower = own with { A = (byte)(own.A * tint.A / 255) };
                else if (plain) upper = lower = Top == Color.White ? tint : Top * tint;
                else
                {
                    lower = Gradient(glyph.Box.Y / size) * tint;
                    upper = Gradient((glyph.Box.Y + glyph.Box.W) / size) * tint;
                }

                if (exact)
                {
                    var corner = (at + new Vector2(glyph.Box.X, glyph.Box.Y) - view.Offset) / view.Scale;
                    batch.Quad(page.Texture, Matrix4x4.Identity, new Vector4(corner, glyph.Box.Z / view.Scale.X, glyph.Box.W / view.Scale.Y), glyph.Points,
                        upper, lower);
                }
                else
                {
                    batch.Quad(page.Texture, world, new Vector4(at, 0, 0) + (glyph.Box * pixel), glyph.Points, upper, lower);
                }
            }
        }
    }

    private Color Gradient(float height) => Color.Lerp(Bottom, Top, Math.Clamp((height - GradientBottom) / (GradientTop - GradientBottom), 0, 1));
}
