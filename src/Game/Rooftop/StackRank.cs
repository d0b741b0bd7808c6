namespace Zoqa.Rooftop;

/// <summary>Somebody on the list of the tallest towers.</summary>
public readonly record struct StackRankItemData(string name, int record, int avatarId, bool isPlayer);

/// <summary>The player among his neighbours, the tallest tower first.</summary>
public static class StackRank
{
    /// <summary>The player's place; "-" before his first tower.</summary>
    public static string PlaceOfPlayer => List().FindIndex(static item => item.isPlayer) is >= 0 and var place ? (place + 1).ToString() : "-";

    public static StackRankItemData Player => new(PersonalInfoControl.I.PlayerNameId, StackActivityControl.I.HistoryHighRecord, PersonalInfoControl.I.AvatarId, true);

    /// <summary>Among equals the player comes first.</summary>
    public static List<StackRankItemData> List()
    {
        var isChinese = LangModule.LangTypeStatic is ELangType.ZH_CN or ELangType.ZH_TW;
        var neighbours = ConfigMgr.Instance.dicStackRank.Values.Select(row => new StackRankItemData(isChinese ? row.nameCN : row.nameForeign, row.record, row.avatarId, false));
        return [.. (Player.record > 0 ? neighbours.Prepend(Player) : neighbours).OrderByDescending(static item => item.record)];
    }
}
