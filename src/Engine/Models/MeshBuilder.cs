/*
 * Turns a few points into the corners and triangle indices of one mesh. Loft, Fin and Ball each
 * compute a grid of points, row by row, and hand it to AddGrid, which derives the normals and
 * appends corners and indices; an eye is a stack of balls. Node, Gloss and Mirrored are read while
 * corners are added, so a caller sets them before the shape. Band repaints corners of the latest
 * grid, and Build joins what has been collected.
 */
using System.Numerics;

namespace Engine;

/// <summary>Builds smooth surfaces from few points.</summary>
internal sealed class MeshBuilder
{
    private const int Around = 18;
    private const int Between = 6;
    private const int Along = 5;
    /// <summary>
    /// As 4 is even, each rib lies on an even row and keeps the full colour that Fin gives to those
    /// rows.
    /// </summary>
    private const int RibsBetween = 4;

    private readonly List<Mesh.Corner> _corners = [];
    /// <summary>
    /// Both hold indices into _corners, three for each triangle.
    /// </summary>
    private readonly List<ushort> _solids = [], _sheets = [];
    /// <summary>
    /// Index of the first corner of the latest grid. Each shape sets it before it adds corners, and
    /// Band paints from here to the end of the list.
    /// </summary>
    private int _last;

    public int Node { get; set; }

    public float Gloss { get; set; } = 0.3f;

    /// <summary>Whether shapes are mirrored to the other side of the body.</summary>
    public bool Mirrored { get; set; }

    /// <summary>A cross-section of a loft: its centre, and half of its height and width.</summary>
    public readonly record struct Station(Vector3 At, float Height, float Width);

    /// <summary>Creates the mesh. Sheets are drawn last, so that what is behind them shows through.</summary>
    public Mesh Build() => new([.. _corners], [.. _solids, .. _sheets]);

    /// <summary>Adds a surface that connects cross-sections.</summary>
    /// <param name="colors">Colours of back, sides and belly.</param>
    public void Loft(Color[] colors, Station[] rings)
    {
        _last = _corners.Count;
        // Neighbouring pieces share a row: 3 rings give 2 * 6 + 1 = 13 rows. At least two rings
        // are needed, as Curve reads a point and its successor.
        var rows = ((rings.Length - 1) * Between) + 1;
        var grid = new Vector3[rows, Around];
        var up = Vector3.Zero;
        for (var row = 0; row < rows; row++)
        {
            // The last row belongs to the end of the last piece: with 3 rings, row 12 gives i = 1
            // and t = 1, because i = 2 would make Curve read past the end.
            var (i, t) = (Math.Min(row / Between, rings.Length - 2), (float)(row - (Math.Min(row / Between, rings.Length - 2) * Between)) / Between);
            var at = Curve(rings, i, t, static ring => ring.At);
            var size = Curve(rings, i, t, static ring => new Vector3(ring.Height, ring.Width, 0));
            // The direction of the body, from two points of the curve just before and after this
            // one. If they coincide, there is nothing to normalize, and the next line falls back
            // to -x.
            var way = Curve(rings, i, t + 0.02f, static ring => ring.At) - Curve(rings, i, t - 0.02f, static ring => ring.At);
            way = way == Vector3.Zero ? -Vector3.UnitX : Vector3.Normalize(way);
            // Only the first row picks an axis, and not one nearly parallel to the direction, as
            // the next step would leave almost nothing of it.
            if (row == 0) up = MathF.Abs(way.Y) > 0.8f ? Vector3.UnitX : Vector3.UnitY;
            // Later rows keep the previous "up" minus its part along the new direction, so that
            // the rings don't twist against each other in a bend.
            up = Vector3.Normalize(up - (way * Vector3.Dot(up, way)));
            var side = Vector3.Cross(way, up);
            for (var a = 0; a < Around; a++)
            {
                var (sin, cos) = MathF.SinCos(a * MathF.Tau / Around);
                // The curve can overshoot below zero between rings of different size, and a
                // negative radius would turn the ring over. Column 0 is the back, column 9 the
                // belly.
                grid[row, a] = at + (up * (Math.Max(0, size.X) * cos)) + (side * (Math.Max(0, size.Y) * sin));
            }
        }
        AddGrid(grid, closed: true, thin: false, (_, a) =>
        {
            var height = MathF.Cos(a * MathF.Tau / Around);
            // The side colour holds up to a height of 0.25, and the back colour is full from about
            // 0.84 (0.25 + 1 / 1.7). Towards the belly, the blend runs from 0.2 to about 0.76.
            return height > 0 ? Shade(colors, 1, 0, Math.Clamp((height - 0.25f) * 1.7f, 0, 1)) : Shade(colors, 1, 2, Math.Clamp((-height - 0.2f) * 1.8f, 0, 1));
        }, static (_, _) => 0);
    }

