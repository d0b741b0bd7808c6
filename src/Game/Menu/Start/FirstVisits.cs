namespace Zoqa.MainMenu;

public sealed class FirstVisitsData
{
    /// <summary>Off for whoever was here before entries spoke: he knows them all.</summary>
    public bool isNewPlayer;

    /// <summary>The entries that the player has opened or heard of.</summary>
    public List<int> met = [];
}

[ModelRegister(ModelRegister.Game)]
public sealed class FirstVisitsManager : DataManager<FirstVisitsData>;

/// <summary>Lets the entries of the start screen tell a new player what they are for, each once, in the order of the table.</summary>
sealed class FirstVisits
{
    FirstVisitsManager manager = new();

    FirstVisitsData Data => manager.data;

    public void Load() => manager = DataManagerPool.Saved(manager);

    /// <summary>Somebody comes who is still to learn how to play.</summary>
    public void Begin() => manager.Save(ref Data.isNewPlayer, true);

    /// <summary>The entry that speaks now; null when the player knows all that he can see.</summary>
    public StartEntry? Next(Predicate<StartEntry> canBeSeen) => !Data.isNewPlayer || !ITutorial.Current.GuideIsOver ? null
        : ConfigMgr.Instance.dicHomeUIDyBtn.Values.Where(row => row.greeting != "" && !Data.met.Contains(row.id))
            .Select(static row => StartUICtrl.I.Find((DynamicBtn)row.id)).FirstOrDefault(entry => entry != null && canBeSeen(entry));

    /// <summary>The player has opened the entry, or has heard what it is for.</summary>
    public void NoteMet(DynamicBtn entry)
    {
        if (!Data.isNewPlayer || Data.met.Contains((int)entry))
            return;
        Data.met.Add((int)entry);
        manager.Save();
    }
}
