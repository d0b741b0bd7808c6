using Zoqa.Engine;

namespace Zoqa.Profile;

/// <summary>The list of drinks that can become favourites. The selected drink is put into <see cref="Place"/>.</summary>
public sealed class PersonalMilkTeaScrollView : LoopScrollBaseView<MilkTeaConfig>
{
    /// <summary>Index of the place for the next favourite drink.</summary>
    [Runtime] public int Place { get; private set; }

    /// <summary>The id of the selected drink; 0 for none.</summary>
    [Runtime] public int Picked { get; private set; }

    /// <summary>Raised when the favourites or the selection have changed.</summary>
    [Runtime] public Signal Changed { get; set; } = new();

    static PersonalInfoControl Card => PersonalInfoControl.I;

    public override void Init()
    {
        GoToEmptyPlace();
        base.Init();
    }

    public void ChoosePlace(int place)
    {
        Place = place;
        Show();
    }

    public void Pick(int drink)
    {
        Picked = drink;
        Show();
    }

    /// <summary>Makes the selected drink a favourite.</summary>
    public void Use()
    {
        Card.SetPreferMilkTeaIdList(Place, Picked);
        Picked = 0;
        GoToEmptyPlace();
        Show();
    }

    public void Clear(int place)
    {
        Card.SetPreferMilkTeaIdList(place, 0);
        ChoosePlace(place);
    }

    protected override void LoadConfigList()
    {
        Tables.UpdateAllTypeMilkConfig();
        allConfigList = [.. Tables.allTypeMilkConfigs];
    }

    void GoToEmptyPlace()
    {
        for (var place = PersonalInfoControl.FavouriteDrinks - 1; place >= 0; place--)
            if (Card.PreferMilkTeaIds[place] < 1)
                Place = place;
    }

    void Show()
    {
        UpdateList();
        Changed.Raise();
    }
}
