using Zoqa.Engine;

namespace Zoqa.Profile;

/// <summary>The drinks that can become favourites. They go to the place on the shelf that the player has chosen.</summary>
public sealed class PersonalMilkTeaScrollView : LoopScrollBaseView<MilkTeaConfig>
{
    /// <summary>On the shelf.</summary>
    [Runtime] public int Place { get; private set; }

    /// <summary>The drink that the player thinks of; 0 for none.</summary>
    [Runtime] public int Picked { get; private set; }

    /// <summary>The shelf looks different.</summary>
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
        ConfigMgr.Instance.UpdateAllTypeMilkConfig();
        allConfigList = [.. ConfigMgr.Instance.allTypeMilkConfigs];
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
