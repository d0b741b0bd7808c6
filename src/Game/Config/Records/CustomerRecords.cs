namespace Zoqa.Config;

/// <summary>The look of a customer and the city that brings it: 1 from the start, 0 and below not by the road.</summary>
public sealed class CharacterImgConfig : BaseConfig
{
    public int id;
    public int unlockLevel;
    public int sortValue;
    public string Body = "";
    public string name = "";

    /// <summary>How somebody special moves, besides breathing and in place of a hop; others have none.</summary>
    public string idleClip = "", happyClip = "";

    public override object UniqueID => id;
}

/// <summary>The story of a customer. <c>specialFlg</c>: "2_r" pays r percent more coins, "1_a_b" orders any a to b ingredients.</summary>
public sealed class CharacterInfoConfig : BaseConfig
{
    public int id;
    public string ageInfo = "";
    public Lang countryLangKey = new();
    public Lang hobbyLangKey = new();
    public Lang describLangkey = new();
    public string specialFlg = "";

    public override object UniqueID => id;
}
