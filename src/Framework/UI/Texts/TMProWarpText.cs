using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Bends the text on its object: moves the letters onto a curve, and rotates them to follow it.</summary>
public sealed class TMProWarpText : Component
{
    const float Step = 0.01f;

    Curve curve = Curve.Parse("0: 0; 0.5: 0.25 out-sine; 1: 0 in-sine");
    float height = 100;

    /// <summary>Height of the curve from the first letter (0) to the last (1), in the format of animation clips.</summary>
    public string vertexCurve
    {
        get;
        set
        {
            field = value;
            curve = Curve.Parse(value);
            Bend();
        }
    } = "";

    /// <summary>Height of the curve at a value of 1, in layout units.</summary>
    public float yCurveScaling
    {
        get => height;
        set
        {
            height = value;
            Bend();
        }
    }

    protected override void OnEnable() => Bend();

    protected override void OnDisable() => GetComponent<Text>()?.Warp = null;

    void Bend()
    {
        if (IsActiveAndEnabled)
            GetComponent<Text>()?.Warp = (foot, area) =>
            {
                var place = area.Width > 0 ? (foot.X - area.X) / area.Width : 0;
                var rise = HeightAt(place + Step) - HeightAt(place - Step);
                return new GlyphShift(new(0, HeightAt(place)), float.RadiansToDegrees(MathF.Atan2(rise, 2 * Step * area.Width)));
            };
    }

    float HeightAt(float place) => curve.At(place).X * height;
}
