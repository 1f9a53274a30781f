using Engine;

namespace EngineTests.Drawing;

public sealed class TextureTests
{
    [Fact]
    public unsafe void MipmapsFollowThePageDownToOnePixel()
    {
        // With 5 x 3 pixels, the last column and row are left out of the mipmaps.
        uint[] pixels = new uint[15 + 2 + 1];
        uint[] row = [0xFF000004, 0xFF000008, 0x00FF1000, 0x00FF3000, 0xFFFFFFFF];
        row.CopyTo(pixels, 0);
        row.CopyTo(pixels, 5);
        fixed (uint* page = pixels) Texture.AddCopies(page, 5, 3);
        Assert.Equal([0xFF000006, 0x00FF2000, 0x80801003], pixels[15..]);
    }
}
