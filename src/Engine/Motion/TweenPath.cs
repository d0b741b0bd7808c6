using System.Numerics;

namespace Zoqa.Engine.Motion;

/// <summary>Moves an object through points at a constant speed, in straight lines or on a smooth curve.</summary>
sealed class TweenPath(Transform transform, Vector3[] points, bool curved)
{
    const int StepsPerLeg = 12;

    Vector3[] path = [];

    /// <summary>Length of the path up to each of its points.</summary>
    float[] lengths = [];

    /// <summary>Calculates the path from the current position. Returns 0, the progress from which the tween starts.</summary>
    public float Begin()
    {
        Vector3[] stops = [transform.Position, .. points];
        path = curved ? Smooth(stops) : stops;
        lengths = new float[path.Length];
        for (var i = 1; i < path.Length; i++)
            lengths[i] = lengths[i - 1] + Vector3.Distance(path[i - 1], path[i]);
        return 0;
    }

    /// <param name="progress">From 0 (start of the path) to 1 (end).</param>
    public void MoveTo(float progress)
    {
        var length = progress * lengths[^1];
        var leg = Array.BinarySearch(lengths, length);
        leg = Math.Clamp(leg < 0 ? ~leg : leg, 1, path.Length - 1);
        var span = lengths[leg] - lengths[leg - 1];
        transform.Position = span > 0 ? Vector3.Lerp(path[leg - 1], path[leg], (length - lengths[leg - 1]) / span) : path[leg];
    }

    static Vector3[] Smooth(Vector3[] stops)
    {
        var smooth = new Vector3[(stops.Length - 1) * StepsPerLeg + 1];
        for (var i = 0; i < smooth.Length; i++)
        {
            var leg = Math.Min(i / StepsPerLeg, stops.Length - 2);
            var (a, b) = (stops[leg], stops[leg + 1]);
            var before = leg > 0 ? stops[leg - 1] : a;
            var after = leg + 2 < stops.Length ? stops[leg + 2] : b;
            smooth[i] = Between(before, a, b, after, (float)i / StepsPerLeg - leg);
        }
        return smooth;
    }

    /// <summary>Returns a point between a and b on a Catmull-Rom spline.</summary>
    /// <param name="t">From 0 (at a) to 1 (at b).</param>
    static Vector3 Between(Vector3 before, Vector3 a, Vector3 b, Vector3 after, float t) =>
        (2 * a + t * (b - before) + t * t * (2 * before - 5 * a + 4 * b - after) + t * t * t * (3 * (a - b) + after - before)) / 2;
}
