namespace Zoqa.Items;

/// <summary>Ids of the items that the code uses.</summary>
public static class ItemHConst
{
    public const int ItemId_Gold = 1000;
    public const int ItemId_Diamond = 1001;

    /// <summary>Stickers.</summary>
    public const int Item_Tiezhi = 1002;
    public const int Item_MoonCake = 1003;
    public const int Item_Gingerbread = 1004;

    /// <summary>Lights the lanterns at the Moon Fair.</summary>
    public const int Item_LanternCoin = 1005;
    public const int Item_Magnet = 2000;
    public const int Item_Sort = 2001;

    /// <summary>A ticket that replaces a short break.</summary>
    public const int Item_SkipAD = 2002;
    public const int Item_StackMagnet = 2003;
    public const int Item_StackSort = 2004;
    public const int Item_ChristmasDice = 7008;

    /// <summary>Shown as a surprise in lists of rewards. The player can never own it.</summary>
    public const int Gift = 9999;
}
