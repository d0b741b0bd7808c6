using System.Numerics;

namespace Zoqa.Engine;

/// <summary>Turns in degrees about x, y and z, as people write them.</summary>
public static class Angles
{
    const float Degrees = 180 / MathF.PI;

    public static Quaternion ToQuaternion(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y / Degrees, degrees.X / Degrees, degrees.Z / Degrees);

    public static Vector3 FromQuaternion(Quaternion q)
    {
        var sine = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        var x = MathF.Asin(sine);
        if (MathF.Abs(sine) > 0.99999f)
            return new Vector3(x, 2 * MathF.Atan2(q.Y, q.W), 0) * Degrees;
        var y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
        var z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        return new Vector3(x, y, z) * Degrees;
    }

    /// <summary>A turn in the plane of the screen, counter-clockwise.</summary>
    public static Quaternion Turn(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees / Degrees);
}
