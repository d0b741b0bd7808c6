using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>The shelf with the player's favourite drinks. A tap leads to where he chooses them.</summary>
public sealed class PersonalMilkTeaInfo : BaseItem
{
    static ConfigMgr Tables => ConfigMgr.Instance;

    public override void Refresh()
    {
        for (var place = 0; place < PersonalInfoControl.FavouriteDrinks; place++)
        {
            var id = PersonalInfoControl.I.PreferMilkTeaIds[place];
            var drink = id > 0 ? Tables.GetTypeMilkConfigWithTypeID(id) : null;
            Get<StateComponent>($"slot{place}").SetState(drink == null ? "NoMilk" : "HaveMilk");
            if (drink == null)
                continue;
            Get<Text>($"milkTeaName{place}").SetLang(drink.name);
            Get<Image>($"milkTeaIcon{place}").ShowDrink(drink.imgName);
        }
    }

    /// <summary>It says that the drinks can be changed, as the words on empty places do.</summary>
    public void ShowPen(bool isShown)
    {
        Get("penDrinks").SetActive(isShown);
        for (var place = 0; place < PersonalInfoControl.FavouriteDrinks; place++)
            Get($"pick{place}").SetActive(isShown);
    }

    protected override void Awake() =>
        Get<Button>("btnDrinks").AddClick(static () => GameFrameEntry.GetModule<UIModule>().Show<PreferInfoSetting_BgUI>(PreferInfoTab.MilkTea));
}
