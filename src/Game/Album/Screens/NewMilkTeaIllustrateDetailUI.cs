/*
 * Shows one drink from the list provider that is passed as the argument. Follow moves that same
 * provider, so the list behind it stays at the drink on the page.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The page of a drink in the album, with a description.</summary>
public sealed class NewMilkTeaIllustrateDetailUI : AlbumCard<MilkTeaConfig?>
{
    StoryPanel story = null!;

    protected override List<MilkTeaConfig?> All => Drinks.datas;

    DynamicListProvider<MilkTeaConfig?> Drinks => GetArg<DynamicListProvider<MilkTeaConfig?>>()!;

    protected override void Awake()
    {
        story = new(Get<Text>("Describe"), 0.85f, Get<RectTransform>("DetailUI"));
        base.Awake();
    }

    /// <summary>
    /// An entry of the list can be null and then counts as unknown. Show needs a real drink,
    /// because it reads the fields without a check.
    /// </summary>
    protected override bool IsKnown(MilkTeaConfig? drink) => drink != null && IllustrateControl.I.IsUnlockMilkTeaById(drink.id);

    protected override void Show(MilkTeaConfig? drink)
    {
        Get<Image>("imgMilk").ShowDrink(drink!.imgName);
        Get<Text>("milkName").SetLang(drink.name);
        story.Show(Lang.Text(drink.introContent));
    }

    protected override void Follow(int index) => Drinks.CenteredWithIndex(index);
}
