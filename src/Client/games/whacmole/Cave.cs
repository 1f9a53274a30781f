using System.Numerics;
using Engine;

namespace Client.Games.GameWhacMole;

/// <summary>A group of holes: one is for the meadow and the box scene, another for the boss's field.</summary>
internal sealed class Cave
{
    private readonly SceneObject _place;

    public Cave(SceneObject place, int holes, Action<Cave, int> tapped)
    {
        _place = place;
        Holes = [.. Enumerable.Range(0, holes).Select(i =>
            new Hole(place.Find($"Cave{i}") ?? throw new InvalidOperationException($"\"{place.Path}\" has no hole {i}"), () => tapped(this, i)))];
    }

    public Hole[] Holes { get; }

    public bool Shown
    {
        set => _place.Active = value;
    }

    /// <summary>Position of a hole, or the middle of the screen if there is no such hole.</summary>
    public Vector3 PositionOf(int hole) => hole >= 0 && hole < Holes.Length ? Holes[hole].Position : Vector3.Zero;

    public void Clear()
    {
        foreach (var hole in Holes) hole.Clear();
    }
}
