namespace Zoqa.Fairs;

/// <summary>The saved boards of the fairs: each list has a line for each fair. All fairs share the waiting cards.</summary>
public sealed class CityEventLevelData : CardSupplyData
{
    /// <inheritdoc cref="FairTexts"/>
    public List<string> boxStateData = [], milkInfoData = [], gradeInfoData = [], stopInfoData = [];

    /// <summary>1 if the player has seen the list of fairs.</summary>
    public int haveShowEntryRedPoint;

    /// <summary>The fairs whose opening was reported.</summary>
    public List<string> haveReportAStartLevel = [];
}

/// <summary>The player's progress at a fair: the board, and the next parts of the story.</summary>
public sealed class FairRecord : ActivityLevelControlDataBase
{
    /// <summary>The first stop whose opening conversation has not been told yet.</summary>
    public int waitComStartLevelChat = 1;

    /// <summary>The first stop whose closing conversation has not been told yet.</summary>
    public int waitComEndLevelChat = 1;

    /// <summary>Whether the player has visited the fair.</summary>
    public bool IsVisited => HasBegun || waitComStartLevelChat > 1;

    /// <summary>Whether the player has opened their shop there.</summary>
    // The flag is 1 again between two stops, but then maxGrade is above 0.
    public bool HasBegun => isNeedShowRewardUI == 0 || maxGrade > 0;
}

[ModelRegister(ModelRegister.Game)]
public sealed class CityEventLevelManager : DataManager<CityEventLevelData>
{
    Dictionary<int, FairRecord>? records;

    /// <summary>Reads the lines at the first use, because the tables are not loaded yet when the saved data is.</summary>
    Dictionary<int, FairRecord> Records => records ??= FairTexts.Read(data);

    /// <summary>Returns the record of a fair. Before the first visit it is a new one.</summary>
    public FairRecord RecordOf(int fair)
    {
        if (!Records.TryGetValue(fair, out var record))
            Records.Add(fair, record = new());
        return record;
    }

    public override void OnSave()
    {
        FairTexts.Write(data, [.. Records.Where(static fair => fair.Value.IsVisited)]);
        base.OnSave();
    }

    protected override void OnLoaded() => records = null;
}
