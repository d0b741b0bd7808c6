namespace Zoqa.Rooftop;

/// <summary>Somebody on the list of the tallest towers.</summary>
public readonly record struct StackRankItemData(string name, int record, int avatarId, bool isPlayer);

/// <summary>The tallest towers first.</summary>
/// <param name="Place">The player's own; "-" before his first tower.</param>
public sealed record StackRanking(string Place, IReadOnlyList<StackRankItemData> Towers);

/// <summary>How tall the player builds beside all others who play with his server, or else beside his neighbours.</summary>
public static class StackRank
{
    internal const string ListName = "StackRank";
    const int LastPlace = 999;

    public static StackRankItemData Player => new(PersonalInfoControl.I.PlayerNameId, StackActivityControl.I.HistoryHighRecord, PersonalInfoControl.I.AvatarId, true);

    /// <summary>Within this call where there is no server. One that does not answer leaves the list empty.</summary>
    public static async Task<StackRanking> Ask() => LoginControl.I.isLoginSuc ? await AskServer() : Neighbourhood();

    /// <summary>Lets the others know of the player's best tower.</summary>
    public static Task Tell() =>
        Player is { record: > 0 } best ? Ranking.SendRankData(ListName, best.record, best.name, best.avatarId) : Task.CompletedTask;

    static async Task<StackRanking> AskServer()
    {
        await Tell();
        if (await Ranking.GetRankData(ListName, ConfigMgr.Instance.settingConfig.StackRankItemCount) is not { } best)
            return new("-", []);
        return new(PlaceOf(best.no), [.. best.list.Select(static rank =>
            rank.ext.uid == Ranking.Uid ? Player with { record = rank.score } : new(rank.ext.nick, rank.score, rank.ext.avatar, false))]);
    }

    /// <summary>Among equals the player comes first.</summary>
    static StackRanking Neighbourhood()
    {
        var neighbours = ConfigMgr.Instance.dicStackRank.Values.Select(row => new StackRankItemData(LangModule.IsChinese ? row.nameCN : row.nameForeign, row.record, row.avatarId, false));
        List<StackRankItemData> towers = [.. (Player.record > 0 ? neighbours.Prepend(Player) : neighbours).OrderByDescending(static tower => tower.record)];
        return new(PlaceOf(towers.FindIndex(static tower => tower.isPlayer) + 1), towers);
    }

    /// <param name="place">-1 for who is so far behind that a server does not count him.</param>
    static string PlaceOf(int place) => Player.record == 0 ? "-" : place is < 0 or > LastPlace ? $"{LastPlace}+" : $"{place}";
}
