namespace GameFrame;

/// <summary>When the button for a short break is visible. <see cref="Condition"/> hides it while no break is ready.</summary>
public enum BtnShowType { Condition, SingleShow, MultipleShow }

/// <summary>A place where the player can take a short break for a reward.</summary>
public sealed class VideoBtnData : BaseConfig
{
    public int id;

    /// <summary>A <see cref="GameFrame.VideFlag"/>.</summary>
    public int VideFlag;

    /// <summary>A <see cref="BtnShowType"/>.</summary>
    public int showType;

    /// <summary>Number of the sound for a tap; -1 for none.</summary>
    public int AudioId = -1;
    public string Video_param1 = "";
    public string Video_param2 = "";
    public string ReportLable = "";

    public VideFlag videFlag => (VideFlag)VideFlag;

    public BtnShowType ShowType => (BtnShowType)showType;

    public override object UniqueID => id;
}

/// <summary>Reads the short breaks with a reward from the table "VideoBtnConfig".</summary>
public static class VideoBtnManager
{
    static Dictionary<int, VideoBtnData>? videoBtnTable;

    /// <summary>Finds a short break by its number. Returns null if the table does not contain it.</summary>
    public static VideoBtnData? GetVideoBtnData(int id)
    {
        if (videoBtnTable == null && ConfigRead.or<VideoBtnData>("VideoBtnConfig") is { } rows)
            ConfigRead.AddRows(videoBtnTable = [], rows);
        return videoBtnTable?.GetValueOrDefault(id);
    }

    /// <summary>Forgets the table, so that it is read again when it is needed.</summary>
    public static void ResetVideoBtnTable() => videoBtnTable = null;
}
