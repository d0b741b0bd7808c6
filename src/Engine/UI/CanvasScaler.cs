using System.Numerics;

namespace Zoqa.Engine.UI;

/// <summary>Scales a canvas so that it keeps the size for which it was designed, whatever the resolution of the screen.</summary>
public sealed class CanvasScaler : Component
{
    /// <summary>Size for which the canvas was designed, in layout units.</summary>
    public Vector2 ReferenceSize { get; set; } = new(1080, 1920);

    /// <summary>
    /// 0 to always keep the reference width, 1 to keep the reference height. Values in between are a compromise.
    /// </summary>
    public float Match { get; set; }

    /// <summary>Pixels per layout unit.</summary>
    public float ScaleFactor
    {
        get
        {
            var ratio = Screen.Size / ReferenceSize;
            return MathF.Pow(ratio.X, 1 - Match) * MathF.Pow(ratio.Y, Match);
        }
    }
}
