using System.Numerics;

namespace Zoqa.Engine.Typography;

/// <summary>The coloured rim and the shadow of letters. Measures are in layout units.</summary>
/// <param name="RimDrop">Distance by which the rim is drawn a second time farther down, so that letters look thick.</param>
readonly record struct TextDecoration(Color Rim, float RimWidth, float RimDrop, Color Shadow, Vector2 ShadowOffset)
{
    public bool HasRim => Rim.A > 0 && RimWidth > 0;

    public bool HasShadow => Shadow.A > 0;

    /// <summary>Distance by which rim and shadow extend beyond the letters.</summary>
    public float Reach => (HasRim ? RimWidth / 2 + RimDrop : 0) + (HasShadow ? MathF.Max(MathF.Abs(ShadowOffset.X), MathF.Abs(ShadowOffset.Y)) : 0);
}
