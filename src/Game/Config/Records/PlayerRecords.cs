namespace Zoqa.Config;

/// <summary>A title that the player can earn.</summary>
public sealed class TitleConfigConfig : BaseConfig
{
    public int id;
    public string name = "";
    public int needNum;
    public int sequence;

    public override object UniqueID => id;
}

/// <summary>A topic, box skin, piece of music or picture that the player can choose.</summary>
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

    /// <summary>Of a shop front: the rims of the prices on its board, and the drink that covers the screen on the way to it.</summary>
    public string priceRim = "";

    /// <inheritdoc cref="priceRim"/>
    public string drink = "";

    /// <summary>Of a shop front: the particles that float through the air behind its guests.</summary>
    public string drift = "";

    public override object UniqueID => id;
}

/// <summary>A part of a made-up player name.</summary>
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

/// <summary>How often a name in a language is drawn.</summary>
public sealed class PlayerNameWeightConfig : BaseConfig
{
    public int id;
    public int randomWeigInG;

    // Nobody reads these any more, but stored tables have them.
    public int randomWeigInA;

    public override object UniqueID => id;
}
