namespace Zoqa.Config;

/// <summary>A city. It ends at the grade <c>characterLevel</c>; the last row only marks the end of the road.</summary>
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
    public int characterLevel;
    public string replayShowName = "";

    // Nobody reads these any more, but stored tables have them.
    public string[] characterWei = [];
    public int[] replayShowCharacter = [];

    /// <summary>The round picture of the city, beside its mark on the map.</summary>
    public string BadgeName => imageName.Replace("mark", "badge");

    /// <summary>The view without its landmark, for where that stands large in front.</summary>
    public string BareBg => cityBg + "-bare";

    public override object UniqueID => id;
}

/// <summary>The colours of the shop in a city, and its music, or those at a fair.</summary>
public sealed class CityLookConfig : BaseConfig
{
    /// <summary>From here on they are numbered like the fairs.</summary>
    public const int Fairs = 100;

    /// <summary>The level of the city.</summary>
    public int id;
    public string awning = "";
    public string table = "";

    /// <summary>Of the prices on locked places, which lie on the table.</summary>
    public string priceRim = "";

    /// <summary>They take turns. The first is the city's own.</summary>
    public int[] tunes = [];

    public override object UniqueID => id;
}

/// <summary>An area of the map.</summary>
public sealed class AreaConfig : BaseConfig
{
    public int id;
    public string areaName = "";
    public int rankIndex;

    // Nobody reads these any more, but stored tables have them.
    public int[] weightRag = [];

    public override object UniqueID => id;
}
