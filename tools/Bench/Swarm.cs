/*
 * Advances a counter once a frame and derives from it the place of each object in Fish and the
 * number in each of Texts, so that a frame number gives the same picture in each run.
 */
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Moves all sprites and changes all texts in each frame.</summary>
internal sealed class Swarm : Component
{
    /// <summary>
    /// Made once in advance, so that changing a text creates no new string in a measured frame.
    /// </summary>
    private static readonly string[] Numbers = [.. Enumerable.Range(100000, 600).Select(n => n.ToString())];

    private int _frame;

    public List<SceneObject> Fish { get; } = [];

    public List<Text> Texts { get; } = [];

    /// <summary>Position and direction of an object in a frame.</summary>
    public static (Vector3 At, float Degrees) Path(int thing, int frame)
    {
        // Object 500, for example, runs on an ellipse with half-axes 40 + 20 = 60 and 40 + 40 =
        // 80.
        var turn = (thing * 0.37f) + (frame * 0.01f);
        var (sin, cos) = MathF.SinCos(turn);
        return (new Vector3(cos * (40 + (thing % 480)), sin * (40 + (thing % 230)), 0), turn * (180 / MathF.PI));
    }

    protected override void OnFrame()
    {
        _frame++;
        for (var i = 0; i < Fish.Count; i++)
        {
            var (at, degrees) = Path(i, _frame);
            Fish[i].LocalPosition = at;
            Fish[i].LocalAngles = new Vector3(0, 0, degrees);
        }
        for (var i = 0; i < Texts.Count; i++) Texts[i].Value = Numbers[(_frame + i) % Numbers.Length];
    }
}
