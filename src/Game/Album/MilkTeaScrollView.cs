using Zoqa.Engine;

namespace Zoqa.Album;

/// <summary>Drinks of the cities in a plain grid, from the first that has coins to give.</summary>
public sealed class MilkTeaScrollView : LoopScrollBaseView<MilkTeaConfig>
{
    static IllustrateControl Album => IllustrateControl.I;

    IEnumerable<DrinkGroup> groups = [];

    /// <summary>What a touch does; by default a drink pays, or tells its story.</summary>
    [Runtime] public Action<MilkTeaConfig>? Pick { get; set; }

    public override void Init() => Show(DrinkGroup.OfCities());

    public void Show(IEnumerable<DrinkGroup> groups)
    {
        this.groups = groups;
        base.Init();
        if (allConfigList.FindIndex(static drink => Album.IsUnlockMilkTeaById(drink.id) && !Album.IsClaimMilkTeaRewardById(drink.id)) is > 0 and var first)
            SetContentPos(first / horizontalItemCount * verticalInterval);
    }

    /// <summary>A drink has paid.</summary>
    public void Refresh() => UpdateList();

    protected override void LoadConfigList() => allConfigList = [.. groups.SelectMany(static city => city.Drinks)];
}
