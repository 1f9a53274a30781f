/*
 * Counts the draw calls and quads that a batch collects, without looking at pixels. One page is
 * opaque white and the other fully transparent, which decides whether a plain fill can join the
 * call of the page before it.
 */
using System.Numerics;
using Engine;

namespace EngineTests.Drawing;

public sealed class BatchTests
{
    private static readonly Vector4 Rect = new(0, 0, 10, 10);

    private readonly Batch _batch = new();
    private readonly Sprite _page = Sprite.Whole("page", Page(white: true)), _other = Sprite.Whole("other", Page(white: false));

    private static Texture Page(bool white)
    {
        var pixels = new byte[8 * 8 * 4];
        if (white) pixels.AsSpan().Fill(255);
        return Texture.FromPixels(8, 8, pixels);
    }

    private void Draw(Sprite sprite) => _batch.Quad(sprite, Matrix4x4.Identity, Rect, Color.White);

    [Fact]
    public void OnlyAChangeOfTextureMaterialClipOrMultiplyingBeginsACall()
    {
        Draw(_page);
        _batch.Blend = Blend.Add;
        Draw(_page);
        // The fill joins the call of the white page, and adding shares a call with normal
        // blending.
        _batch.Fill(Matrix4x4.Identity, Rect, Color.White);
        Assert.Equal(1, _batch.CallCount);

        _batch.Blend = Blend.Multiply;
        Draw(_page);
        _batch.Blend = Blend.Normal;
        _batch.Material = Material.Grey;
        Draw(_page);
        _batch.Clip = new Vector4(0, 0, 5, 5);
        Draw(_page);
        Draw(_other);
        // Multiplying, the grey material, the clip, the other page and this fill begin five more
        // calls. The fill can't join a page without white.
        _batch.Fill(Matrix4x4.Identity, Rect, Color.White);
        Assert.Equal((6, 8), (_batch.CallCount, _batch.QuadCount));
    }

    [Fact]
    public void TakesMoreQuadsThanOneBufferHolds()
    {
        // These quads have 160,000 corners, more than 16-bit indices can number.
        for (var i = 0; i < 40000; i++) Draw(_page);
        Assert.Equal(40000, _batch.QuadCount);
    }
}
