namespace Zoqa.Level;

/// <summary>Settings shared by all levels of one kind.</summary>
/// <param name="ReportName">The name of the kind in reports.</param>
public sealed record LevelKind(string ReportName)
{
    /// <summary>The event to which the levels belong.</summary>
    public ActivityType Activity { get; init; }

    /// <summary>The name for an opened slot in reports.</summary>
    public string SlotReport { get; init; } = "";

    /// <summary>The screen around the board; null for the usual one.</summary>
    public Type? Display { get; init; }

    /// <summary>
    /// Height of each row of slots above the centre of the scene, in world units; null for the usual positions.
    /// </summary>
    public float[]? Rows { get; init; }

    /// <summary>
    /// The style of the shop front in these levels, as a number in <see cref="PersonalizeConfig"/>; 0 for the player's own style.
    /// </summary>
    public int Front { get; init; }

    /// <summary>
    /// The style of the trays in these levels, as a number in <see cref="PersonalizeConfig"/>; 0 for the player's own style.
    /// </summary>
    public int Trays { get; init; }

    /// <summary>
    /// What a positive number in the table of slots means: the price, or another condition that opens the slot.
    /// </summary>
    public BoxUnlockState SlotOpensBy { get; init; } = BoxUnlockState.MidAutumnGradeUnlock;

    /// <summary>
    /// The pop-up for a completed grade of an event. It must be a <see cref="GradeRewardUI"/>, and gets the
    /// <see cref="EventGrade"/> as its argument.
    /// </summary>
    public Type? RewardPopUp { get; init; }

    public VideoPlaces Videos { get; init; } = new(1001, 1003, 1004, 1007, 1008, 1013);

    /// <summary>The music; null if the current music continues.</summary>
    public int? Music { get; init; }

    /// <summary>The item in which rewards are paid.</summary>
    public int Currency { get; init; } = ItemHConst.ItemId_Gold;

    /// <summary>The key of the text that asks whether to use the magnet.</summary>
    public string MagnetText { get; init; } = "clearRemindUI_texMag";

    /// <summary>The key of the text that tells how to make room on a full board.</summary>
    public string NoRoomText { get; init; } = "Tip_NoBox";

    /// <summary>The key of the text that tells why the bin refuses cards that are still needed.</summary>
    public string NeededText { get; init; } = "Tip_TrashNeeded";

    /// <summary>Whether the levels give hints and get easier for players who struggle. Only true for the main level.</summary>
    public bool IsGuided { get; init; }
}

/// <summary>The short breaks that a level offers, by their numbers in the table of videos.</summary>
public sealed record VideoPlaces(int Cards, int Magnet, int Arrange, int Clear, int Revive, int RefreshOrder)
{
    /// <summary>The short breaks for a prop on a stuck board, which are the same in all levels.</summary>
    public const int OfferedMagnet = 1024, OfferedArrange = 1025;

    /// <summary>The short breaks that bring missing coins, multiply the coins for a grade, and pay for another attempt.</summary>
    public const int Coins = 1101, GradeCoins = 1102, Restart = 1103;

    /// <summary>The short breaks at the counting table, which revive a lost game and open a tray.</summary>
    public const int CoinRevive = 1112, CoinTray = 1113;
}

/// <summary>The probabilities from which the next order is drawn.</summary>
/// <param name="Few">
/// The chances, in percent, of an order for any ingredients while one or two seats are open. The first value applies if there is
/// no such order yet, the second if there is one, and so on.
/// </param>
/// <param name="Many">The same while more seats are open.</param>
/// <param name="Sizes">The weights for one, two, three ... ingredients in such an order.</param>
/// <param name="Fresh">The weight of drinks that no guest waits for.</param>
/// <param name="Served">The weight of drinks that a guest already waits for.</param>
public readonly record struct OrderOdds(int[] Few, int[] Many, int[] Sizes, int Fresh = 1, int Served = 0);

/// <summary>A group of possible guests, and its weight when the next guest is drawn.</summary>
public readonly record struct GuestGroup(IEnumerable<int> Ids, int Weight);

/// <summary>The guests who can visit the player's own shop. A guest can be in several groups.</summary>
/// <param name="LaterCities">The guests of the cities between the first and the current one.</param>
/// <param name="New">The guests who are new in the current city.</param>
/// <param name="Acquired">The guests whom the player has bought, won, or met in events.</param>
public sealed record ShopGuests(
    IEnumerable<int> FirstCity, IEnumerable<int> LaterCities, IEnumerable<int> New, IEnumerable<int> Acquired, IEnumerable<int> Favourites)
{
    public IEnumerable<int> OfCities => FirstCity.Concat(LaterCities).Concat(New);

    /// <summary>All groups except the favourites, because these can include guests from festivals.</summary>
    public IEnumerable<int> Unlocked => OfCities.Concat(Acquired);
}

/// <summary>The grade, the experience bar and the next reward, as the screen shows them.</summary>
public readonly record struct GradeBar(int Grade, float Fill, string Reward = "", string RewardAtlas = "");
