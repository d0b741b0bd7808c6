namespace Zoqa.Engine.Typography;

/// <summary>The coloured rim of letters. Measures are in layout units.</summary>
/// <param name="RimDrop">Distance by which the rim is drawn a second time farther down, so that letters look thick.</param>
readonly record struct TextDecoration(Color Rim, float RimWidth, float RimDrop)
{
    public bool HasRim => Rim.A > 0 && RimWidth > 0;

    /// <summary>Distance by which the rim extends beyond the letters.</summary>
    public float Reach => HasRim ? RimWidth / 2 + RimDrop : 0;
}
