using System.Numerics;

namespace Engine;

/// <summary>A solid figure in the world. Solid figures hide each other by their depth, whatever their order.</summary>
public sealed class MeshRenderer : Drawable
{
    private static readonly Vector3 Lamp = Vector3.Normalize(new Vector3(-0.3f, 0.8f, -0.7f));

    private Corner[] _corners = [];

    public Mesh? Mesh { get; set; }

    public Texture? Texture { get; set; }

    /// <summary>Added to all points of the texture; a texture that repeats seems to flow.</summary>
    public Vector2 TextureOffset { get; set; }

    /// <summary>How bright the side is that no light reaches, 0 to 1.</summary>
    public float Light { get; set; } = 0.6f;

    protected internal override void Draw(Batch batch, Color tint)
    {
        if (Mesh is not { } mesh) return;
        var texture = Texture ?? Texture.White;
        var world = Object.World;
        if (_corners.Length != mesh.Points.Length) _corners = new Corner[mesh.Points.Length];
        var turn = Turn(world);
        for (var i = 0; i < _corners.Length; i++)
        {
            var color = tint;
            if (mesh.Normals != null)
            {
                var normal = Vector3.Normalize(Vector3.TransformNormal(mesh.Normals[i], turn));
                var bright = Light + ((1 - Light) * Math.Max(0, Vector3.Dot(normal, Lamp)));
                color = new Color((byte)(tint.R * bright), (byte)(tint.G * bright), (byte)(tint.B * bright), tint.A);
            }
            _corners[i] = new Corner(Vector3.Transform(mesh.Points[i], world), mesh.TexturePoints[i] + TextureOffset, color);
        }
        batch.IsSolid = true;
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            ref var last = ref _corners[mesh.Triangles[i + 2]];
            batch.Corners(texture, _corners[mesh.Triangles[i]], _corners[mesh.Triangles[i + 1]], last, last);
        }
        batch.IsSolid = false;
    }

    /// <summary>The world's figures are flat, but they are lit as if they were not.</summary>
    private static Matrix4x4 Turn(Matrix4x4 world)
    {
        var size = Vector3.Max(new Vector3(1e-6f), new Vector3(
            new Vector3(world.M11, world.M21, world.M31).Length(),
            new Vector3(world.M12, world.M22, world.M32).Length(),
            new Vector3(world.M13, world.M23, world.M33).Length()));
        return world * Matrix4x4.CreateScale(Vector3.One / size);
    }
}
