namespace Zoqa.Config;

/// <summary>A city. The last row only marks the end of the journey.</summary>
public sealed class CityConfig : BaseConfig
{
    public int id;
    public string name = "";
    public int areaNumber;
    public string imageName = "";
    public string altName = "";
    public int[] milkTeaId = [];
    public string cityDescript = "";
    public string cityBg = "";
    public int cityLevel;

    /// <summary>The first grade after the city.</summary>
    public int characterLevel;
    public string replayShowName = "";

    // Unused, but part of the agreed format of the tables.
    public string[] characterWei = [];
    public int[] replayShowCharacter = [];

    /// <summary>Name of the round picture of the city.</summary>
    public string BadgeName => imageName.Replace("mark", "badge");

    /// <summary>Name of the background without the landmark, for screens that show the landmark separately.</summary>
    public string BareBg => cityBg + "-bare";

    public override object UniqueID => id;
}

/// <summary>The colours of the shop in a city or at a fair, and its music.</summary>
public sealed class CityLookConfig : BaseConfig
{
    /// <summary>Added to the number of a fair to get its id in this table.</summary>
    public const int Fairs = 100;

    /// <summary>Number of the city, or <see cref="Fairs"/> plus the number of the fair.</summary>
    public int id;
    public string awning = "";
    public string table = "";

    /// <summary>Outline colour of the prices on locked slots, behind which the counter is visible.</summary>
    public string priceRim = "";

    /// <summary>Numbers of the pieces of music, which take turns.</summary>
    public int[] tunes = [];

    public override object UniqueID => id;
}

/// <summary>An area of the map.</summary>
public sealed class AreaConfig : BaseConfig
{
    public int id;
    public string areaName = "";
    public int rankIndex;

    // Unused, but part of the agreed format of the tables.
    public int[] weightRag = [];

    public override object UniqueID => id;
}
