/*
 * Finds out how much the engine's objects, controls and texts add to the bare cost of drawing. A
 * scene is built and measured first, then destroyed and replaced by a BareLoop that is given as
 * many quads. The number of quads drawn links the two halves, and the ratio of their times is the
 * figure with the limit.
 */
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Compares a full scene with a loop that draws as many quads of the same kinds.</summary>
internal static class DrawBench
{
    /// <summary>
    /// BareLoop has the first two numbers written into its loops, so they must be changed there
    /// too.
    /// </summary>
    private const int Sprites = 2000, Controls = 300, Texts = 60;

    public static void Run(TextWriter output)
    {
        // Without a graphics card, the processor draws. A small window keeps that short compared to the game's own work.
        Window.Open("bench", 568, 320);
        var atlas = Picture(256);
        var fish = new Sprite("fish", atlas, new Vector4(16, 16, 32, 32), new Vector2(16));

        var scene = new SceneObject("Scene") { Size = Window.Design, LocalPosition = new Vector3(Window.Design / 2, 0) };
        var swarm = scene.AddComponent<Swarm>();
        for (var i = 0; i < Sprites; i++)
        {
            var obj = new SceneObject("Fish", scene) { LocalScale = new Vector3(100, 100, 1) };
            obj.AddComponent<SpriteRenderer>().Sprite = fish;
            swarm.Fish.Add(obj);
        }
        for (var i = 0; i < Controls; i++)
        {
            var obj = new SceneObject("Control", scene) { Size = new Vector2(40, 16), AnchoredPosition = Place(i) };
            obj.AddComponent<Image>().Sprite = fish;
            obj.AddComponent<Button>();
        }
        // Every fifth place is used, which spreads 60 texts over the 300 places of the controls:
        // text 7 takes place 35, in column 10 of row 1.
        for (var i = 0; i < Texts; i++)
        {
            var text = new SceneObject("Text", scene) { Size = new Vector2(60, 20), AnchoredPosition = Place(i * 5) }.AddComponent<Text>();
            swarm.Texts.Add(text);
        }
        var full = FrameMeter.Measure();
        // Has to be read before the loop draws, since the same counter is read again for the loop
        // below.
        var quads = Window.Drawn.Quads;

        // The scene must be gone before the second measurement, or its quads would be drawn and
        // timed along with the loop's.
        scene.DestroyNow();
        var loop = new SceneObject("Loop").AddComponent<BareLoop>();
        loop.Fish = fish;
        loop.Letters = Picture(1024);
        // What remains after sprites and controls are the quads of the texts: of 2,900 quads, 600
        // would be letters.
        loop.LetterCount = quads - Sprites - Controls;
        var bare = FrameMeter.Measure();
        // The ratio means nothing if the numbers differ, so the benchmark stops instead of
        // reporting it.
        if (Window.Drawn.Quads != quads) throw new InvalidOperationException($"{Window.Drawn.Quads} quads are compared with {quads}");
        Window.Close();

        output.Figure($"draw: {Sprites} sprites, {Controls} controls and {Texts} changing texts", full.Milliseconds, "0.00 ms");
        output.Figure($"draw: a bare loop with the same {quads} quads", bare.Milliseconds, "0.00 ms");
        output.Figure("draw: scene compared with the bare loop", full.Milliseconds / bare.Milliseconds, "0.00 times", atMost: 1.5);
        // Bytes come from the last round and are divided by its 200 frames as integers, so up to
        // 199 bytes in a round still count as 0.
        output.Figure("draw: allocated in a steady frame", full.Bytes, "0 bytes", atMost: 0);
    }

    /// <summary>
    /// Positions run from -530 to 526 across and from -290 to 260 down the rows: i = 27 gives
    /// (-442, -240).
    /// </summary>
    private static Vector2 Place(int i) => new((i % 25 * 44) - 530, (i / 25 * 50) - 290);

    private static Texture Picture(int size)
    {
        var pixels = new byte[size * size * 4];
        pixels.AsSpan().Fill(255);
        return Texture.FromPixels(size, size, pixels);
    }
}
