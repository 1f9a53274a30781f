using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>A texture that can be drawn on. Its first row is the bottom one.</summary>
internal sealed class RenderTarget : IDisposable
{
    private readonly uint _id;

    private RenderTarget(Vector2 size)
    {
        Size = size;
        Texture = Texture.ToDrawOn((int)size.X, (int)size.Y);
        if (!Window.IsOpen) return;
        using var works = Driver.Works();
        _id = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(_id, Texture.Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        var depth = Rlgl.LoadTextureDepth((int)size.X, (int)size.Y, true);
        Rlgl.FramebufferAttach(_id, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }

    public Vector2 Size { get; }

    public Texture Texture { get; }

    /// <summary>Creates the texture again if its size differs from the wanted one.</summary>
    public static void Fit(ref RenderTarget? target, Vector2 size)
    {
        size = Vector2.Max(Vector2.One, new Vector2(MathF.Ceiling(size.X), MathF.Ceiling(size.Y)));
        if (target?.Size == size) return;
        target?.Dispose();
        target = new RenderTarget(size);
    }

    /// <summary>Clears the texture and redirects all drawing to it.</summary>
    public void Use()
    {
        if (_id == 0) return;
        using var works = Driver.Works();
        Rlgl.EnableFramebuffer(_id);
        Rlgl.Viewport(0, 0, (int)Size.X, (int)Size.Y);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
    }

    /// <summary>Redirects drawing to the window again.</summary>
    public static void UseWindow(Vector2 size)
    {
        if (!Window.IsOpen) return;
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, (int)size.X, (int)size.Y);
    }

    public void Dispose()
    {
        if (_id != 0) Rlgl.UnloadFramebuffer(_id);
        Texture.Dispose();
    }
}
