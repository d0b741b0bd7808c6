using System.Numerics;

namespace Zoqa.Engine.UI;

/// <summary>Gives a canvas the size it was designed for, however many pixels there are.</summary>
public sealed class CanvasScaler : Component
{
    public Vector2 ReferenceSize { get; set; } = new(1080, 1920);

    /// <summary>0 keeps the reference width, 1 the height; between them it mixes.</summary>
    public float Match { get; set; }

    /// <summary>Pixels to a layout unit.</summary>
    public float ScaleFactor
    {
        get
        {
            var ratio = Screen.Size / ReferenceSize;
            return MathF.Pow(ratio.X, 1 - Match) * MathF.Pow(ratio.Y, Match);
        }
    }
}
