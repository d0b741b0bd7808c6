using Zoqa.Engine;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Bends the text on its object into an arch, and moves the letters up and down in waves.</summary>
public sealed class Wave : Component
{
    const float RadiansPerSecond = 2.5f, RadiansPerUnit = 0.012f;

    /// <summary>Height of the middle above the ends, in layout units.</summary>
    const float Arch = 60;

    /// <summary>Distance by which letters move up and down, in layout units.</summary>
    const float Height = 8;

    Text text = null!;
    TextWarp warp = null!;

    protected override void Awake()
    {
        text = GetComponent<Text>()!;
        warp = Lift;
    }

    protected override void Update() => text.Warp = warp;

    GlyphShift Lift(System.Numerics.Vector2 foot, Rect area)
    {
        var side = (foot.X - area.Center.X) * 2 / area.Width;
        var phase = (float)Time.Now * RadiansPerSecond + foot.X * RadiansPerUnit;
        var slope = -4 * Arch * side / area.Width + Height * RadiansPerUnit * MathF.Cos(phase);
        return new(new(0, Arch * (0.5f - side * side) + Height * MathF.Sin(phase)), MathF.Atan(slope) * 180 / MathF.PI);
    }
}
