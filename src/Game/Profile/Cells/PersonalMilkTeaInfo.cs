using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>The favourite drinks on the player's card. A tap opens the screen on which the player chooses them.</summary>
public sealed class PersonalMilkTeaInfo : BaseItem
{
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

    /// <summary>Shows or hides the pen and the texts on empty places, which show that the player can change the drinks.</summary>
    public void ShowPen(bool isShown)
    {
        Get("penDrinks").SetActive(isShown);
        for (var place = 0; place < PersonalInfoControl.FavouriteDrinks; place++)
            Get($"pick{place}").SetActive(isShown);
    }

    protected override void Awake() =>
        Get<Button>("btnDrinks").AddClick(static () => Screens.Show<PreferInfoSetting_BgUI>(PreferInfoTab.MilkTea));
}
