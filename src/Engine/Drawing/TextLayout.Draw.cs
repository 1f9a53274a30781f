using System.Numerics;

namespace Engine;

/// <summary>Appearance and drawing of a text.</summary>
public sealed partial class TextLayout
{
    private const float GradientTop = 0.84f, GradientBottom = -0.08f;

    private float _drawnAt, _lastScale, _lastOutline;
    private Matrix4x4 _lastWorld;

    /// <summary>Colour at the top of the gradient, multiplied with the tint.</summary>
    public Color Top { get; set; } = Color.White;

    public Color Bottom { get; set; } = Color.White;

    public Color Outline { get; set; } = Color.Clear;

    /// <summary>Visible width of the outline in design pixels; 0 for none.</summary>
    public float OutlineWidth { get; set; }

    /// <summary>Offset of a second outline that makes the letters look thick; zero for none.</summary>
    public Vector2 Drop { get; set; }

    /// <summary>Draws the text. Letters with a colour tag use only the tint's opacity.</summary>
    public void Draw(Batch batch, in Matrix4x4 world, Color tint)
    {
        BreakLines();
        if (_letterCount == 0) return;

        var upright = world.M12 == 0 && world.M21 == 0 && world.M11 > 0 && world.M22 > 0;
        var scale = new Vector2(world.M21, world.M22).Length() * batch.View.Scale.Y / batch.Fineness;
        // A text whose scale is still almost zero has no visible letters.
        if (scale * Size < 1) return;
        ChooseSize(scale, batch.View.Scale.Y / batch.Fineness);
        var still = upright && batch.Fineness == 1 && _drawnAt == scale && (_lastWorld == world || _lastWorld == default);
        _lastWorld = world;

        var outline = OutlineWidth > 0 && Outline.A > 0;
        if (outline && Drop != Vector2.Zero) Draw(batch, world, tint, still, outlined: true, Drop);
        if (outline) Draw(batch, world, tint, still, outlined: true, Vector2.Zero);
        Draw(batch, world, tint, still, outlined: false, Vector2.Zero);
    }

    /// <summary>
    /// Chooses the size at which letters are drawn. During an animation it stays the same, so that letters aren't drawn anew for each
    /// step.
    /// </summary>
    private void ChooseSize(float scale, float usual)
    {
        var wanted = _drawnAt == 0 ? Math.Max(scale, usual) : scale == _lastScale ? scale : _drawnAt;
        _lastScale = scale;
        if (wanted == _drawnAt && OutlineWidth == _lastOutline) return;
        // After a change of the window's size there are more letters to draw than fit into a frame. Until then, the old ones are stretched.
        if (_drawnAt != 0 && GlyphAtlas.IsBusy) return;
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
            var baseline = top - line.Baseline + shift.Y;
            for (var i = line.Start; i < line.End; i++)
            {
                ref var letter = ref _letters[i];
                if (letter.Advance == 0) continue;
                var size = Math.Min(letter.Size * _drawnAt, GlyphAtlas.MaxSize);
                var pixel = letter.Size / size;
                var at = new Vector2(left + letter.X, baseline);

                // Letters of a text that doesn't move are placed on whole pixels. Narrow ones are placed on quarters, to keep their spacing even.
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
