using System.Numerics;
using Zoqa.Engine;

namespace Zoqa.Shake;

/// <summary>
/// Detects shaking: each push of a handheld device, each stroke of a mouse or finger that moves back and forth, and each press of
/// the space bar.
/// </summary>
public sealed class ShakeSensor
{
    const float Gravity = 9.81f;

    /// <summary>Minimum length of a stroke, as a fraction of the screen's height.</summary>
    internal static float MinStroke { get; set; } = 0.04f;

    /// <summary>
    /// Minimum difference between the measured acceleration and gravity that counts as a push, as a fraction of gravity.
    /// </summary>
    internal static float MinPush { get; set; } = 0.5f;

    bool isPushed;
    Vector2 start = Input.MousePosition, farthest = Input.MousePosition;

    /// <summary>Whether a shake was detected in this frame. Has to be called every frame.</summary>
    public bool IsShaken()
    {
        var position = Input.MousePosition;
        if (Vector2.Distance(start, position) >= Vector2.Distance(start, farthest))
            farthest = position;
        else if (Vector2.Distance(farthest, position) > MinStroke * Screen.Height)
        {
            start = farthest;
            farthest = position;
            return true;
        }
        return Input.WasPressed(Key.Space) || (Platform.Handheld?.Acceleration is { } acceleration && IsPushed(acceleration));
    }

    /// <summary>Whether a push has just begun. It lasts for several frames, but counts once.</summary>
    public bool IsPushed(Vector3 acceleration)
    {
        var wasPushed = isPushed;
        isPushed = MathF.Abs(acceleration.Length() / Gravity - 1) >= MinPush;
        return isPushed && !wasPushed;
    }
}
