using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>One of the places for favourites on the shelf.</summary>
public sealed class PreferInfoMilkTeaItem : Component
{
    public int index { get; set; }

    /// <summary>Where its drink comes from.</summary>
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

    protected override void Start() => Show();

    void Show()
    {
        var id = PersonalInfoControl.I.PreferMilkTeaIds[index];
        var drink = id > 0 ? ConfigMgr.Instance.GetTypeMilkConfigWithTypeID(id) : null;
        stateComponent.SetState((index == drinks.Place ? "Select" : "") + (drink == null ? "NoMilk" : "HaveMilk"));
        if (drink == null)
            return;
        milkTeaIcon.ShowDrink(drink.imgName);
        milkTeaName.SetLang(drink.name);
    }
}
