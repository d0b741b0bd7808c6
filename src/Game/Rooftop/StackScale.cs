namespace Zoqa.Rooftop;

/// <summary>How large the cards of the roof are, and how far apart they lie, so that the tallest tower stays on the screen.</summary>
static class StackScale
{
    static SettingConfig Settings => ConfigMgr.Instance.settingConfig;

    public static float Card(int highest) => Between(highest, Settings.StackCardSizeParam, Settings.StackCardSizeScaleParam);

    /// <summary>Towers beyond those that the settings know grow denser, not taller.</summary>
    public static float Gap(int highest) => Between(highest, Settings.StackCardPosOffYParam, Settings.StackCardPosOffYScaleParam)
        * Math.Min(1, Settings.StackCardPosOffYParam[1] / (float)highest);

    static float Between(int highest, int[] cards, double[] scales) =>
        (float)double.Lerp(scales[1], scales[0], Math.Clamp((highest - cards[0]) / (double)(cards[1] - cards[0]), 0, 1));
}
