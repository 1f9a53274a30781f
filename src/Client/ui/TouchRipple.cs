/*
 * Simulates waves on a coarse grid of heights and gives their slopes to the water's shader as a
 * texture. TakeShape sizes the grid, buffers and texture, at creation and whenever the window is
 * reshaped. Pointer events only record the touched cell in _held. Step, called 30 times a second
 * while enabled, moves the waves on, raises the held cell and lets ShowSlopes refill the texture.
 */
using System.Numerics;
using Engine;

namespace Client.Ui;

/// <summary>Draws waves on water wherever it is touched. Belongs on the image of the water, which fills the screen.</summary>
public sealed class TouchRipple : Component, IPointerTarget
{
    private const int Cell = 16;
    private const int splashForce = 10000;

    private Material? _water;
    private int cols, rows;
    private byte[] pix = [];
    private Texture norTex = null!;

    /// <summary>Height of the water in each cell, row by row from the bottom: now and one step before.</summary>
    private int[] bufferpix1 = [], bufferpix2 = [];

    /// <summary>The cell that is being touched; null for none.</summary>
    private (int Column, int Row)? _held;

    /// <summary>
    /// cols is the index of the last column, so a row has one cell more. A cell lies at column +
    /// row * Stride.
    /// </summary>
    private int Stride => cols + 1;

    public bool Takes(PointerKind kind) => kind is PointerKind.Down or PointerKind.Up or PointerKind.BeginDrag or PointerKind.Drag;

    public void OnPointer(PointerKind kind, PointerData data)
    {
        var cell = data.Position / Window.Design * new Vector2(cols, rows);
        // Keeps 2 cells away from the edges, so that the 3 by 3 cells raised by Splash never
        // include the border, which stays 0.
        _held = kind == PointerKind.Up ? null : (Math.Clamp((int)cell.X, 2, cols - 2), Math.Clamp((int)cell.Y, 2, rows - 2));
    }

    protected override void OnCreated()
    {
        if (GetComponent<Image>() is not { } image) return;
        image.CatchesTouches = true;
        _water = image.MakeOwnMaterial(Shader.Own("water"));
        TakeShape();
        Window.Reshaped += TakeShape;
    }

    protected override void OnDestroyed() => Window.Reshaped -= TakeShape;

    protected override void OnEnabled() => CallEvery(0, 1f / 30, Step);

    protected override void OnDisabled()
    {
        CancelCalls(Step);
        _held = null;
    }

    private void TakeShape()
    {
        (cols, rows) = ((int)(Window.Design.X / Cell) - 1, (int)(Window.Design.Y / Cell) - 1);
        bufferpix1 = new int[Stride * (rows + 1)];
        bufferpix2 = new int[bufferpix1.Length];
        pix = new byte[bufferpix1.Length * 4];
        norTex = new(Stride, rows + 1);
        _held = null;
        _water!.SetTexture("slopes", norTex);
        _water.SetVector("screen", Window.Design);
        ShowSlopes();
    }

    private void Step()
    {
        // Still water needs no redraw, because the step that brought the last height to 0 has
        // already drawn it flat.
        if (_held == null && bufferpix1.All(static height => height == 0) && bufferpix2.All(static height => height == 0)) return;
        for (var row = 1; row < rows; row++)
        {
            for (var i = (row * Stride) + 1; i < (row * Stride) + cols; i++)
            {
                // Half the sum of the four neighbours, minus the cell's own height one step
                // before, which bufferpix2 holds until it is overwritten below. Then an eighth is
                // lost: 800 becomes 700.
                var height = ((bufferpix1[i - 1] + bufferpix1[i + 1] + bufferpix1[i - Stride] + bufferpix1[i + Stride]) >> 1) - bufferpix2[i];
                height -= height >> 3;

                // Small waves are removed, because integer division would never let them end.
                bufferpix2[i] = Math.Abs(height) < 16 ? 0 : height;
            }
        }
        (bufferpix1, bufferpix2) = (bufferpix2, bufferpix1);
        // Comes after the swap, so that it raises the newest heights and is drawn in this step.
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
            var inside = column > 0 && column < cols && row > 0 && row < rows;
            pix[i * 4] = inside ? Slope(bufferpix1[i + 1] - bufferpix1[i - 1]) : (byte)128;
            pix[(i * 4) + 1] = inside ? Slope(bufferpix1[i + Stride] - bufferpix1[i - Stride]) : (byte)128;
            pix[(i * 4) + 2] = pix[(i * 4) + 3] = 255;
        }
        norTex.SetPixels(pix);

        // Level water gives 128, a rise of splashForce 255 and an equal fall 1; steeper slopes are
        // clamped.
        static byte Slope(int rise) => (byte)Math.Clamp(128 + (127 * rise / splashForce), 0, 255);
    }
}
