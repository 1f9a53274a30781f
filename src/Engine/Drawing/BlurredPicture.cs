using System.Numerics;

namespace Engine;

/// <summary>
/// The blurred background of a dialog. It is drawn at half the size, which is cheaper than the sharp picture, and blurred at a
/// quarter of it.
/// </summary>
internal sealed class BlurredPicture
{
    private readonly Material _across = new(Shader.Own("blur")), _upwards = new(Shader.Own("blur"));
    private RenderTarget? _half, _quarter, _other;

    /// <summary>Redirects all drawing to this picture. Returns the view that fits its size.</summary>
    public View Begin(Batch batch, View design)
    {
        var size = Window.Design * design.Scale;
        RenderTarget.Fit(ref _half, size / 2);
        RenderTarget.Fit(ref _quarter, size / 4);
        RenderTarget.Fit(ref _other, size / 4);
        _half!.Use();
        batch.Begin(_half.Size);
        batch.Fineness = 0.5f;
        return new View(_half.Size / Window.Design, Vector2.Zero);
    }

    /// <summary>Blurs the picture and draws it on the window.</summary>
    public void End(Batch batch, Vector2 window, View design)
    {
        batch.Submit();
        batch.Fineness = 1;
        _across.SetVector("stride", new Vector2(1 / _quarter!.Size.X, 0));
        _upwards.SetVector("stride", new Vector2(0, 1 / _quarter.Size.Y));
        Copy(batch, _half!, _quarter, null);
        for (var round = 0; round < 2; round++)
        {
            Copy(batch, _quarter, _other!, _across);
            Copy(batch, _other!, _quarter, _upwards);
        }
        RenderTarget.UseWindow(window);
        batch.Begin(window);
        batch.View = design;
        Fill(batch, _quarter, Window.Design, null);
    }

    private static void Copy(Batch batch, RenderTarget from, RenderTarget to, Material? material)
    {
        to.Use();
        batch.Begin(to.Size);
        Fill(batch, from, to.Size, material);
        batch.Submit();
    }

    private static void Fill(Batch batch, RenderTarget from, Vector2 size, Material? material)
    {
        batch.Material = material;
        batch.Quad(from.Texture, Matrix4x4.Identity, new Vector4(0, 0, size.X, size.Y), new Vector4(0, 1, 1, 0), Color.White);
        batch.Material = null;
    }
}
