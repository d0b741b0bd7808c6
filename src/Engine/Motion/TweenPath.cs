using System.Numerics;

namespace Zoqa.Engine.Motion;

/// <summary>A way through points at an even pace, straight from one to the next or in one smooth curve.</summary>
sealed class TweenPath(Transform traveller, Vector3[] points, bool curved)
{
    const int StepsPerLeg = 12;

    Vector3[] way = [];
    float[] lengths = [];

    /// <summary>Measures the way from where the traveller is now.</summary>
    public float Begin()
    {
        Vector3[] stops = [traveller.Position, .. points];
        way = curved ? Smooth(stops) : stops;
        lengths = new float[way.Length];
        for (var i = 1; i < way.Length; i++)
            lengths[i] = lengths[i - 1] + Vector3.Distance(way[i - 1], way[i]);
        return 0;
    }

    public void Travel(float share)
    {
        var length = share * lengths[^1];
        var leg = Array.BinarySearch(lengths, length);
        leg = Math.Clamp(leg < 0 ? ~leg : leg, 1, way.Length - 1);
        var span = lengths[leg] - lengths[leg - 1];
        traveller.Position = span > 0 ? Vector3.Lerp(way[leg - 1], way[leg], (length - lengths[leg - 1]) / span) : way[leg];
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

    static Vector3 Between(Vector3 before, Vector3 a, Vector3 b, Vector3 after, float t) =>
        (2 * a + t * (b - before) + t * t * (2 * before - 5 * a + 4 * b - after) + t * t * t * (3 * (a - b) + after - before)) / 2;
}
