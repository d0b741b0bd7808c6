namespace Zoqa.Config;

/// <summary>A rank on the player's card. The titles that players can choose are items.</summary>
public sealed class TitleConfigConfig : BaseConfig
{
    public int id;
    public string name = "";

    /// <summary>Grade from which the player has the rank.</summary>
    public int needNum;
    public int sequence;

    public override object UniqueID => id;
}

/// <summary>A shop front, trays or a piece of music that the player can choose for the shop or the map.</summary>
public sealed class PersonalizeConfig : BaseConfig
{
    public int id;
    public int personalizeType;
    public int rankIndex;
    public int isDefault;
    public int unlockType;
    public int unlockParam;
    public int resID;
    public string nameKey = "";

    /// <summary>For a shop front: outline colour of the prices on its board.</summary>
    public string priceRim = "";

    /// <summary>For a shop front: the drink that covers the screen during the transition to the shop.</summary>
    public string drink = "";

    /// <summary>For a shop front: the particles that float behind its guests.</summary>
    public string drift = "";

    public override object UniqueID => id;
}

/// <summary>A random name for a player, in several languages. The names need not be translations.</summary>
public sealed class PlayerNameLangConfig : BaseConfig
{
    public int id;
    public string zh_ch = "";
    public string zh_tw = "";
    public string en = "";
    public string ja = "";
    public string ko = "";
    public string ru = "";
    public string sp = "";
    public string fr = "";
    public string po = "";
    public string ge = "";
    public string In = "";
    public string It = "";
    public string Ma = "";

    public override object UniqueID => id;
}

/// <summary>The weight of a language when a random player name is drawn.</summary>
public sealed class PlayerNameWeightConfig : BaseConfig
{
    public int id;
    public int randomWeigInG;

    // Unused, but part of the agreed format of the tables.
    public int randomWeigInA;

    public override object UniqueID => id;
}
