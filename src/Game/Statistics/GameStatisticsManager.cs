namespace Zoqa.Statistics;

public sealed class StatisticsItemData
{
    public int eventId;
    public long count;
}

/// <summary>The count of a key, and its parts: the counts of single items, stores, products or activities.</summary>
public sealed class GameStatisticsData
{
    public int StatisticsEvent;
    public long count;
    public List<StatisticsItemData> items = [];
}

public sealed class GameStatisticsJsonData
{
    public long firstStartTimeStamp;
    public long lastRefreshTimeStamp;
    public List<GameStatisticsData> datas = [];
}

/// <summary>
/// Saves the counts. After every change, <see cref="CommonMsgDispatcher"/> sends the message of the key, with the difference and
/// the part.
/// </summary>
[ModelRegister(ModelRegister.Game)]
public sealed class GameStatisticsManager : DataManager<GameStatisticsJsonData>
{
    public override string DataKey => "CommonGameModule" + nameof(GameStatisticsManager);

    public long GetCount(int key) => Find(key)?.count ?? 0;

    /// <summary>The count of a part. If the key has no parts, the count of the key itself.</summary>
    public long GetCount(int key, int part) => Find(key) switch
    {
        null => 0,
        { items: [] } record => record.count,
        var record => Find(record, part)?.count ?? 0,
    };

    /// <summary>Sets the count of a key. 0 also removes its parts.</summary>
    public void SetCount(int key, long value)
    {
        var change = value - GetCount(key);
        if (value == 0)
            data.datas.RemoveAll(record => record.StatisticsEvent == key);
        else
            GetOrAdd(key).count = value;
        CommonMsgDispatcher.SendMessageGetKey(GameStatisticsExpansion.MessageKey(key), change);
    }

    public void SetCount(int key, int part, long value)
    {
        var before = Find(key) is { } record ? Find(record, part)?.count ?? 0 : 0;
        AddCount(key, part, value - before);
    }

    public void AddCount(int key, long change)
    {
        GetOrAdd(key).count += change;
        CommonMsgDispatcher.SendMessageGetKey(GameStatisticsExpansion.MessageKey(key), change);
    }

    public void AddCount(int key, int part, long change)
    {
        var record = GetOrAdd(key);
        if (Find(record, part) is { } item)
            item.count += change;
        else
            record.items.Add(new() { eventId = part, count = change });
        CommonMsgDispatcher.SendMessageGetKey(GameStatisticsExpansion.MessageKey(key), change, part);
    }

    protected override void OnLoaded() => CommonMsgDispatcher.SendMessage(GlobalEventType.CommonModule_StatisticsData_Refresh);

    GameStatisticsData GetOrAdd(int key)
    {
        if (Find(key) is { } known)
            return known;
        var record = new GameStatisticsData { StatisticsEvent = key };
        data.datas.Add(record);
        return record;
    }

    GameStatisticsData? Find(int key)
    {
        foreach (var record in data.datas)
            if (record.StatisticsEvent == key)
                return record;
        return null;
    }

    static StatisticsItemData? Find(GameStatisticsData record, int part)
    {
        foreach (var item in record.items)
            if (item.eventId == part)
                return item;
        return null;
    }
}
