namespace Zoqa.Profile;

/// <summary>A part of the player's card for which the player can choose between several options, such as the portrait.</summary>
/// <param name="All">Returns the ids of all options, in display order.</param>
/// <param name="HowToGet">Returns how to get an option. For frames and titles that the player has, returns a description.</param>
public sealed record CardChoice(
    Func<IEnumerable<int>> All,
    Func<int, bool> IsOwned,
    Func<int> Chosen,
    Action<int> Choose,
    Func<int, string> NameOf,
    Func<int, string> HowToGet)
{
    public static readonly CardChoice Portrait = OfGuests(static () => Card.AvatarId, static id => Card.SetAvatarId(id));

    public static readonly CardChoice Guest = OfGuests(static () => Card.CharacterId, static id => Card.SetCharacterId(id));

    public static readonly CardChoice Frame =
        OfGoods(ItemhType.SkinHeadFrame, static () => Card.AvatarFrameId, static id => Card.SetAvatarFrameId(id));

    public static readonly CardChoice Title =
        OfGoods(ItemhType.SkinTitle, static () => Card.TitleNameId, static id => Card.SetTitleNameId(id)) with { CanBeNone = true };

    public static readonly CardChoice Place = new(
        AllPlaces,
        static id => Tables.IsUnlockTypeCityConfigByTypeID(id),
        static () => Card.CityBgId,
        static id => Card.SetCityBgId(id),
        static id => Lang.Text(Tables.ToTypeCityConfigByTypeID(id)?.name ?? ""),
        static id => Tables.ModeOf(id)?.HowToReach(ConfigMgr.GetRealID(id)) ?? "");

    /// <summary>Whether the player can leave this part empty.</summary>
    public bool CanBeNone { get; private init; }

    static PersonalInfoControl Card => PersonalInfoControl.I;

    static ItemhControl Items => ItemhControl.I;

    static CardChoice OfGuests(Func<int> chosen, Action<int> choose) => new(
        static () => GuestBook.All().Select(static guest => guest.id),
        GuestBook.IsKnown, chosen, choose, GuestBook.NameOf, GuestBook.WhereToMeet);

    static CardChoice OfGoods(ItemhType kind, Func<int> chosen, Action<int> choose) =>
        new(() => AllGoods(kind), IsInStock, chosen, choose, static id => Items.GetItemLangName(id), HowToEarn);

    static bool IsInStock(int id) => Items.GetItemCount(id) > 0;

    /// <summary>The ids of all items of a type. Those that the player has come first.</summary>
    static IEnumerable<int> AllGoods(ItemhType kind) => Tables.dicGameItem.Values
        .Where(row => Items.GetItemType(row.id) == kind)
        .OrderBy(static row => !IsInStock(row.id))
        .ThenBy(static row => row.useParam1.ToInt())
        .Select(static row => row.id);

    static IEnumerable<int> AllPlaces()
    {
        Tables.UpdateAllTypeCityBgConfig();
        return Tables.allTypecityConfigs.Select(static place => place.id);
    }

    /// <summary>Returns how to get a frame or title, or its description if the player already has it.</summary>
    static string HowToEarn(int good)
    {
        if (IsInStock(good))
            return Items.GetItemLangDetail(good);
        if (Tables.dicGameItem.GetValueOrDefault(good)?.useParam2 is { Length: > 0 } hint)
            return Lang.Text(hint);
        if (Tables.dicAchieveTask.Values.FirstOrDefault(task => Contains(task.taskRewards, good)) is { } level
            && Tables.dicAchieveTaskType.GetValueOrDefault(level.Type) is { } badge)
            return Lang.Text(badge.TaskDescri.key, level.TaskTarget.ToBigNumExtension());
        if (Tables.dicStackLevel.Values.FirstOrDefault(tower => Contains(tower.stageReward_H, good)) is { } tower)
            return Lang.Text("PersonalInfo_Get07", tower.StackTarget);
        if (Tables.dicAchieveReward.Values.FirstOrDefault(stage => Contains(stage.Rewards, good)) is { } stage)
            return Lang.Text("PersonalInfo_Get02", stage.TargetPoint);
        return "";
    }

    static bool Contains(string[] rewards, int good) => rewards.Any(reward => reward.Split('_')[0].ToInt() == good);
}
