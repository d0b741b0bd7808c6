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
    TextWarp lift = null!;

    protected override void Awake()
    {
        text = GetComponent<Text>()!;
        lift = Lift;
    }

    protected override void Update() => text.Warp = lift;

    GlyphShift Lift(System.Numerics.Vector2 foot, Rect around)
    {
        var side = (foot.X - around.Center.X) * 2 / around.Width;
        var rock = (float)Time.Now * RadiansPerSecond + foot.X * RadiansPerUnit;
        var slope = -4 * Arch * side / around.Width + Height * RadiansPerUnit * MathF.Cos(rock);
        return new(new(0, Arch * (0.5f - side * side) + Height * MathF.Sin(rock)), MathF.Atan(slope) * 180 / MathF.PI);
    }
}
