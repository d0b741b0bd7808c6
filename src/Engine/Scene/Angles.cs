using System.Numerics;

namespace Zoqa.Engine;

/// <summary>Converts between rotations and angles about x, y and z, in degrees.</summary>
public static class Angles
{
    const float DegreesPerRadian = 180 / MathF.PI;

    public static Quaternion ToQuaternion(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y / DegreesPerRadian, degrees.X / DegreesPerRadian, degrees.Z / DegreesPerRadian);

    public static Vector3 FromQuaternion(Quaternion q)
    {
        var sine = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        var x = MathF.Asin(sine);
        if (MathF.Abs(sine) > 0.99999f)
            return new Vector3(x, 2 * MathF.Atan2(q.Y, q.W), 0) * DegreesPerRadian;
        var y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
        var z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        return new Vector3(x, y, z) * DegreesPerRadian;
    }

    /// <summary>A counterclockwise rotation in the plane of the screen.</summary>
    public static Quaternion AroundZ(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees / DegreesPerRadian);
}
