namespace Zoqa;

/// <summary>Paths of the assets that the code loads by name.</summary>
public static class AssetsPathConst
{
    public const string CityBgTexturePath = "Textures/CityBg/";
    public const string CoinEffectItemPath = CoinEffect.Template;
    public const string CoinFlyEffectPath = CoinFlyEffect.Template;
    public const string CityEventLevelMapPath = "Textures/CityEventLevelUI/";
}

/// <summary>Names of the atlases from which the code takes sprites.</summary>
public static class AtlasConst
{
    public const string MilkTeaAtlasName = "milkTea";
    public const string CharacterAtlasName = "Character";
    public const string CityIconAtlasName = "cityIcon";
    public const string CityBgAtlasName = "CityBg";
    public const string CoinActivityPlayUIAtlasName = "CoinActivityPlayUI";
    public const string CityEventQuestUIAtlasName = "CityEventQuestUI";
}
