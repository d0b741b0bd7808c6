/*
 * Init writes both the icon and the name on each call, so nothing of an earlier drink remains in
 * the cell.
 */
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>A drink in a <see cref="CityIllustrateMilkTeaScrollView"/>.</summary>
public sealed class CityIllustrateMilkTeaLoopItem : LoopBaseItem<MilkTeaConfig>
{
    public Image milkTeaIcon { get; set; } = null!;

    public Text milkTeaText { get; set; } = null!;

    public override void Init(MilkTeaConfig drink)
    {
        milkTeaIcon.ShowDrink(drink.imgName);
        milkTeaText.SetLang(drink.name);
    }
}
