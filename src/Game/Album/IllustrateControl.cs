using Zoqa.Container;

namespace Zoqa.Album;

/// <summary>
/// Controls the album of drinks, guests, dancers and places. New drinks and dancers pay coins once. Ids of drinks and places
/// include their mode (<see cref="ConfigMgr.GetIDWithType"/>).
/// </summary>
/// <remarks>
/// Features do not add entries, because the album asks what the player knows: drinks from the <see cref="IContentMode"/> of their
/// mode, places from the journey and the fairs, guests from <see cref="GuestBook"/>, and dancers from the player's stock.
/// </remarks>
[ControlOrder(4)]
public sealed class IllustrateControl : ControlBase<IllustrateControl>
{
    IllustrateManager manager = new();

    /// <summary>The highest Christmas level that the player has ever reached, in any year.</summary>
    public int ChristmasLevelIndex
    {
        get => Data.ChristmasLevelIndex;
        set => manager.Save(ref Data.ChristmasLevelIndex, value);
    }

    public bool HaveEnterChristmasLevel
    {
        get => Data.haveEnterChristmasLevel == 1;
        set => manager.Save(ref Data.haveEnterChristmasLevel, value ? 1 : 0);
    }

    /// <summary>Whether the album has a page for dancers, which depends on the party.</summary>
    public static bool HasDancers => WeekLimitChallControl.I.controlData.isOpen;

    /// <summary>Whether the album has a page for the postcards of fairs.</summary>
    static bool HasFairs => Tables.HasMode(MilkType.CityEvent);

    static CharacterInfoControl Player => CharacterInfoControl.I;

