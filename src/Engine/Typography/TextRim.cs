namespace Zoqa.Engine.Typography;

/// <summary>The rim of a text, a thick outline behind its letters. Measures are in layout units.</summary>
/// <param name="Drop">Distance by which the rim is drawn a second time farther down, so that letters look thick.</param>
readonly record struct TextRim(Color Color, float Width, float Drop)
{
    public bool IsVisible => Color.A > 0 && Width > 0;

    /// <summary>Distance by which the rim extends beyond the letters.</summary>
    public float Reach => IsVisible ? Width / 2 + Drop : 0;
}
