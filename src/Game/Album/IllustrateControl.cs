using Zoqa.Container;

namespace Zoqa.Album;

/// <summary>
/// The album of all drinks, guests, dancers and places, where whatever is new pays coins once. Drinks and places are numbered
/// with their modes.
/// </summary>
/// <remarks>
/// Nothing has to be entered: a mode tells by its <see cref="IContentMode"/> which of its drinks and places the player knows,
/// <see cref="GuestBook"/> which guests, and the stock which dancers.
/// </remarks>
[ControlOrder(4)]
public sealed class IllustrateControl : ControlBase<IllustrateControl>
{
    IllustrateManager manager = new();

    /// <summary>The last level of Christmas that the player has reached, also in earlier years.</summary>
    public int ChristmasLevelIndex { get => Data.ChristmasLevelIndex; set => manager.Save(ref Data.ChristmasLevelIndex, value); }

    public bool HaveEnterChristmasLevel
    {
        get => Data.haveEnterChristmasLevel == 1;
        set => manager.Save(ref Data.haveEnterChristmasLevel, value ? 1 : 0);
    }

    /// <summary>There is a page for dancers while there is a party to dance at.</summary>
    public static bool HasDancers => WeekLimitChallControl.I.controlData.isOpen;

    /// <summary>The same for the postcards of fairs.</summary>
    static bool HasFairs => Tables.HasMode(MilkType.CityEvent);

    static ConfigMgr Tables => ConfigMgr.Instance;

    static CharacterInfoControl Player => CharacterInfoControl.I;

