/*
 * Lays the movements of an object's stirs over its local matrix; whatever changes the list or a
 * stir has to end in TransformChanged.
 */
using System.Numerics;

namespace Engine;

public sealed partial class SceneObject
{
    private List<Stir>? _stirs;

    internal void Add(Stir stir)
    {
        (_stirs ??= []).Add(stir);
        TransformChanged();
    }

    internal void Remove(Stir stir)
    {
        if (_stirs == null || !_stirs.Remove(stir)) return;
        if (_stirs.Count == 0) _stirs = null;
        TransformChanged();
    }

    /// <summary>Has to be called after a change to one of the object's stirs.</summary>
    internal void Stirred() => TransformChanged();

    private Matrix4x4 WithStirs(Matrix4x4 local)
    {
        if (_stirs == null) return local;
        // Moves and turns add up, scales multiply: two stirs of 1.1 give 1.21.
        var (move, turn, scale) = (Vector2.Zero, 0f, Vector2.One);
        foreach (var stir in _stirs)
        {
            move += stir.Move;
            turn += stir.Turn;
            scale *= stir.Scale;
        }
        // Multiplying from the left applies scale, then turn, before the object's own matrix, so
        // both act around its origin.
        if (turn != 0) local = Matrix4x4.CreateRotationZ(turn * (MathF.PI / 180)) * local;
        if (scale != Vector2.One) local = Matrix4x4.CreateScale(scale.X, scale.Y, 1) * local;
        local.M41 += move.X;
        local.M42 += move.Y;
        return local;
    }
}
