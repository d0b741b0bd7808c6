namespace Zoqa.MainMenu;

public sealed class FirstVisitsData
{
    /// <summary>Off for whoever has played before his visits were counted: he knows every entry.</summary>
    public bool isNewPlayer;

    public int visits;
}

[ModelRegister(ModelRegister.Game)]
public sealed class FirstVisitsManager : DataManager<FirstVisitsData>;

/// <summary>Whoever is new in the game finds a few entries more after each city and whenever he comes back to it, as the table says.</summary>
sealed class FirstVisits
{
    /// <summary>After these a player is at home in the game.</summary>
    const int Cities = 3;

    FirstVisitsManager manager = new();

    public bool IsNewcomer => Data.isNewPlayer && CharacterInfoControl.I.ChaLevel <= Cities;

    FirstVisitsData Data => manager.data;

    public void Load() => manager = DataManagerPool.Instance.GetModel<FirstVisitsManager>() ?? manager;

    /// <summary>Somebody comes who is still to learn how to play.</summary>
    public void Begin() => manager.Save(ref Data.isNewPlayer, true);

    public void Count()
    {
        if (Data.isNewPlayer)
            manager.Save(ref Data.visits, Data.visits + 1);
    }

    public bool Knows(DynamicBtn entry) => !Data.isNewPlayer || ConfigMgr.Instance.dicHomeUIDyBtn.GetValueOrDefault((int)entry)?.firstVisit <= Data.visits;
}
