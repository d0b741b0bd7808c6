using System.Numerics;

namespace GameFrame;

/// <summary>
/// Calculates points on the path of flying objects, for a progress t from 0 to 1. The control points are above the ends of the
/// path, at the given height.
/// </summary>
public static class BezierUtil
{
    public static Vector2 GetQuadraticBezier(Vector2 start, Vector2 end, float height, float t)
    {
        var rest = 1 - t;
        return rest * rest * start + 2 * t * rest * (start + Vector2.UnitY * height) + t * t * end;
    }

    public static Vector3 GetQuadraticBezier(Vector3 start, Vector3 end, float height, float t)
    {
        var rest = 1 - t;
        return rest * rest * start + 2 * t * rest * (start + Vector3.UnitY * height) + t * t * end;
    }

    public static Vector2 GetCubicBezier(Vector2 start, Vector2 end, float height, float t)
    {
        var rest = 1 - t;
        var up = Vector2.UnitY * height;
        return rest * rest * rest * start + 3 * t * rest * rest * (start + up) + 3 * t * t * rest * (end + up) + t * t * t * end;
    }
}
