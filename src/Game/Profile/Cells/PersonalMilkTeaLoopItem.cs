/*
 * Shows one drink of the PersonalMilkTeaScrollView and sends taps back to it. A tap on the cell
 * only selects the drink through Pick; btnUse calls Use, which writes the selection into the
 * view's current place.
 */
using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>A drink in a list. A tap selects it, and a button then makes it a favourite.</summary>
public sealed class PersonalMilkTeaLoopItem : LoopBaseItem<MilkTeaConfig>
{
    MilkTeaConfig drink = new();

    public Image milkTeaIcon { get; set; } = null!;

    public Text milkTeaNameText { get; set; } = null!;

    public StateComponent stateComponent { get; set; } = null!;

    public Button btnUse { get; set; } = null!;

    PersonalMilkTeaScrollView View => (PersonalMilkTeaScrollView)referenceScrollView!;

    bool IsFavourite => PersonalInfoControl.I.PreferMilkTeaIds.Contains(drink.id);

    public override void Init(MilkTeaConfig config)
    {
        drink = config;
        milkTeaIcon.ShowDrink(drink.imgName);
        milkTeaNameText.SetLang(drink.name);
        // A favourite shows Use even if it is also the picked drink, because that test comes
        // first.
        stateComponent.SetState(IsFavourite ? "Use" : drink.id == View.Picked ? "Select" : "NoUse");
    }

    protected override void Awake()
    {
        btnUse.AddClick(() => View.Use());
        GetComponent<Button>().AddClick(() =>
        {
            // Favourites cannot be picked here, which keeps one drink from filling two places.
            if (!IsFavourite)
                View.Pick(drink.id);
        });
    }
}
