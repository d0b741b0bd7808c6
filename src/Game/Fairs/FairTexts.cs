namespace Zoqa.Fairs;

/// <summary>
/// Converts the boards of the fairs to the texts in which they are saved. Every line begins with the number of the fair.
/// </summary>
/// <remarks>
/// Slots, "3#1_11/12#0_": whether the slot is open, and its cards from bottom to top.
/// Orders, "3#1001_90301_0_0_1101": the guest, the drink, whether any ingredients will do, their number, and the delivered ones.
/// In a <see cref="FairRecord"/>, the guest comes last: "90301_0_0_1101_1001".
/// Grades, "3_5_40_0_1_1_1_6": the grade, the experience, whether all stops are passed, the stops whose first and whose last
/// conversation come next, whether the player has begun a stop, and the highest grade.
/// Stops, "3_6_0_1": the grade whose reward the player has not seen yet, whether they still have to see what is new in the stop,
/// and whether they have replaced an order for free.
/// </remarks>
static class FairTexts
{
    public static Dictionary<int, FairRecord> Read(CityEventLevelData data)
    {
        var records = new Dictionary<int, FairRecord>();
        foreach (var line in data.gradeInfoData)
            if (line.Split('_') is { Length: > 3 } parts)
                records[parts[0].ToInt()] = ReadGrade(parts);
        foreach (var (fair, slots) in data.boxStateData.Select(Split))
            if (records.TryGetValue(fair, out var record))
                record.boxStateInfo = [.. slots];
        foreach (var (fair, orders) in data.milkInfoData.Select(Split))
            if (records.TryGetValue(fair, out var record))
                record.milkteaProInfo = [.. orders.Select(static order => order.Split('_')).Where(static order => order.Length > 3)
                    .Select(static order => $"{order[1]}_{order[2]}_{order[3]}_{order.At(4)}_{order[0]}")];
        foreach (var parts in data.stopInfoData.Select(static line => line.Split('_')))
            if (records.TryGetValue(parts[0].ToInt(), out var record))
            {
                record.unseenGrade = parts.At(1).ToInt();
                record.hasNews = parts.At(2).IsOn();
                record.hasUseFreeFresh = parts.At(3).IsOn();
            }
        return records;
    }

    public static void Write(CityEventLevelData data, List<KeyValuePair<int, FairRecord>> records)
    {
        data.gradeInfoData = [.. records.Select(static fair => WriteGrade(fair.Key, fair.Value))];
        data.boxStateData = [.. records.Select(static fair => string.Join('#', [$"{fair.Key}", .. fair.Value.boxStateInfo]))];
        data.milkInfoData = [.. records.Select(static fair => string.Join('#', [$"{fair.Key}", .. fair.Value.milkteaProInfo.Select(WriteOrder)]))];
        data.stopInfoData = [.. records.Select(static fair => WriteStop(fair.Key, fair.Value))];
    }

    static (int Fair, string[] Parts) Split(string line) => line.Split('#') is [var fair, .. var parts] ? (fair.ToInt(), parts) : default;

    static FairRecord ReadGrade(string[] parts)
    {
        var record = new FairRecord
        {
            curGrade = parts[1].ToInt(),
            curExp = parts[2].ToInt(),
            waitComStartLevelChat = Math.Max(1, parts.At(4).ToInt()),
            waitComEndLevelChat = Math.Max(1, parts.At(5).ToInt()),
            isNeedShowRewardUI = parts.At(6).IsOn() ? 0 : 1,
        };
        record.maxGrade = Math.Max(record.curGrade, parts.At(7).ToInt());
        var stops = Fair.StopsOf(parts[0].ToInt());
        record.curLevelIndex = parts[3].IsOn() ? stops.Count + 1 : 1 + stops.Count(stop => stop.passLevelGrade <= record.curGrade);
        return record;
    }

    /// <summary>
    /// Writes the grades of a fair. If the tables do not contain the fair at the moment, it does not count as passed.
    /// </summary>
    static string WriteGrade(int fair, FairRecord record)
    {
        var isPassed = Fair.StopsOf(fair).Count is > 0 and var count && record.curLevelIndex > count;
        return string.Join('_',
            fair, record.curGrade, record.curExp, isPassed ? 1 : 0, record.waitComStartLevelChat, record.waitComEndLevelChat,
            record.isNeedShowRewardUI == 0 ? 1 : 0, Math.Max(record.maxGrade, record.curGrade));
    }

    static string WriteStop(int fair, FairRecord record) =>
        string.Join('_', fair, record.unseenGrade, record.hasNews ? 1 : 0, record.hasUseFreeFresh ? 1 : 0);

    static string WriteOrder(string order)
    {
        var parts = order.Split('_');
        return string.Join('_', parts.At(4) ?? "0", parts[0], parts[1], parts[2], parts[3]);
    }
}
