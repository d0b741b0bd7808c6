/*
 * Shows the player's card and opens the screens that edit it. Awake wires the buttons, draws the
 * progress once and subscribes to the messages that PersonalInfoControl sends after a change. Each
 * of them runs Refresh, which redraws the editable parts, including the nested drinks item. Share
 * hides the editing marks around the call that shares the card.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>The player's card, with favourites and progress. A tap on a part opens the screen that changes it.</summary>
public sealed class PersonalInfoUI : LevelPopUI
{
    /// <summary>
    /// Created and disposed by this screen; it gets its node in Awake, and its Refresh needs that
    /// node to find the slots.
    /// </summary>
    readonly PersonalMilkTeaInfo drinks = new();
    GuestPicture guest = null!, face = null!;

    public PersonalInfoUI() => OpenSound = AudioDefine.page;

    static PersonalInfoControl Card => PersonalInfoControl.I;

    public override void Refresh()
    {
        var grade = CharacterInfoControl.I.ChaGrade;
        Get<Image>("CityIcon").ShowCity(Tables.GetImgBgNameWithTypeID(Card.CityBgId));
        guest.Show(Card.CharacterId, UIRoleItemState.Happy);
        face.Show(Card.AvatarId, UIRoleItemState.Happy);
        Get<Image>("avatarFrame").ShowFrame(Card.AvatarFrameId);
        Get<Text>("gradeTex").Value = grade.ToString();
        Get<Text>("nameText").Value = Card.PlayerNameId;
        // Picks the highest rank whose threshold the grade has reached: with thresholds 1, 5 and
        // 10, grade 7 gets the rank of 5. Below the lowest threshold the result is null and the
        // key stays empty.
        var rank = Tables.dicTitleConfig.Values.Where(rank => rank.needNum <= grade).MaxBy(static rank => rank.needNum);
        Get<Text>("texRank").SetLang(rank?.name ?? "");
        Get("PersonalTitleInfo").ShowTitle(Card.TitleNameId);
        drinks.Refresh();
    }

    protected override void Awake()
    {
        CloseBy("CloseBtn", "Block");
        guest = new(Get("UIRoleItem"), isAnimated: true);
        face = new(Get("avatarNode"));
        Get<Button>("btnPhoto").AddClick(static () => Screens.Show<PreferInfoSetting_BgUI>(PreferInfoTab.City));
        Get<Button>("btnLook").AddClick(static () => Screens.Show<AvatarInfoSettingUI>());
        Get<Button>("btnShare").AddClick(Share);
        Get("btnShare").SetActive(SDKExtension.IsOpen(SDKOpenFunction.ShowShare));
        drinks.InstantiateNoNewItem(Get("PersonalMilkTeaInfo"));
        // Runs once instead of in Refresh, because it adds stamp objects and a second run would
        // add them again.
        ShowProgress();
        // These are the messages of all setters behind the card, so a new editable part needs its
        // message here to be redrawn.
        foreach (var change in (string[])
            [
                GlobalEventType.CityItemClick, GlobalEventType.CharacterItemClick, GlobalEventType.AvatarFrameLoopItemClick,
                GlobalEventType.TitleLoopItemClick, GlobalEventType.UndatePlayerNameInfo, GlobalEventType.RefreshPersonalMilkTeaLoopItem,
            ])
            Listen(change, _ => Refresh());
    }

    public override void Dispose()
    {
        // The drinks item is released while the screen that holds its node still exists.
        drinks.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Shares a picture of the card, with the logo of the game and without the pens that mark what the player can change.
    /// </summary>
    void Share()
    {
        ShowPens(false);
        ShareControl.I.Share(nameof(PersonalInfoUI), Get<RectTransform>("card"));
        ShowPens(true);
    }

    void ShowPens(bool isShown)
    {
        // The logo is the opposite of the pens: it appears only while they are hidden for the
        // picture.
        Get("logo").SetActive(!isShown);
        Get("penPhoto").SetActive(isShown);
        Get("penLook").SetActive(isShown);
        drinks.ShowPen(isShown);
    }

    void ShowProgress()
    {
        var journey = Tables.Modes[MilkType.MainGame];
        // The last city has no drinks, because it only marks the end of the route.
        var cities = Tables.GetAllCityConfigList().Where(static city => city.milkTeaId.Length > 0).ToList();
        // The total can be smaller than the number of guests in the tables, since All leaves out
        // unknown guests that only a switched-off feature could bring.
        var guests = GuestBook.All();
        Get<Text>("texCities").Value = $"{cities.Count(city => journey.IsCityUnlocked(city.id))}/{cities.Count}";
        Get<Text>("texDrinks").Value = $"{Tables.dicMilkTea.Keys.Count(journey.IsDrinkUnlocked)}/{Tables.dicMilkTea.Count}";
        Get<Text>("texGuests").Value = $"{guests.Count(static guest => GuestBook.IsKnown(guest.id))}/{guests.Count}";
        // Stamps are added in this order under the same parent, so rankIndex decides their
        // sequence.
        foreach (var area in Tables.dicArea.Values.OrderBy(static area => area.rankIndex))
        {
            // Takes the filtered cities, so a city without drinks does not count towards its
            // region's stamp either.
            var stamp = new provinceNameItem(area, [.. cities.Where(city => city.areaNumber == area.id)]);
            stamp.Instantiate(Get("provinces").Transform);
        }
    }
}
