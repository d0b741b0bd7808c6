using System.Numerics;

namespace Zoqa.Engine.Motion;

/// <summary>Functions that interpolate between two values of a type, and that add them.</summary>
static class Blend<T>
{
    public static readonly Func<T, T, float, T> Mix;
    public static readonly Func<T, T, T> Add;

    static Blend()
    {
        var (mix, add) = Of(default(T));
        Mix = (Func<T, T, float, T>)mix;
        Add = (Func<T, T, T>)add;
    }

    static (Delegate Mix, Delegate Add) Of(object? zero) => zero switch
    {
        float => (float.Lerp, (float a, float b) => a + b),
        int => ((int a, int b, float t) => (int)Math.Round(a + ((double)b - a) * t), (int a, int b) => a + b),
        Vector2 => ((Vector2 a, Vector2 b, float t) => Vector2.Lerp(a, b, t), Vector2.Add),
        Vector3 => ((Vector3 a, Vector3 b, float t) => Vector3.Lerp(a, b, t), Vector3.Add),
        Vector4 => ((Vector4 a, Vector4 b, float t) => Vector4.Lerp(a, b, t), Vector4.Add),
        Color => (Color.Lerp, (Color a, Color b) => new Color(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A)),
        Quaternion => (Quaternion.Slerp, (Quaternion a, Quaternion b) => a * b),
        Turn => (Turn.Mix, (Turn a, Turn b) => a with { Degrees = a.Degrees + b.Degrees }),
        _ => throw new NotSupportedException($"Values of type {typeof(T).Name} cannot be tweened"),
    };
}

/// <summary>
/// A rotation to start from, and the degrees turned since then. Unlike a quaternion, it can describe more than one full turn.
/// </summary>
readonly record struct Turn(Quaternion From, Vector3 Degrees)
{
    public Quaternion Rotation => From * Angles.ToQuaternion(Degrees);

    public static Turn Mix(Turn a, Turn b, float t) => a with { Degrees = Vector3.Lerp(a.Degrees, b.Degrees, t) };
}
