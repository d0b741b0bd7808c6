namespace Zoqa.Profile;

/// <summary>Knows which guests the player has met, and where to meet the others.</summary>
public static class GuestBook
{
    public static bool IsKnown(int guest) =>
        LevelControl.I.CheckCharacterIsUnlock(guest) || IllustrateControl.I.HasSavedGuest(guest) || IsOfReachedCity(guest);

    /// <summary>
    /// All guests. Those that the player knows come first. Unknown guests from the rooftop or the fairs are left out if these
    /// features are switched off.
    /// </summary>
    public static List<CharacterImgConfig> All()
    {
        var hasRoof = Tables.HasMode(MilkType.StackHigh);
        var hasFairs = Tables.HasMode(MilkType.CityEvent);
        return Tables.GetAllCharacterConfig(IsKnown, guest => !IsKnown(guest) && !CanCome(guest));

        bool CanCome(int guest) => (hasRoof || TowerOf(guest) == null) && (hasFairs || !IsOnlyFromFairs(InvitationOf(guest)));
    }

    public static string NameOf(int guest) => Lang.Text(Tables.dicCharacterImg.GetValueOrDefault(guest)?.name ?? "");

    public static string WhereToMeet(int guest)
    {
        if (Tables.dicCharacterImg.GetValueOrDefault(guest) is { unlockLevel: >= 1 and var level })
            return Lang.Text("PersonalInfo_Get10", Lang.Text(Tables.GetCityConfigById(Tables.cityDic.GetValueOrDefault(level))?.name ?? ""));
        if (TowerOf(guest) is { } height)
            return Lang.Text("PersonalInfo_Get07", height);
        var festival = Tables.Modes.Values.Select(mode => mode.WhereToMeet(guest)).FirstOrDefault(static hint => hint != null);
        return festival ?? WhereToGet(InvitationOf(guest));
    }

    /// <summary>Whether the guest belongs to a city that the player has reached. The shop there may still be closed.</summary>
    static bool IsOfReachedCity(int guest) =>
        Tables.dicCharacterImg.GetValueOrDefault(guest) is { unlockLevel: >= 1 and var city } && city <= CharacterInfoControl.I.ChaLevel;

    /// <summary>Height of the tower on the rooftop that brings this guest; null for other guests.</summary>
    static string? TowerOf(int guest) =>
        Settings.StackCharacterInfos.Select(static info => info.Split('_')).FirstOrDefault(info => info[0].ToInt() == guest)?[1];

    /// <summary>The id of the item that invites the guest; 0 if there is none.</summary>
    static int InvitationOf(int guest) => Tables.dicGameItem.Keys.FirstOrDefault(item =>
        ItemhControl.I.GetItemType(item) == ItemhType.Role && ItemhControl.I.GetContentId(item) == guest);

    /// <summary>Whether an invitation is only available if the game has fairs, as a reward or for sale.</summary>
    static bool IsOnlyFromFairs(int invitation) =>
        StopWith(invitation) != null
        || Tables.dicQuest.Values.Any(quest => quest.QuestRewardID == invitation)
        || Tables.dicGameProduct.Values.Any(good => good.itemId == invitation && good.param == CityEventControl.ShopGate);

    /// <summary>The stop of a fair whose reward is this invitation; null if there is none.</summary>
    static CityEventLevelConfig? StopWith(int invitation) =>
        Tables.dicCityEventLevel.Values.FirstOrDefault(stop => stop.passReward.Split('_')[0].ToInt() == invitation);

    static string WhereToGet(int invitation)
    {
        if (StopWith(invitation) is { } stop && Tables.dicCityEvent.GetValueOrDefault(stop.eventID.ToString()) is { } fair)
            return Lang.Text("PersonalInfo_Get05", Lang.Text(fair.ActivityName), Lang.Text(stop.nameKey));
        if (Tables.dicCityEvent.Values.FirstOrDefault(HasQuestFor) is { } fairWithQuest)
            return Lang.Text("PersonalInfo_Get06", Lang.Text(fairWithQuest.ActivityName));
        return Lang.Text(Tables.dicTravelFund.Values.Any(gift => gift.itemid == invitation) ? "PersonalInfo_Get14" : "PersonalInfo_Get09");

        bool HasQuestFor(CityEventConfig fair) =>
            Tables.GetAllQuestListByCityEventID(fair.EventID).Exists(quest => quest.QuestRewardID == invitation);
    }
}
