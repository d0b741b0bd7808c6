namespace Zoqa.Album;

/// <summary>All drinks of the cities in a plain grid, from the first that has coins to give.</summary>
public sealed class MilkTeaScrollView : LoopScrollBaseView<MilkTeaConfig>
{
    static IllustrateControl Album => IllustrateControl.I;

    public override void Init()
    {
        base.Init();
        if (allConfigList.FindIndex(static drink => Album.IsUnlockMilkTeaById(drink.id) && !Album.IsClaimMilkTeaRewardById(drink.id)) is > 0 and var first)
            SetContentPos(first / horizontalItemCount * verticalInterval);
    }

    protected override void LoadConfigList() => allConfigList = [.. DrinkGroup.OfCities().SelectMany(static city => city.Drinks)];
}
