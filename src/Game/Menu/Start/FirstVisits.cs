namespace Zoqa.MainMenu;

public sealed class FirstVisitsData
{
    /// <summary>Off for whoever has played before his visits were counted: he knows every entry.</summary>
    public bool isNewPlayer;

    public int visits;

    /// <summary>The entries that have come, the last one at the end.</summary>
    public List<int> met = [];

    /// <summary>The player has looked behind the last one.</summary>
    public bool hasOpenedLast;

    public long lastCameTime;
}

[ModelRegister(ModelRegister.Game)]
public sealed class FirstVisitsManager : DataManager<FirstVisitsData>;

/// <summary>
/// Whoever is new in the game finds its entries one by one: the next one comes with him to the map when he has opened the last, or
/// has played on for a while. The table says at which visit an entry comes at the earliest: after a city, or when the player comes back to the game.
/// </summary>
sealed class FirstVisits
{
    /// <summary>After these a player is at home in the game.</summary>
    const int Cities = 8;

    const int PauseInMilliSeconds = 5 * 60 * 1000;

    FirstVisitsManager manager = new();

    /// <summary>It has come, but the player does not know yet what it is for.</summary>
    StartEntry? untold;

    public bool IsNewcomer => Data.isNewPlayer && CharacterInfoControl.I.ChaLevel <= Cities;

    /// <summary>The player has never travelled, and does not know yet where to.</summary>
    public bool IsBeforeFirstJourney => Data is { isNewPlayer: true, visits: 0 };

    FirstVisitsData Data => manager.data;

    public void Load() => manager = DataManagerPool.Saved(manager);

    /// <summary>Somebody comes who is still to learn how to play.</summary>
    public void Begin() => manager.Save(ref Data.isNewPlayer, true);

    public void Count()
    {
        if (Data.isNewPlayer)
            manager.Save(ref Data.visits, Data.visits + 1);
    }

    public bool Knows(DynamicBtn entry) => !Data.isNewPlayer || Data.met.Contains((int)entry) || Row(entry) is { firstVisit: 0 };

    /// <summary>First what can be collected, then the other news, and letters and postcards in the end. Of equals the one that came last.</summary>
    public IEnumerable<StartEntry> InOrderOfCall(IEnumerable<StartEntry> entries) =>
        entries.OrderBy(static entry => Row(entry.Id)?.callRank).ThenByDescending(entry => Data.met.IndexOf((int)entry.Id));

    /// <summary>The entry that comes now, if it is time for one; else the one that has come and was not told of.</summary>
    public StartEntry? Next(IEnumerable<StartEntry> entries) => untold = Bring(entries) ?? (untold?.IsOpen() == true ? untold : null);

    StartEntry? Bring(IEnumerable<StartEntry> entries)
    {
        if (!Data.isNewPlayer || (Data.met.Count > 0 && !Data.hasOpenedLast && Math.Abs(TimeUtil.Now - Data.lastCameTime) < PauseInMilliSeconds))
            return null;
        var hasComeToday = PerDay.IsToday(Data.lastCameTime);
        var next = entries.Where(entry => !Knows(entry.Id) && Row(entry.Id) is { } row && row.firstVisit <= Data.visits && !(hasComeToday && row.oneADay == 1) && entry.IsOpen())
            .OrderBy(static entry => Row(entry.Id)!.firstVisit).ThenBy(static entry => Row(entry.Id)!.rankIndex).FirstOrDefault();
        if (next == null)
            return null;
        Data.met.Add((int)next.Id);
        (Data.hasOpenedLast, Data.lastCameTime) = (false, TimeUtil.Now);
        manager.Save();
        return next;
    }

    /// <summary>The player has been told of the last entry.</summary>
    public void NoteTold() => untold = null;

    public void NoteOpened(DynamicBtn entry)
    {
        if (untold?.Id == entry)
            NoteTold();
        if (Data.met is [.., var last] && last == (int)entry && !Data.hasOpenedLast)
            manager.Save(ref Data.hasOpenedLast, true);
    }

    static HomeUIDyBtnConfig? Row(DynamicBtn entry) => ConfigMgr.Instance.dicHomeUIDyBtn.GetValueOrDefault((int)entry);
}
