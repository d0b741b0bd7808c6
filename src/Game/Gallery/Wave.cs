using Zoqa.Engine;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Bends the text on its object to an arch, on which the letters rock like boats.</summary>
public sealed class Wave : Component
{
    /// <summary>Radians a second, and a layout unit.</summary>
    const float Pace = 2.5f, Density = 0.012f;

    Text text = null!;
    TextWarp lift = null!;

    /// <summary>How much higher the middle stands than the ends.</summary>
    public float Arch { get; set; } = 60;

    /// <summary>How far letters go up and down.</summary>
    public float Height { get; set; } = 8;

    protected override void Awake() => (text, lift) = (GetComponent<Text>()!, Lift);

    protected override void Update() => text.Warp = lift;

    GlyphShift Lift(System.Numerics.Vector2 foot, Rect around)
    {
        var side = (foot.X - around.Center.X) * 2 / around.Width;
        var rock = (float)Time.Now * Pace + foot.X * Density;
        var slope = -4 * Arch * side / around.Width + Height * Density * MathF.Cos(rock);
        return new(new(0, Arch * (0.5f - side * side) + Height * MathF.Sin(rock)), MathF.Atan(slope) * 180 / MathF.PI);
    }
}
