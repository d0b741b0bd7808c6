namespace GameFrame;

/// <summary>Names of the atlases that contain most sprites of the screens.</summary>
public static class UIAtlas
{
    public const string PublickIcon = "PublickIcon";
    public const string PublickBg = "PublickBK";
    public const string ItemIcon = "ItemIcon";
}
