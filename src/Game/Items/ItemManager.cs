using System.Globalization;

namespace Zoqa.Items;

public sealed class ItemUserData
{
    public int itemId;
    public long itemCount;

    /// <summary>Seconds of play until a lent item is taken back; 0 if none of these items is lent.</summary>
    public int holdTime;
}

/// <summary>The items of the player, and the purchases.</summary>
public sealed class ItemManagerData
{
    public List<ItemUserData> itemUserDatas = [];

    /// <summary>What the player has bought in the stores.</summary>
    public List<ProductUserData> productUserDatas = [];
}

[ModelRegister(ModelRegister.Game)]
public sealed class ItemManager : DataManager<ItemManagerData>
{
    protected override string Describe(ItemManagerData record) => string.Format(CultureInfo.InvariantCulture, GameFrameLang.Get("Login_coins"),
        (record.itemUserDatas.Find(static item => item.itemId == ItemHConst.ItemId_Gold)?.itemCount ?? 0).ToBigNumExtension());
}
