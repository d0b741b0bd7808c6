namespace Zoqa.Fairs;

/// <summary>What is saved of the boards of the fairs: a line for each fair in every list. All fairs share the waiting cards.</summary>
public sealed class CityEventLevelData : CardSupplyData
{
    /// <inheritdoc cref="FairTexts"/>
    public List<string> boxStateData = [], milkInfoData = [], gradeInfoData = [], stopInfoData = [];

    /// <summary>1 since the player has seen that there are fairs.</summary>
    public int haveShowEntryRedPoint;

    /// <summary>Fairs whose opening was reported.</summary>
    public List<string> haveReportAStartLevel = [];
}

/// <summary>How far a fair is: its board, and which parts of its story come next.</summary>
public sealed class FairRecord : ActivityLevelControlDataBase
{
    /// <summary>The stops whose first and last conversation the player hears next.</summary>
    public int waitComStartLevelChat = 1, waitComEndLevelChat = 1;

    /// <summary>The player has been on its map.</summary>
    public bool IsVisited => HasBegun || waitComStartLevelChat > 1;

    /// <summary>The player has opened his shop there.</summary>
    public bool HasBegun => isNeedShowRewardUI == 0 || maxGrade > 0;
}

[ModelRegister(ModelRegister.Game)]
public sealed class CityEventLevelManager : DataManager<CityEventLevelData>
{
    Dictionary<int, FairRecord>? records;

    /// <summary>The record was saved before the tables were there: its lines are read when they are asked for.</summary>
    Dictionary<int, FairRecord> Records => records ??= FairTexts.Read(data);

    /// <summary>Of a fair; a new one before the first visit.</summary>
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
