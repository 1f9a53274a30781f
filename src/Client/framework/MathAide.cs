using Protocol;

namespace Client.Framework;

/// <summary>Calculates the positions of fish in formations. Angles are in radians.</summary>
public static class MathAide
{
    /// <summary>Places fish on a circle, clockwise from the top. Their angles are 0.</summary>
    public static void BuildCircle(float center_x, float center_y, float radius, List<FPointAngle> fish_pos, int fish_count)
    {
        fish_pos.Clear();
        for (var i = 0; i < fish_count; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau / fish_count * i);
            fish_pos.Add(new FPointAngle(center_x + (radius * sin), center_y + (radius * cos), 0));
        }
    }

    /// <summary>
    /// Adds a circle of fish, counterclockwise from the right. Each fish faces along the circle; <paramref name="rotate_speed"/>
    /// is the angle by which it moves on at a time.
    /// </summary>
    public static void BuildCircle(float center_x, float center_y, float radius, List<FPointAngle> fish_pos, int fish_count, float rotate, float rotate_speed)
    {
        for (var i = 0; i < fish_count; i++)
        {
            var at = (MathF.Tau / fish_count * i) + rotate;
            var (x, y) = On(at);
            var (px, py) = On(at - rotate_speed);
            var way = CalcDistance(x, y, px, py);
            var angle = MathF.PI / 2;
            if (way != 0)
            {
                angle = MathF.Acos(Math.Clamp((x - px) / way, -1, 1));
                if (y - py < 0) angle = -angle;
            }
            fish_pos.Add(new FPointAngle(x, y, angle));
        }

        (float X, float Y) On(float at) => (center_x + (radius * MathF.Cos(at)), center_y + (radius * MathF.Sin(at)));
    }

    /// <summary>Places points on the line between the first and the last given point, at a constant distance, and one at its end.</summary>
    public static void BuildLinear(float[] init_x, float[] init_y, int init_count, List<FPointAngle> trace_vector, float distance, float _angle)
    {
        trace_vector.Clear();
        if (init_count < 2 || distance <= 0) return;
        var (x, y, endX, endY) = (init_x[0], init_y[0], init_x[init_count - 1], init_y[init_count - 1]);
        var total = CalcDistance(endX, endY, x, y);
        if (total <= 0) return;
        for (var way = 0f; way < total; way = trace_vector.Count * distance)
            trace_vector.Add(new FPointAngle(x + (way * (endX - x) / total), y + (way * (endY - y) / total), _angle));
        trace_vector.Add(new FPointAngle(endX, endY, _angle));
    }

    public static float CalcDistance(float x1, float y1, float x2, float y2) => MathF.Sqrt(((x1 - x2) * (x1 - x2)) + ((y1 - y2) * (y1 - y2)));
}
