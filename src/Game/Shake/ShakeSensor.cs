using System.Numerics;
using Zoqa.Engine;

namespace Zoqa.Shake;

/// <summary>Feels each push of a machine that is held in the hands, each stroke of a mouse or finger that goes to and fro, and each tap of the space bar.</summary>
public sealed class ShakeSensor
{
    const float Gravity = 9.81f;

    /// <summary>Of the screen's height: a stroke that counts is at least so long.</summary>
    internal static float Stroke { get; set; } = 0.04f;

    /// <summary>Of the earth's pull: a push that counts is at least so much stronger or weaker.</summary>
    internal static float Push { get; set; } = 0.5f;

    bool isPushed;
    Vector2 start = Input.MousePosition, farthest = Input.MousePosition;

    /// <summary>Asked every frame.</summary>
    public bool IsShaken()
    {
        var position = Input.MousePosition;
        if (Vector2.Distance(start, position) >= Vector2.Distance(start, farthest))
            farthest = position;
        else if (Vector2.Distance(farthest, position) > Stroke * Screen.Height)
        {
            (start, farthest) = (farthest, position);
            return true;
        }
        return Input.WasPressed(Key.Space) || (Platform.Handheld?.Acceleration is { } felt && IsPushed(felt));
    }

    /// <summary>A push lasts for some frames, but counts once.</summary>
    public bool IsPushed(Vector3 felt)
    {
        var before = isPushed;
        isPushed = MathF.Abs(felt.Length() / Gravity - 1) >= Push;
        return isPushed && !before;
    }
}
