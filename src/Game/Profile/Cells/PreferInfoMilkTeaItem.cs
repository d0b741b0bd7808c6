/*
 * Shows one favourite place and lets the player select or empty it. Taps go to the shared drink
 * list, which changes the card or its current place and then raises Changed; this redraws the
 * place from the saved ids.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>One of the places for favourite drinks.</summary>
public sealed class PreferInfoMilkTeaItem : Component
{
    /// <summary>Index of the place, starting at 0.</summary>
    public int index { get; set; }

    /// <summary>The list from which the player chooses the drink.</summary>
    public PersonalMilkTeaScrollView drinks { get; set; } = null!;

    public StateComponent stateComponent { get; set; } = null!;

    public Image milkTeaIcon { get; set; } = null!;

    public Text milkTeaName { get; set; } = null!;

    public Button btnSelect { get; set; } = null!;

    public Button btnRemove { get; set; } = null!;

    protected override void Awake()
    {
        btnSelect.AddClick(() => drinks.ChoosePlace(index));
        milkTeaIcon.GetComponent<Button>().AddClick(() => drinks.ChoosePlace(index));
        btnRemove.AddClick(() => drinks.Clear(index));
        drinks.Changed += Show;
    }

    /// <summary>
    /// Changed is raised only after an action in the list, so the first drawing has to be started
    /// here.
    /// </summary>
    protected override void Start() => Show();

    void Show()
    {
        var id = PersonalInfoControl.I.PreferMilkTeaIds[index];
        // An id below 1 marks an empty place and is not looked up; an id without a config is drawn
        // as empty too.
        var drink = id > 0 ? Tables.GetTypeMilkConfigWithTypeID(id) : null;
        // The name joins two facts: the selected place without a drink gives SelectNoMilk, another
        // place with one gives HaveMilk.
        stateComponent.SetState((index == drinks.Place ? "Select" : "") + (drink == null ? "NoMilk" : "HaveMilk"));
        if (drink == null)
            return;
        milkTeaIcon.ShowDrink(drink.imgName);
        milkTeaName.SetLang(drink.name);
    }
}
