using System.Numerics;
using Zoqa.Engine;

namespace Zoqa.Shake;

/// <summary>Feels each stroke of a mouse or finger that goes to and fro, and each tap of the space bar.</summary>
public sealed class ShakeSensor
{
    /// <summary>Of the screen's height: a stroke that counts is at least so long.</summary>
    internal static float Stroke { get; set; } = 0.04f;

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
        return Input.WasPressed(Key.Space);
    }
}
