using Zoqa.Engine;

namespace Zoqa.Album;

/// <summary>A simple grid of drinks. It starts at the first drink with coins for the player.</summary>
public sealed class MilkTeaScrollView : LoopScrollBaseView<MilkTeaConfig>
{
    static IllustrateControl Album => IllustrateControl.I;

    IEnumerable<DrinkGroup> groups = [];

    /// <summary>Called when the player taps a drink. If null, a tap gives the player coins or opens the description.</summary>
    [Runtime] public Action<MilkTeaConfig>? Pick { get; set; }

    public override void Init() => Show(DrinkGroup.OfCities());

    /// <summary>Shows these drinks instead of those of all cities.</summary>
    public void Show(IEnumerable<DrinkGroup> groups)
    {
        this.groups = groups;
        base.Init();
        var first = allConfigList.FindIndex(static drink => Album.IsUnlockMilkTeaById(drink.id) && !Album.IsClaimMilkTeaRewardById(drink.id));
        if (first > 0)
            SetContentPos(first / horizontalItemCount * verticalInterval);
    }

    /// <summary>Updates the visible cells.</summary>
    public void Refresh() => UpdateList();

    protected override void LoadConfigList() => allConfigList = [.. groups.SelectMany(static group => group.Drinks)];
}
