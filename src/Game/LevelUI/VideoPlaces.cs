namespace Zoqa.LevelUI;

/// <summary>Where a level offers something for a video, by the number of the place in the table of videos. Each kind of level has its own.</summary>
public static class VideoPlaces
{
    static readonly int[] magnet = [1003, 1027, 1036, 1055, 1019], arrange = [1004, 1028, 1037, 1056, 1020],
        refreshOrder = [1013, 1033, 1042, 1061], revive = [1008, 1032, 1041, 1060, 1023],
        clear = [1007, 1031, 1040, 1059, 1022], cards = [1001, 1026, 1035, 1054, 1018, 1046];

    /// <summary>Offers that come by themselves are the same in all levels.</summary>
    public const int OfferedMagnet = 1024, OfferedArrange = 1025;

    public const int Coins = 1101, GradeCoins = 1102;

    public static int Magnet => Here(magnet);

    public static int Arrange => Here(arrange);

    public static int RefreshOrder => Here(refreshOrder);

    public static int Revive => Here(revive);

    public static int Clear => Here(clear);

    public static int Cards => Here(cards);

    static int Here(int[] places) => places.ElementAtOrDefault((int)LevelModelChangeCtrl.I.Current.Mode);
}
