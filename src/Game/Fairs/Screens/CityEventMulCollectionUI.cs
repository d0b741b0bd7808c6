/*
 * Fills the pop-up from the EventGrade passed as its argument, read against the current fair.
 * Awake sets the visual state and then calls the one method that fills it, using the same two
 * tests for both: whether the grade passes its stop, and whether another stop follows.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The pop-up for a completed grade at a fair. The reward is a drink, the next stop or a new guest.</summary>
public sealed class CityEventMulCollectionUI : GradeRewardUI
{
    // After the last stop the player stays in the level.
    protected override bool IsPassed => base.IsPassed && GetArg<EventGrade>()!.Level < Fair.Stops.Count;

    static Fair Fair => CityEventControl.I.Current;

    protected override void Awake()
    {
        base.Awake();
        CloseBy("GetCoinMul", "btnGotoLevel", "btnGet");
        var grade = GetArg<EventGrade>()!;
        Get<StateComponent>("StatePoint").SetState(!grade.PassesLevel ? "Milk" : grade.Level < Fair.Stops.Count ? "City" : "Character");
        // Levels count from 1 but the list from 0, so Stops[grade.Level] is the next stop: passing
        // level 2 of 5 shows Stops[2], the third.
        if (!grade.PassesLevel)
            ShowDrink(grade.Grade);
        else if (grade.Level < Fair.Stops.Count)
            ShowStop(Fair.Stops[grade.Level]);
        else
            ShowFriend(Fair.Friend);
    }

    void ShowDrink(int grade)
    {
        if (Fair.DrinkOf(grade) is not { } drink)
            return;
        this.ShowDrink(drink.id, "collectingMilkName", "collectingMilkImage");
        // An ingredient is new if no drink of a lower rank uses it: after a drink with 1 and 2,
        // one with 1 and 4 marks only 4.
        var known = Fair.Menu.Where(other => other.rankIndex < grade).SelectMany(static other => other.formulationIDs).ToHashSet();
        foreach (var id in drink.formulationIDs)
            new CollectingMatItem(id, !known.Contains(id)).Instantiate(Get("materialItem").Transform);
        Get<MidLayoutMono>("materialItem").ResetLayOut();
    }

    void ShowStop(CityEventLevelConfig stop)
    {
        Get<Text>("cityName").SetLang(stop.nameKey);
        Get<Image>("CityIcon").SetEventCityIconSprite(stop.cityIcon, autoSetSize: true);
        // The table gives the scale in percent: 80 becomes 0.8.
        Get("objCityIconP").Transform.LocalScale = new(stop.cityIconScale / 100f);
    }

    void ShowFriend(int guest)
    {
        new UIRoleItem { RoleID = guest, state = UIRoleItemState.Happy }.InstantiateNoNewItem(Get("UIRoleItem"));
        Get<Text>("texRoleName").Value = GuestBook.NameOf(guest);
    }
}
