namespace Zoqa.Rooftop;

/// <summary>A player in the ranking, with the height of their tallest tower.</summary>
public readonly record struct StackRankItemData(string name, int record, int avatarId, bool isPlayer);

/// <summary>The ranking by the tallest tower.</summary>
/// <param name="Place">The player's own place, as text; "-" before their first tower.</param>
public sealed record StackRanking(string Place, IReadOnlyList<StackRankItemData> Towers);

/// <summary>
/// The ranking of the player among all others on the same server or, without a server, among the neighbours in the tables.
/// </summary>
public static class StackRank
{
    internal const string ListName = "StackRank";
    const int LastPlace = 999;

    public static StackRankItemData Player =>
        new(PersonalInfoControl.I.PlayerNameId, StackActivityControl.I.HistoryHighRecord, PersonalInfoControl.I.AvatarId, true);

    /// <summary>
    /// Returns the ranking. If the server does not answer, the list is empty. Without a server, the result is available
    /// immediately.
    /// </summary>
    public static async Task<StackRanking> GetRanking() => LoginControl.I.isLoginSuc ? await AskServer() : Neighbourhood();

    /// <summary>Sends the player's tallest tower to the server.</summary>
    public static Task SendRecord() =>
        Player is { record: > 0 } best ? Ranking.SendRankData(ListName, best.record, best.name, best.avatarId) : Task.CompletedTask;

    static async Task<StackRanking> AskServer()
    {
        await SendRecord();
        if (await Ranking.GetRankData(ListName, Settings.StackRankItemCount) is not { } best)
            return new("-", []);
        return new(PlaceOf(best.no), [.. best.list.Select(static rank =>
            rank.ext.uid == Ranking.Uid ? Player with { record = rank.score } : new(rank.ext.nick, rank.score, rank.ext.avatar, false))]);
    }

    /// <summary>The ranking among the neighbours. If they have equal towers, the player comes first.</summary>
    static StackRanking Neighbourhood()
    {
        var towers = Tables.dicStackRank.Values
            .Select(static row => new StackRankItemData(LangModule.IsChinese ? row.nameCN : row.nameForeign, row.record, row.avatarId, false));
        if (Player.record > 0)
            towers = towers.Prepend(Player);
        List<StackRankItemData> sorted = [.. towers.OrderByDescending(static tower => tower.record)];
        return new(PlaceOf(sorted.FindIndex(static tower => tower.isPlayer) + 1), sorted);
    }

    /// <summary>Returns the text for the player's own place.</summary>
    /// <param name="place">-1 if the player is so far behind that the server does not list them.</param>
    static string PlaceOf(int place)
    {
        if (Player.record == 0)
            return "-";
        return place is < 0 or > LastPlace ? $"{LastPlace}+" : $"{place}";
    }
}
