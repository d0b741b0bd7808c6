/*
 * Shows drinks by grade, with the details of one drink beside them, and dancers on a second page.
 * Choosing a grade leads to ShowDrinks, which fills the list with its share of the cities and
 * passes the first drink to ShowDrink. That method remembers the drink, and Claim later uses it.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The first version of the album, with drinks and dancers. The game opens <see cref="NewMilkTeaIllustrateUI"/> instead.
/// </summary>
public sealed class IllustrateUI : BaseUI
{
    readonly List<gradeItem> grades = [];
    /// <summary>
    /// The drink in the detail area, and the one that Claim pays out. It is an empty entry until
    /// ShowDrink first runs.
    /// </summary>
    MilkTeaConfig drink = new();

    public IllustrateUI()
    {
        OpenAnim = EUIAnim.ScaleIn;
        CloseAnim = EUIAnim.ScaleOut;
        OpenSound = AudioDefine.page;
    }

    public override void Dispose()
    {
        grades.ForEach(static grade => grade.Dispose());
        base.Dispose();
    }

    protected override void Awake()
    {
        CloseBy("close");
        Get<Button>("MilkTea").AddClick(() => ShowPage(toDancers: false));
        Get<Button>("Brands").AddClick(() => ShowPage(toDancers: true));
        Get<Button>("canGet").AddClick(Claim);
        Get<DanceRoleScrollView>("brandsScroll").Init();
        Get<MilkTeaScrollView>("milkScroll").Pick = ShowDrink;
        // The objects are named from grade1 upwards, so the count starts at 1, and there must be
        // one such name for each child.
        for (var number = 1; number <= Get("grade").Transform.ChildCount; number++)
        {
            var grade = new gradeItem { onClick = ShowDrinks };
            grade.InstantiateNoNewItem(Get($"grade{number}"));
            grade.setItem(number);
            grades.Add(grade);
        }
        // ShowDrinks divides by the number of grades, so a grade may be chosen only after the loop
        // has added them all.
        grades[0].Choose();
    }

    void ShowDrinks(gradeItem grade)
    {
        var cities = DrinkGroup.OfCities().ToList();
        // Rounds up, so that no city is left out: 10 cities in 4 grades give (10 + 3) / 4 = 3 per
        // grade, and the last grade gets 1.
        var citiesPerGrade = (cities.Count + grades.Count - 1) / grades.Count;
        var drinks = Get<MilkTeaScrollView>("milkScroll");
        drinks.Show(cities.Skip((grade.curItemTitleStarRank - 1) * citiesPerGrade).Take(citiesPerGrade));
        ShowDrink(drinks.allConfigList[0]);
    }

    void ShowDrink(MilkTeaConfig drink)
    {
        this.drink = drink;
        var isKnown = IllustrateControl.I.IsUnlockMilkTeaById(drink.id);
        var isTaken = IllustrateControl.I.IsClaimMilkTeaRewardById(drink.id);
        Get<Text>("detailName").SetLang(drink.name);
        Get<Text>("dontGet").SetLang("NewIlluMilkBgTeaItem_lock");
        Get<Text>("detailDescriptText").SetLang(drink.introContent);
        Get<Image>("detailSprite").ShowDrink(drink.imgName);
        Get("dontGet").SetActive(!isKnown);
        Get("desTitle").SetActive(isKnown);
        Get("detailSprite").SetActive(isKnown);
        Get("detailDescriptText").SetActive(isKnown);
        // The button needs a known drink whose reward is not yet taken.
        Get("canGet").SetActive(isKnown && !isTaken);
        Get("alreadyGet").SetActive(isTaken);
    }

    void Claim()
    {
        // If the claim fails, the page stays as it is. Otherwise both the details and the list are
        // drawn again, because both depend on the claimed state.
        if (!AlbumPay.Claim(drink, from: Get("canGet").Transform))
            return;
        ShowDrink(drink);
        Get<MilkTeaScrollView>("milkScroll").Refresh();
    }

    void ShowPage(bool toDancers)
    {
        foreach (var name in (string[])["MilkChoose", "BrandsNoChoose", "milkScroll", "grade", "DetailPage"])
            Get(name).SetActive(!toDancers);
        foreach (var name in (string[])["BrandsChoose", "MilkNoChoose", "brandsScroll"])
            Get(name).SetActive(toDancers);
    }
}
