using System.Numerics;
using Engine;

namespace Client.Ui;

/// <summary>Water that waves run over from where it is touched. It stands on the image of the water, which fills the screen.</summary>
public sealed class TouchRipple : Component, IPointerTarget
{
    private const int cols = 70;
    private const int rows = 39;
    private const int Stride = cols + 1;
    private const int splashForce = 10000;

    private readonly byte[] pix = new byte[Stride * (rows + 1) * 4];
    private readonly Texture norTex = new(Stride, rows + 1);

    /// <summary>Heights, row by row from below: as they are, and as they were before.</summary>
    private int[] bufferpix1 = new int[Stride * (rows + 1)];
    private int[] bufferpix2 = new int[Stride * (rows + 1)];

    /// <summary>Where it is held, if it is.</summary>
    private (int Column, int Row)? _held;

    public bool Takes(PointerKind kind) => kind is PointerKind.Down or PointerKind.Up or PointerKind.BeginDrag or PointerKind.Drag;

    public void OnPointer(PointerKind kind, PointerData data)
    {
        var cell = data.Position / Window.Design * new Vector2(cols, rows);
        _held = kind == PointerKind.Up ? null : (Math.Clamp((int)cell.X, 2, cols - 2), Math.Clamp((int)cell.Y, 2, rows - 2));
    }

    protected override void OnCreated()
    {
        if (GetComponent<Image>() is not { } image) return;
        image.CatchesTouches = true;
        var water = image.MakeOwnMaterial(Shader.Own("water"));
        water.SetTexture("slopes", norTex);
        water.SetVector("screen", Window.Design);
        ShowSlopes();
    }

    protected override void OnEnabled() => CallEvery(0, 1f / 30, Step);

    protected override void OnDisabled()
    {
        CancelCalls(Step);
        _held = null;
    }

    private void Step()
    {
        if (_held == null && bufferpix1.All(static height => height == 0) && bufferpix2.All(static height => height == 0)) return;
        for (var row = 1; row < rows; row++)
        {
            for (var i = (row * Stride) + 1; i < (row * Stride) + cols; i++)
            {
                var height = ((bufferpix1[i - 1] + bufferpix1[i + 1] + bufferpix1[i - Stride] + bufferpix1[i + Stride]) >> 1) - bufferpix2[i];
                height -= height >> 3;

                // Shifts would leave the last waves standing for ever.
                bufferpix2[i] = Math.Abs(height) < 16 ? 0 : height;
            }
        }
        (bufferpix1, bufferpix2) = (bufferpix2, bufferpix1);
        if (_held is { } at) Splash(at.Column, at.Row);
        ShowSlopes();
    }

    private void Splash(int x, int y)
    {
        for (var row = y - 1; row <= y + 1; row++)
            for (var column = x - 1; column <= x + 1; column++) bufferpix1[column + (row * Stride)] += splashForce;
    }

    private void ShowSlopes()
    {
        for (var i = 0; i < bufferpix1.Length; i++)
        {
            var (column, row) = (i % Stride, i / Stride);
            var inside = column is > 0 and < cols && row is > 0 and < rows;
            pix[i * 4] = inside ? Slope(bufferpix1[i + 1] - bufferpix1[i - 1]) : (byte)128;
            pix[(i * 4) + 1] = inside ? Slope(bufferpix1[i + Stride] - bufferpix1[i - Stride]) : (byte)128;
            pix[(i * 4) + 2] = pix[(i * 4) + 3] = 255;
        }
        norTex.SetPixels(pix);

        static byte Slope(int rise) => (byte)Math.Clamp(128 + (127 * rise / splashForce), 0, 255);
    }
}