    IllustrateData Data => manager.data;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        MsgDispatcher.AddEventListener(GlobalEventType.OpenUI, OnOpened);
        RedDotSystem.I.RegisterTrigger(RedDotPath.CityPostcards, HasNewCity);
        RedDotSystem.I.RegisterTrigger(RedDotPath.FairPostcards, HasNewFairStop);
        RedDotSystem.I.RegisterTrigger(RedDotPath.CityDrinks, HasNewCityDrink);
        RedDotSystem.I.RegisterTrigger(RedDotPath.FestivalDrinks, HasNewFestivalDrink);
        RedDotSystem.I.RegisterTrigger(RedDotPath.DaceRoleBtn, () => HasDancers && CheckHaveRoleWaitClaim());
        Home.AddStartUIDoor<NewMilkTeaIllustrateUI>(StartUIPopType.MilkTeaIllustrateUI);
        Home.AddStartUIDoor(StartUIPopType.CitysIllustrateUI,
            static _ => HasFairs ? Screens.Show<NewCitysIllustrateUI>() : Screens.Show<CitysIllustrateUI>());
        Home.AddFuncEntry(new(DynamicBtn.IllustratedItem, static () => Home.Open(StartUIPopType.MilkTeaIllustrateUI)));
        Home.AddFuncEntry(new(DynamicBtn.CityIllustrateItem, static () => Home.Open(StartUIPopType.CitysIllustrateUI))
        {
            HasNews = () => HasNewCity() || HasNewFairStop(),
        });
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OpenUI, OnOpened);
        base.OnDispose();
    }

    /// <summary>Whether the player can use the background of a Christmas level, even after the festival.</summary>
    public bool ChristmasBgIsUnlock(int level) => HaveEnterChristmasLevel && ChristmasLevelIndex >= level;

    /// <summary>Whether the player knows a drink, now or from an earlier event.</summary>
    public bool IsUnlockMilkTeaById(int typedId) =>
        Tables.ModeOf(typedId)?.IsDrinkUnlocked(ConfigMgr.GetRealID(typedId)) == true || HasSavedDrink(typedId);

    /// <summary>Whether the saved data contains this drink of an event; see <see cref="SaveEventEntries"/>.</summary>
    public bool HasSavedDrink(int typedId) => Data.metMilkTeaIdList.Contains(typedId);

    /// <summary>Whether the player has received the coins for a drink.</summary>
    public bool IsClaimMilkTeaRewardById(int typedId)
    {
        var type = ConfigMgr.GetTypeByID(typedId);
        var id = ConfigMgr.GetRealID(typedId);
        var isCityPaid = type == MilkType.MainGame && CityOf(id) is > 0 and var city && city <= Data.receiveRewardLevelIndex;
        return isCityPaid || PaidDrinksOf(type).Contains(id);
    }

    /// <summary>
    /// Pays the coins for a drink. Returns false if the player does not know the drink or already has the coins.
    /// </summary>
    public bool ClaimMilkTeaRewardById(int typedId)
    {
        if (!IsUnlockMilkTeaById(typedId) || IsClaimMilkTeaRewardById(typedId))
            return false;
        if (Tables.GetTypeMilkConfigWithTypeID(typedId) is not { } drink)
            return false;
        var type = ConfigMgr.GetTypeByID(typedId);
        PaidDrinksOf(type).Add(ConfigMgr.GetRealID(typedId));
        ShortenPaidDrinks();
        PayCoins(drink.illustrateReward, type == MilkType.MainGame ? RedDotPath.CityDrinks : RedDotPath.FestivalDrinks);
        return true;
    }

    /// <summary>Whether the player has the dancer.</summary>
    public static bool IsUnlockRole(int dancer) => ItemhControl.I.GetBuyedPellet().Contains(dancer);

    public bool IsClaimRoleRewardById(int dancer) => Data.receiveRewardRoleIdList.Contains(dancer);

    /// <summary>
    /// Pays the coins for a dancer. Returns false if the player does not have the dancer or already has the coins.
    /// </summary>
    public bool ClaimRoleRewardById(int dancer)
    {
        if (!IsUnlockRole(dancer) || IsClaimRoleRewardById(dancer) || !Tables.dicBrands.TryGetValue(dancer, out var row))
            return false;
        Data.receiveRewardRoleIdList.Add(dancer);
        PayCoins(row.illustrateReward, RedDotPath.DaceRoleBtn);
        return true;
    }

    /// <summary>Whether the game shows the stage on which the dancer performs.</summary>
    public static bool IsCanShowStage(int dancer) =>
        Tables.dicBrands.GetValueOrDefault(dancer) is { } row && Settings.danceRoleStageSort.Contains(row.stageType);

    /// <summary>Whether the player has a dancer whose coins they have not received yet.</summary>
    public bool CheckHaveRoleWaitClaim() =>
        ItemhControl.I.GetBuyedPellet().Exists(static dancer => IsCanShowStage(dancer) && !I.IsClaimRoleRewardById(dancer));

    /// <summary>Whether the player has reached a city or a stop of a fair. The shop there may still be closed.</summary>
    public static bool IsUnlockCityById(int typedId)
    {
        var id = ConfigMgr.GetRealID(typedId);
        if (ConfigMgr.GetTypeByID(typedId) == MilkType.MainGame)
            return Tables.dicCity.GetValueOrDefault(id)?.cityLevel <= Player.ChaLevel;
        return Tables.dicCityEventLevel.GetValueOrDefault(id) is { } stop
            && CityEventControl.I.FairOf(stop.eventID) is { IsOpen: true } fair
            && fair.Stop >= stop.level;
    }

    /// <summary>Whether the player has read the postcard of a place.</summary>
    public bool IsVisitedCityById(int typedId)
    {
        var (visits, place) = VisitsOf(typedId);
        return visits.Contains(place);
    }

    /// <summary>Whether the player has reached a place but not read its postcard yet.</summary>
    public bool IsNewPlace(int typedId) => IsUnlockCityById(typedId) && !IsVisitedCityById(typedId);

    /// <summary>Marks the postcard of a place as read.</summary>
    public void VisitedCityById(int typedId)
    {
        var (visits, place) = VisitsOf(typedId);
        if (visits.Contains(place))
            return;
        visits.Add(place);
        manager.Save();
    }

    /// <summary>Whether the saved data contains this guest of an event; see <see cref="SaveEventEntries"/>.</summary>
    public bool HasSavedGuest(int guest) => Data.metCharacterIdList.Contains(guest);

    /// <summary>
    /// Saves which drinks and guests of events the player knows, so that they stay in the album. Call this before an event
    /// deletes its data to start again.
    /// </summary>
    public void SaveEventEntries()
    {
        var isNew = false;
        foreach (var (type, mode) in Tables.Modes)
            if (type != MilkType.MainGame)
                foreach (var id in mode.Drinks)
                    isNew |= mode.IsDrinkUnlocked(id) && AddIfMissing(Data.metMilkTeaIdList, ConfigMgr.GetIDWithType(type, id));
        foreach (var guest in Tables.dicCharacterImg.Values)
            isNew |= guest.unlockLevel != 0 && LevelControl.I.CheckCharacterIsUnlock(guest.id) && AddIfMissing(Data.metCharacterIdList, guest.id);
        if (isNew)
            manager.Save();
    }

    /// <summary>Number of the city in which guests order a drink; 0 if there is none.</summary>
    static int CityOf(int drink)
    {
        foreach (var (city, drinks) in Tables.cityMilkDic)
            if (drinks.Contains(drink))
                return Tables.GetCityConfigById(city)?.cityLevel ?? 0;
        return 0;
    }

    bool HasNewCityDrink()
    {
        foreach (var menu in Tables.cityMilkDic.Values)
            foreach (var drink in menu)
                if (IsNewDrink(drink, MilkType.MainGame))
                    return true;
        return false;
    }

    bool HasNewFestivalDrink()
    {
        foreach (var (type, mode) in Tables.Modes)
            if (type != MilkType.MainGame)
                foreach (var drink in mode.Drinks)
                    if (IsNewDrink(drink, type))
                        return true;
        return false;
    }

    /// <summary>Whether the player knows a drink, but has not received the coins for it yet.</summary>
    bool IsNewDrink(int id, MilkType type)
    {
        var typedId = ConfigMgr.GetIDWithType(type, id);
        return IsUnlockMilkTeaById(typedId) && !IsClaimMilkTeaRewardById(typedId);
    }

    bool HasNewCity()
    {
        foreach (var city in Tables.bgDic_MainLevel)
            if (IsNewPlace(ConfigMgr.GetIDWithType(MilkType.MainGame, city)))
                return true;
        return false;
    }

    bool HasNewFairStop()
    {
        if (!HasFairs)
            return false;
        foreach (var stop in Tables.dicCityEventLevel.Keys)
            if (IsNewPlace(ConfigMgr.GetIDWithType(MilkType.CityEvent, stop)))
                return true;
        return false;
    }

    /// <summary>The saved list of drinks for which the player has received the coins.</summary>
    List<int> PaidDrinksOf(MilkType type) => type switch
    {
        MilkType.MainGame => Data.receiveRewardMilkTeaIdList,
        MilkType.CityEvent => Data.receiveRewardMilkTeaIdList_CityE,
        MilkType.MidAutumn => Data.receiveRewardMilkTeaIdList_MidA,
        MilkType.StackHigh => Data.receiveRewardMilkTeaIdList_Stack,
        MilkType.Christmas => Data.receiveRewardMilkTeaIdList_ChriA,
    };

    /// <summary>The saved list of read postcards to which a place belongs, and the number of the place in this list.</summary>
    (List<int> Visits, int Place) VisitsOf(int typedId)
    {
        var id = ConfigMgr.GetRealID(typedId);
        return ConfigMgr.GetTypeByID(typedId) == MilkType.MainGame
            ? (Data.visitedCityLevelList, Tables.dicCity.GetValueOrDefault(id)?.cityLevel ?? 0)
            : (Data.visitedCityELevelList, id);
    }

    /// <summary>
    /// Replaces the drinks of complete cities in the saved list by <see cref="IllustrateData.receiveRewardLevelIndex"/>, which
    /// covers all of them.
    /// </summary>
    void ShortenPaidDrinks()
    {
        while (Data.receiveRewardLevelIndex < Player.ChaLevel
            && Tables.cityDic.TryGetValue(Data.receiveRewardLevelIndex + 1, out var city)
            && Tables.cityMilkDic.TryGetValue(city, out var drinks)
            && drinks.TrueForAll(Data.receiveRewardMilkTeaIdList.Contains))
        {
            Data.receiveRewardMilkTeaIdList.RemoveAll(drinks.Contains);
            Data.receiveRewardLevelIndex++;
        }
    }

    void PayCoins(long coins, string dot)
    {
        manager.Save();
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, coins);
        App.Make<IRedDotSystem>().RefreshNodeTriggerCondition(dot);
    }

    void OnOpened(object[] args)
    {
        if (args[0] is StartUI)
            SaveEventEntries();
    }

    static bool AddIfMissing(List<int> list, int id)
    {
        if (list.Contains(id))
            return false;
        list.Add(id);
        return true;
    }
}
