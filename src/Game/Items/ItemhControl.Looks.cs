namespace Zoqa.Items;

// The kind, icon and name of an item.
public sealed partial class ItemhControl
{
    public ItemhType GetItemType(int id) => id switch
    {
        >= 1000 and < 2000 => ItemhType.Currencym,
        >= 2000 and < 3000 => ItemhType.GameItem,
        >= 3000 and < 4000 => ItemhType.Role,
        >= 4000 and < 5000 => ItemhType.Brand,
        >= 6000 and < 6100 => ItemhType.SkinTopic,
        >= 6100 and < 6200 => ItemhType.SkinBox,
        >= 6200 and < 6300 => ItemhType.BgmMap,
        >= 6300 and < 6400 => ItemhType.BgmGame,
        >= 7000 and < 7008 => ItemhType.ChristmasDesco,
        >= 210000 and < 210999 => ItemhType.SkinHeadFrame,
        >= 300000 and < 319999 => ItemhType.SkinTitle,
        _ => ItemhType.None,
    };

    public string GetItemIcon(int id) => id == ItemHConst.Gift ? "qrqd_icon_gift" : Row(id)?.icon ?? "";

    /// <summary>Name of the atlas that contains the icon.</summary>
    public string GetItemAltName(int id) => GetItemType(id) switch
    {
        ItemhType.ChristmasDesco => "Christmas",
        ItemhType.SkinHeadFrame or ItemhType.SkinTitle => "PersonalInfoUI",
        _ => id == ItemHConst.Item_Gingerbread ? "Christmas" : UIAtlas.ItemIcon,
    };

    public string GetItemLangName(int id) => Row(id)?.name.Value ?? "";

    public string GetItemLangDetail(int id) => Row(id)?.detail.Value ?? "";

    /// <summary>Id of the guest, dancer, style or piece of music that an item unlocks; 0 for none.</summary>
    public int GetContentId(int id) => int.TryParse(Row(id)?.paramString, out var content) ? content : 0;

    /// <summary>Ids of the guests that the player owns as items.</summary>
    public List<int> GetItemRole() => OwnedContents(ItemhType.Role);

    /// <summary>Ids of the dancers that the player owns.</summary>
    public List<int> GetBuyedPellet() => OwnedContents(ItemhType.Brand);

    /// <summary>Number of different items of some kinds that the player owns.</summary>
    public int CountOwned(params ReadOnlySpan<ItemhType> kinds)
    {
        var count = 0;
        foreach (var item in manager.data.itemUserDatas)
            if (item.itemCount > 0 && kinds.Contains(GetItemType(item.itemId)))
                count++;
        return count;
    }

    /// <summary>Whether the player owns a style or a piece of music.</summary>
    public bool GetPersonalizsIsBuy(int contentId) =>
        Tables.dicGameItem.Keys.Any(id => id is >= 6000 and < 6400 && GetContentId(id) == contentId && GetItemCount(id) > 0);

    /// <summary>
    /// Ids of what the player's items unlock. Items that this version of the game does not know are left out, but stay in the
    /// saved data.
    /// </summary>
    List<int> OwnedContents(ItemhType kind)
    {
        var contents = new List<int>();
        foreach (var item in manager.data.itemUserDatas)
            if (item.itemCount > 0 && Tables.dicGameItem.ContainsKey(item.itemId) && GetItemType(item.itemId) == kind)
                contents.Add(GetContentId(item.itemId));
        return contents;
    }

    static GameItemConfig? Row(int id)
    {
        if (Tables.dicGameItem.TryGetValue(id, out var row))
            return row;
        CLog.Error("道具表配置中不包含id", id);
        return null;
    }
}
