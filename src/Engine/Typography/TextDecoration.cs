using System.Numerics;

namespace Zoqa.Engine.Typography;

/// <summary>What lies below the letters. Measures are in layout units.</summary>
/// <param name="RimDrop">The rim is drawn a second time so much lower, which makes letters look thick.</param>
readonly record struct TextDecoration(Color Rim, float RimWidth, float RimDrop, Color Shadow, Vector2 ShadowOffset)
{
    public bool HasRim => Rim.A > 0 && RimWidth > 0;

    public bool HasShadow => Shadow.A > 0;

    /// <summary>How far it reaches beyond the letters.</summary>
    public float Reach => (HasRim ? RimWidth / 2 + RimDrop : 0) + (HasShadow ? MathF.Max(MathF.Abs(ShadowOffset.X), MathF.Abs(ShadowOffset.Y)) : 0);
}