    /// <summary>Adds a thin sheet between ribs, with a loose edge.</summary>
    /// <param name="colors">Colours at the root and at the edge.</param>
    public void Fin(Color[] colors, (Vector3 Root, Vector3 Edge)[] ribs)
    {
        _last = _corners.Count;
        var rows = ((ribs.Length - 1) * RibsBetween) + 1;
        var grid = new Vector3[rows, Along + 1];
        for (var row = 0; row < rows; row++)
        {
            var i = Math.Min(row / RibsBetween, ribs.Length - 2);
            var t = (float)(row - (i * RibsBetween)) / RibsBetween;
            var (root, edge) = (Curve(ribs, i, t, static rib => rib.Root), Curve(ribs, i, t, static rib => rib.Edge));
            for (var a = 0; a <= Along; a++) grid[row, a] = Vector3.Lerp(root, edge, (float)a / Along);
        }
        AddGrid(grid, closed: false, thin: true, (row, a) =>
        {
            // Alternating shades look like the rays of a fin.
            var color = Shade(colors, 0, 1, (float)a / Along);
            return row % 2 == 0 ? color : color * new Color(222, 222, 222);
        }, static (_, a) => (float)a / Along);
    }

    /// <param name="square">Whether to build a box with round corners instead.</param>
    public void Ball(Color[] colors, Vector3 at, Vector3 radii, bool square = false)
    {
        var (rows, around) = square ? (17, 32) : (9, Around);
        _last = _corners.Count;
        var grid = new Vector3[rows, around];
        for (var row = 0; row < rows; row++)
        {
            var (high, ring) = MathF.SinCos((((float)row / (rows - 1)) - 0.5f) * MathF.PI);
            for (var a = 0; a < around; a++)
            {
                var (sin, cos) = MathF.SinCos(a * MathF.Tau / around);
                var way = new Vector3(ring * cos, high, ring * sin);
                // Makes the seventh powers of the three parts add up to 1. Along an axis the
                // length stays 1, while the diagonal (0.58, 0.58, 0.58) grows to about 0.85 in
                // each part, close to the corner of a cube.
                if (square) way /= MathF.Pow(MathF.Pow(MathF.Abs(way.X), 7) + MathF.Pow(MathF.Abs(way.Y), 7) + MathF.Pow(MathF.Abs(way.Z), 7), 1 / 7f);
                grid[row, a] = at + (way * radii);
            }
        }
        // Row 0 is the lowest point, so the second colour is at the bottom and the first on top.
        AddGrid(grid, closed: true, thin: false, (row, _) => Shade(colors, colors.Length > 1 ? 1 : 0, 0, (float)row / (rows - 1)), static (_, _) => 0);
    }

    /// <summary>Adds an eye: eyeball, iris, pupil and two reflections.</summary>
    /// <param name="ahead">Whether the eye looks forward, as in a face, instead of to the side, as in a fish.</param>
    public void Eye(Vector3 at, float radius, Color iris, bool ahead)
    {
        var gloss = Gloss;
        var side = at.Z < 0 ? -1 : 1;
        var look = Vector3.Normalize(ahead ? new Vector3(1, 0.02f, 0.3f * side) : new Vector3(0.3f, 0.05f, side));
        Gloss = 0;
        // Along the look, this ball, the eyeball, the iris and the pupil end at 0.9, 1, 1.12 and
        // 1.18 radii, so each shows in front of the one before. This one is wider than the eyeball
        // and stays visible as a dark rim.
        Ball([new Color(24, 22, 40)], at - (look * radius * 0.3f), new Vector3(radius * 1.2f));
        Gloss = 2;
        Ball([new Color(226, 236, 248), Color.White], at, new Vector3(radius));
        Ball([iris, iris * new Color(150, 150, 170)], at + (look * radius * 0.42f), new Vector3(radius * 0.7f));
        Ball([new Color(16, 14, 30)], at + (look * radius * 0.72f), new Vector3(radius * 0.46f));
        Ball([Color.White], at + (look * radius * 1.05f) + new Vector3(radius * 0.16f, radius * 0.3f, 0), new Vector3(radius * 0.2f));
        Ball([Color.White], at + (look * radius * 1.1f) + new Vector3(radius * -0.18f, radius * -0.2f, 0), new Vector3(radius * 0.11f));
        Gloss = gloss;
    }

    /// <summary>Colours the part of the last shape that lies between two x coordinates.</summary>
    public void Band(Color color, float from, float to)
    {
        var paint = Pack(color);
        for (var i = _last; i < _corners.Count; i++)
        {
            // A corner is a struct, so this is a copy that has to be written back.
            var corner = _corners[i];
            if (corner.At.X < from || corner.At.X > to) continue;
            corner.Color = paint;
            _corners[i] = corner;
        }
    }

