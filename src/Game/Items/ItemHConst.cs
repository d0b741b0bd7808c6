namespace Zoqa.Items;

/// <summary>Numbers of items that the game itself asks for.</summary>
public static class ItemHConst
{
    public const int ItemId_Gold = 1000;
    public const int Item_Magnet = 2000;
    public const int Item_Sort = 2001;

    /// <summary>A ticket that spares a video.</summary>
    public const int Item_SkipAD = 2002;
}
