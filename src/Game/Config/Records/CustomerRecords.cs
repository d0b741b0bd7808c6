namespace Zoqa.Config;

/// <summary>
/// The look of a guest. <c>unlockLevel</c> is the number of the city that brings the guest. With 0 or less, the guest comes in
/// another way.
/// </summary>
public sealed class CharacterImgConfig : BaseConfig
{
    public int id;
    public int unlockLevel;
    public int sortValue;
    public string Body = "";
    public string name = "";

    /// <summary>Names of the animations of a special guest. Other guests have none; they only breathe and hop.</summary>
    public string idleClip = "", happyClip = "";

    public override object UniqueID => id;
}

/// <summary>
/// The story of a guest. <c>specialFlg</c> can be "2_r" (pays r percent more coins) or "1_a_b" (orders any a to b ingredients).
/// </summary>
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