    /// <summary>
    /// An index past the end takes the last colour, so short lists work: with two colours, the
    /// belly of a loft looks like its sides.
    /// </summary>
    private static Color Shade(Color[] colors, int from, int to, float t) =>
        Color.Lerp(colors[Math.Min(from, colors.Length - 1)], colors[Math.Min(to, colors.Length - 1)], t);

    /// <summary>
    /// Red is the lowest byte, which on little-endian machines gives the byte order that Mesh
    /// passes on. An opaque #C03020 becomes 0xFF2030C0.
    /// </summary>
    private static uint Pack(Color c) => c.R | ((uint)c.G << 8) | ((uint)c.B << 16) | ((uint)c.A << 24);

    /// <summary>Interpolates between two points, on a smooth curve through all of them.</summary>
    private static Vector3 Curve<T>(T[] points, int i, float t, Func<T, Vector3> of)
    {
        // A Catmull-Rom curve: t = 0 gives b, t = 1 gives c, and the neighbours a and d shape the
        // slope. At either end of the list, the end point stands in for the missing neighbour.
        var (b, c) = (of(points[i]), of(points[i + 1]));
        var (a, d) = (i > 0 ? of(points[i - 1]) : b, i + 2 < points.Length ? of(points[i + 2]) : c);
        return 0.5f * ((2 * b) + ((c - a) * t) + (((2 * a) - (5 * b) + (4 * c) - d) * t * t) + (((3 * b) - a - (3 * c) + d) * t * t * t));
    }

    private void AddGrid(Vector3[,] grid, bool closed, bool thin, Func<int, int, Color> color, Func<int, int, float> loose)
    {
        var (rows, columns) = (grid.GetLength(0), grid.GetLength(1));
        var mirror = new Vector3(1, 1, Mirrored ? -1 : 1);
        var normals = new Vector3[rows, columns];
        var first = _corners.Count;
        var into = thin ? _sheets : _solids;
        // A closed grid has one more strip, which joins the last column to the first through the
        // modulo below.
        var last = closed ? columns : columns - 1;
        for (var row = 0; row < rows - 1; row++)
        {
            for (var a = 0; a < last; a++)
            {
                var b = (a + 1) % columns;
                // The cross product of the diagonals grows with the area, so large faces weigh
                // more in the sum. It also works where one side has shrunk to a point, as at the
                // poles of a ball.
                var normal = Vector3.Cross(grid[row + 1, b] - grid[row, a], grid[row, b] - grid[row + 1, a]);
                normals[row, a] += normal;
                normals[row, b] += normal;
                normals[row + 1, a] += normal;
                normals[row + 1, b] += normal;
                foreach (var (r, c) in ((int, int)[])[(row, a), (row + 1, a), (row + 1, b), (row, a), (row + 1, b), (row, b)])
                    into.Add((ushort)(first + (r * columns) + c));
            }
        }
        // The grid of a loft winds so that these products point to its axis, that of a ball so
        // that they point away. Only the normals are turned; the order of the indices stays.
        var inwards = closed && IsInwards(grid, normals);
        for (var row = 0; row < rows; row++)
        {
            for (var a = 0; a < columns; a++)
            {
                var normal = normals[row, a] * (inwards ? -1 : 1);
                // Where the faces around a corner have no area, the step from the neighbouring row
                // serves as the normal. At the first and last row it points out of the shape.
                if (normal.LengthSquared() < 1e-12f) normal = row == 0 ? grid[0, 0] - grid[1, 0] : grid[row, 0] - grid[Math.Max(0, row - 1), 0];
                _corners.Add(new Mesh.Corner
                {
                    At = grid[row, a] * mirror,
                    Normal = Vector3.Normalize(normal == Vector3.Zero ? Vector3.UnitY : normal) * mirror,
                    Node = Node,
                    Loose = loose(row, a),
                    Gloss = Gloss,
                    Thin = thin ? 1 : 0,
                    Color = Pack(color(row, a)),
                });
            }
        }
        // The indices were already cut to 16 bits above, so throwing here keeps wrapped ones out
        // of a finished mesh.
        if (_corners.Count > ushort.MaxValue) throw new FormatException("a model has at most 65535 points");
    }

    private static bool IsInwards(Vector3[,] grid, Vector3[,] normals)
    {
        // Tests the middle row, because the first and last are often single points. A normal that
        // points from the surface towards the centre of the ring gives a negative product.
        var (row, columns) = (grid.GetLength(0) / 2, grid.GetLength(1));
        var middle = Vector3.Zero;
        for (var a = 0; a < columns; a++) middle += grid[row, a] / columns;
        return Vector3.Dot(grid[row, 0] - middle, normals[row, 0]) < 0;
    }
}
