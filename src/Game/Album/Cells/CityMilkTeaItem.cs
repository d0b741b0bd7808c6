/*
 * OnRenderer looks up its drink by index in the provider that OnCreate stored, so OnCreate must
 * run first, with a provider of exactly this item type.
 */
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>A drink on a postcard (<see cref="NewCitysIllustrateDetailUI"/>).</summary>
public sealed class CityMilkTeaItem : DynamicBaseItem
{
    DynamicListProvider<MilkTeaConfig> provider = null!;

    public override void OnCreate(IDynamicListProvider provider) => this.provider = (DynamicListProvider<MilkTeaConfig>)provider;

    public override void OnRenderer(int index)
    {
        var drink = provider.GetData(index);
        Get<Image>("MilkTeaIcon").ShowDrink(drink.imgName);
        Get<Text>("MilkTeaName").SetLang(drink.name);
    }
}
