namespace Zoqa.Rooftop;

/// <summary>
/// The size and spacing of the cards, so that the tallest tower fits on the screen. Both are factors, and 1 is normal.
/// </summary>
static class StackScale
{
    public static float Card(int highest) => Between(highest, Settings.StackCardSizeParam, Settings.StackCardSizeScaleParam);

    /// <summary>
    /// The factor for the spacing. Towers that exceed the maximum height in the settings get denser, not higher.
    /// </summary>
    public static float Gap(int highest) => Between(highest, Settings.StackCardPosOffYParam, Settings.StackCardPosOffYScaleParam)
        * Math.Min(1, Settings.StackCardPosOffYParam[1] / (float)highest);

    /// <summary>
    /// Returns the larger factor up to the height <c>cards[0]</c>, the smaller one from <c>cards[1]</c> on, and values between
    /// them otherwise. <paramref name="scales"/> begins with the smaller one.
    /// </summary>
    static float Between(int highest, int[] cards, double[] scales) =>
        (float)double.Lerp(scales[1], scales[0], Math.Clamp((highest - cards[0]) / (double)(cards[1] - cards[0]), 0, 1));
}
