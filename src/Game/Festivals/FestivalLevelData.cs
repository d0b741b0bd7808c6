namespace Zoqa.Festivals;

/// <summary>The saved state of a year's festival.</summary>
public abstract class FestivalLevelData : ActivityLevelControlDataBase
{
    /// <summary>When the festival was announced, as a timestamp; -1 before the first festival.</summary>
    public long pretime = -1;

    /// <summary>Whether the player has progressed far enough to visit the festival.</summary>
    public bool isUnlockAct;

    /// <summary>A timestamp from the day to which the daily values belong; -1 before the first.</summary>
    public long lastLoginDayTime = -1;

    /// <summary>Whether the player has seen today's invitation.</summary>
    public bool popBegin;

    /// <summary>
    /// 1 if the player has entered the current level, or if it was already open when they passed the previous one.
    /// </summary>
    public int isHaveUnlockLevelWaitCom;

    /// <summary>The year of the festival; 0 before the first.</summary>
    internal int Year => pretime > 0 ? TimeHelper.ToDateTime(pretime).Year : 0;
}

/// <summary>Saves the record of a festival.</summary>
public abstract class FestivalManager<TData> : DataManager<TData> where TData : FestivalLevelData, new()
{
    /// <summary>Resets the record to its default values.</summary>
    public void ClearAndSave()
    {
        data = new();
        Save();
    }
}
