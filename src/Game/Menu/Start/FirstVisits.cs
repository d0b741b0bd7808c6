namespace Zoqa.MainMenu;

public sealed class FirstVisitsData
{
    /// <summary>
    /// Whether features are explained to the player. False in older saved data, because those players know the features.
    /// </summary>
    public bool isNewPlayer;

    /// <summary>The <see cref="DynamicBtn"/> of all features that the player has opened or that were explained.</summary>
    public List<int> met = [];
}

[ModelRegister(ModelRegister.Game)]
public sealed class FirstVisitsManager : DataManager<FirstVisitsData>;

/// <summary>Remembers which features were explained to a new player. Each is explained once, in the order of the table.</summary>
sealed class FirstVisits
{
    FirstVisitsManager manager = new();

    FirstVisitsData Data => manager.data;

    public void Load() => manager = DataManagerPool.Saved(manager);

    /// <summary>Marks the player as new, so that features are explained.</summary>
    public void Begin() => manager.Save(ref Data.isNewPlayer, true);

    /// <summary>The next feature to explain; null if there is none.</summary>
    /// <param name="canBeSeen">Returns whether the button of a feature is visible and useful now.</param>
    public StartEntry? Next(Predicate<StartEntry> canBeSeen) => !Data.isNewPlayer || !ITutorial.Current.GuideIsOver ? null
        : Tables.dicHomeUIDyBtn.Values.Where(row => row.greeting != "" && !Data.met.Contains(row.id))
            .Select(static row => Home.Find((DynamicBtn)row.id)).FirstOrDefault(entry => entry != null && canBeSeen(entry));

    /// <summary>Records that the player knows the feature, because they have opened it or it was explained.</summary>
    public void MarkKnown(DynamicBtn entry)
    {
        if (!Data.isNewPlayer || Data.met.Contains((int)entry))
            return;
        Data.met.Add((int)entry);
        manager.Save();
    }
}
