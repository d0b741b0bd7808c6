namespace Zoqa.Level;

/// <summary>What all levels of a kind show and are called.</summary>
/// <param name="ReportName">In reports.</param>
public sealed record LevelKind(string ReportName)
{
    /// <summary>The event that it belongs to.</summary>
    public ActivityType Activity { get; init; }

    /// <summary>What reports call an opened slot.</summary>
    public string SlotReport { get; init; } = "";

    /// <summary>The screen around the board; null for the usual one.</summary>
    public Type? Display { get; init; }

    /// <summary>Where the rows of boxes stand, from the middle of the scene upwards; null for below the counter.</summary>
    public float[]? Rows { get; init; }

    /// <summary>The front and the trays that every shop has there, by their rows in the table of looks; 0 for those of the player.</summary>
    public int Front { get; init; }

    /// <inheritdoc cref="Front"/>
    public int Trays { get; init; }

    /// <summary>What a slot with a positive number in the tables waits for.</summary>
    public BoxUnlockState SlotOpensBy { get; init; } = BoxUnlockState.MidAutumnGradeUnlock;

    /// <summary>Presents a completed grade of an event: a <see cref="GradeRewardUI"/> that is opened with the <see cref="EventGrade"/>.</summary>
    public Type? RewardPopUp { get; init; }

    public VideoPlaces Videos { get; init; } = new(1001, 1003, 1004, 1007, 1008, 1013);

    /// <summary>Null leaves the music as it is.</summary>
    public int? Music { get; init; }

    /// <summary>The item that its rewards are paid in.</summary>
    public int Currency { get; init; } = ItemHConst.ItemId_Gold;

    /// <summary>Asks whether the magnet is to help.</summary>
    public string MagnetText { get; init; } = "clearRemindUI_texMag";

    /// <summary>Says what makes room on a full board.</summary>
    public string NoRoomText { get; init; } = "Tip_NoBox";

    /// <summary>The journey from city to city: it is eased for who struggles, and hints at moves.</summary>
    public bool IsGuided { get; init; }
}

/// <summary>Where a level offers something for a video, by the number of the place in the table of videos.</summary>
public sealed record VideoPlaces(int Cards, int Magnet, int Arrange, int Clear, int Revive, int RefreshOrder)
{
    /// <summary>Offers that come by themselves are the same in all levels.</summary>
    public const int OfferedMagnet = 1024, OfferedArrange = 1025;

    public const int Coins = 1101, GradeCoins = 1102, Restart = 1103;

    public const int CoinRevive = 1112, CoinTray = 1113;
}

/// <summary>How the next order comes about.</summary>
/// <param name="Few">Chance in percent of one of any ingredients by the number of such orders, with one or two customers.</param>
/// <param name="Many">The same with more customers.</param>
/// <param name="Sizes">Weights of one, two, three ... ingredients of such an order.</param>
/// <param name="Fresh">Weight of a drink that nobody waits for.</param>
/// <param name="Served">Weight of one that somebody waits for.</param>
public readonly record struct OrderOdds(int[] Few, int[] Many, int[] Sizes, int Fresh = 1, int Served = 0);

/// <summary>Customers of whom one may come, and the weight of the group.</summary>
public readonly record struct GuestGroup(IEnumerable<int> Ids, int Weight);

/// <summary>What the display shows of the grade.</summary>
public readonly record struct GradeBar(int Grade, float Fill, string Reward = "", string RewardAtlas = "", float RewardScale = 1);