    static StartUICtrl Home => StartUICtrl.I;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    IllustrateData Data => manager.data;

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        MsgDispatcher.AddEventListener(GlobalEventType.OpenUI, OnOpened);
        RedDotSystem.I.RegisterTrigger(RedDotPath.CityDrinks, HasNewCityDrink);
        RedDotSystem.I.RegisterTrigger(RedDotPath.FestivalDrinks, HasNewFestivalDrink);
        RedDotSystem.I.RegisterTrigger(RedDotPath.DaceRoleBtn, () => HasDancers && CheckHaveRoleWaitClaim());
        Home.AddStartUIDoor<NewMilkTeaIllustrateUI>(StartUIPopType.MilkTeaIllustrateUI);
        Home.AddStartUIDoor(StartUIPopType.CitysIllustrateUI, static _ => HasFairs ? Screens.Show<NewCitysIllustrateUI>() : Screens.Show<CitysIllustrateUI>());
        Home.AddFuncEntry(new(DynamicBtn.IllustratedItem, static () => Home.Open(StartUIPopType.MilkTeaIllustrateUI)));
        Home.AddFuncEntry(new(DynamicBtn.CityIllustrateItem, static () => Home.Open(StartUIPopType.CitysIllustrateUI)) { HasNews = HasNewPlace });
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OpenUI, OnOpened);
        base.OnDispose();
    }

    /// <summary>The view of that level of Christmas stays with the player.</summary>
    public bool ChristmasBgIsUnlock(int level) => HaveEnterChristmasLevel && ChristmasLevelIndex >= level;

    public bool IsUnlockMilkTeaById(int typedId) =>
        Tables.Modes.GetValueOrDefault(ConfigMgr.GetTypeByID(typedId))?.IsMilkUnlocked(ConfigMgr.GetRealID(typedId)) == true || HasServed(typedId);

    /// <summary>The drink was on the menu before; its event may have begun anew since.</summary>
    public bool HasServed(int typedId) => Data.metMilkTeaIdList.Contains(typedId);

    /// <summary>The coins for a drink were taken.</summary>
    public bool IsClaimMilkTeaRewardById(int typedId)
    {
        var (family, id) = (ConfigMgr.GetTypeByID(typedId), ConfigMgr.GetRealID(typedId));
        return (family == MilkType.MainGame && CityOf(id) is > 0 and var city && city <= Data.receiveRewardLevelIndex) || TakenOf(family).Contains(id);
    }

    /// <summary>Pays the coins for a drink, once.</summary>
    public bool ClaimMilkTeaRewardById(int typedId)
    {
        if (!IsUnlockMilkTeaById(typedId) || IsClaimMilkTeaRewardById(typedId) || Tables.GetTypeMilkConfigWithTypeID(typedId) is not { } drink)
            return false;
        TakenOf(ConfigMgr.GetTypeByID(typedId)).Add(ConfigMgr.GetRealID(typedId));
        CloseCities();
        Pay(drink.illustrateReward, ConfigMgr.GetTypeByID(typedId) == MilkType.MainGame ? RedDotPath.CityDrinks : RedDotPath.FestivalDrinks);
        return true;
    }

    /// <summary>The dancer belongs to the player.</summary>
    public static bool IsUnlockRole(int dancer) => ItemhControl.I.GetBuyedPellet().Contains(dancer);

    public bool IsClaimRoleRewardById(int dancer) => Data.receiveRewardRoleIdList.Contains(dancer);

    /// <summary>Pays the coins for a dancer, once.</summary>
    public bool ClaimRoleRewardById(int dancer)
    {
        if (!IsUnlockRole(dancer) || IsClaimRoleRewardById(dancer) || !Tables.dicBrands.TryGetValue(dancer, out var row))
            return false;
        Data.receiveRewardRoleIdList.Add(dancer);
        Pay(row.illustrateReward, RedDotPath.DaceRoleBtn);
        return true;
    }

    /// <summary>The dancer's world is one of those that the stage shows.</summary>
    public static bool IsCanShowStage(int dancer) =>
        Tables.dicBrands.GetValueOrDefault(dancer) is { } row && Tables.settingConfig.danceRoleStageSort.Contains(row.stageType);

    public bool CheckHaveRoleWaitClaim() => ItemhControl.I.GetBuyedPellet().Exists(static dancer => IsCanShowStage(dancer) && !I.IsClaimRoleRewardById(dancer));

    /// <summary>The player has come to this city, or to this place of a fair. His shop there may still be closed.</summary>
    public static bool IsUnlockCityById(int typedId) => ConfigMgr.GetRealID(typedId) is var id && ConfigMgr.GetTypeByID(typedId) == MilkType.MainGame
        ? Tables.dicCity.GetValueOrDefault(id)?.cityLevel <= Player.ChaLevel
        : Tables.dicCityEventLevel.GetValueOrDefault(id) is { } stop && CityEventControl.I.FairOf(stop.eventID) is { IsOpen: true } fair && fair.Stop >= stop.level;

    /// <summary>The player has read the postcard from there.</summary>
    public bool IsVisitedCityById(int typedId) => VisitsOf(typedId) is var (visits, place) && visits.Contains(place);

    /// <summary>The player did not read the postcard from there yet.</summary>
    public bool IsNewPlace(int typedId) => IsUnlockCityById(typedId) && !IsVisitedCityById(typedId);

    public void VisitedCityById(int typedId)
    {
        var (visits, place) = VisitsOf(typedId);
        if (visits.Contains(place))
            return;
        visits.Add(place);
        manager.Save();
    }

    /// <summary>The guest was there before; he may have come with an event that has begun anew since.</summary>
    public bool HasMet(int guest) => Data.metCharacterIdList.Contains(guest);

    /// <summary>Whatever events have shown the player stays in the album. One that begins anew asks for it before it forgets him.</summary>
    public void Remember()
    {
        var isNew = false;
        foreach (var (family, mode) in Tables.Modes)
            if (family != MilkType.MainGame)
                foreach (var id in Tables.MilksOf(family))
                    isNew |= mode.IsMilkUnlocked(id) && Note(Data.metMilkTeaIdList, ConfigMgr.GetIDWithType(family, id));
        foreach (var guest in Tables.dicCharacterImg.Values)
            isNew |= guest.unlockLevel != 0 && LevelControl.I.CheckCharacterIsUnlock(guest.id) && Note(Data.metCharacterIdList, guest.id);
        if (isNew)
            manager.Save();
    }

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
        foreach (var mode in Tables.Modes.Keys)
            if (mode != MilkType.MainGame)
                foreach (var drink in Tables.MilksOf(mode))
                    if (IsNewDrink(drink, mode))
                        return true;
        return false;
    }

    bool IsNewDrink(int id, MilkType mode) => ConfigMgr.GetIDWithType(mode, id) is var drink && IsUnlockMilkTeaById(drink) && !IsClaimMilkTeaRewardById(drink);

    bool HasNewPlace()
    {
        foreach (var city in Tables.bgDic_MainLevel)
            if (IsNewPlace(ConfigMgr.GetIDWithType(MilkType.MainGame, city)))
                return true;
        if (!HasFairs)
            return false;
        foreach (var place in Tables.dicCityEventLevel.Keys)
            if (IsNewPlace(ConfigMgr.GetIDWithType(MilkType.CityEvent, place)))
                return true;
        return false;
    }

    List<int> TakenOf(MilkType family) => family switch
    {
        MilkType.MainGame => Data.receiveRewardMilkTeaIdList,
        MilkType.CityEvent => Data.receiveRewardMilkTeaIdList_CityE,
        MilkType.MidAutumn => Data.receiveRewardMilkTeaIdList_MidA,
        MilkType.StackHigh => Data.receiveRewardMilkTeaIdList_Stack,
        _ => Data.receiveRewardMilkTeaIdList_ChriA,
    };

    (List<int> Visits, int Place) VisitsOf(int typedId) => ConfigMgr.GetRealID(typedId) is var id && ConfigMgr.GetTypeByID(typedId) == MilkType.MainGame
        ? (Data.visitedCityLevelList, Tables.dicCity.GetValueOrDefault(id)?.cityLevel ?? 0)
        : (Data.visitedCityELevelList, id);

    /// <summary>Cities from which everything was taken need no list of their drinks.</summary>
    void CloseCities()
    {
        while (Data.receiveRewardLevelIndex < Player.ChaLevel && Tables.cityDic.TryGetValue(Data.receiveRewardLevelIndex + 1, out var city)
            && Tables.cityMilkDic.TryGetValue(city, out var drinks) && drinks.TrueForAll(Data.receiveRewardMilkTeaIdList.Contains))
        {
            Data.receiveRewardMilkTeaIdList.RemoveAll(drinks.Contains);
            Data.receiveRewardLevelIndex++;
        }
    }

    void Pay(long coins, string dot)
    {
        manager.Save();
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, coins);
        App.Make<IRedDotSystem>().RefreshNodeTriggerCondition(dot);
    }

    /// <summary>The player comes home.</summary>
    void OnOpened(object[] args)
    {
        if (args[0] is StartUI)
            Remember();
    }

    static bool Note(List<int> list, int id)
    {
        if (list.Contains(id))
            return false;
        list.Add(id);
        return true;
    }
}
