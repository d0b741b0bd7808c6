namespace GameFrame;

/// <summary>When a button for a video is there: with "Condition" only while one is ready.</summary>
public enum BtnShowType { Condition, SingleShow, MultipleShow }

/// <summary>A place where the player can watch a video for a reward.</summary>
public sealed class VideoBtnData : BaseConfig
{
    public int id;

    /// <summary>A <see cref="GameFrame.VideFlag"/>.</summary>
    public int VideFlag;

    /// <summary>A <see cref="BtnShowType"/>.</summary>
    public int showType;

    /// <summary>The sound of the tap; -1 for none.</summary>
    public int AudioId = -1;
    public string Video_param1 = "";
    public string Video_param2 = "";
    public string ReportLable = "";

    public VideFlag videFlag => (VideFlag)VideFlag;

    public BtnShowType ShowType => (BtnShowType)showType;

    public override object UniqueID => id;
}

/// <summary>Knows the rewarded videos by the table "VideoBtnConfig".</summary>
public static class VideoBtnManager
{
    static Dictionary<int, VideoBtnData>? videoBtnTable;

    /// <summary>Null for a place that the table does not have.</summary>
    public static VideoBtnData? GetVideoBtnData(int id)
    {
        if (videoBtnTable == null && ConfigRead.or<VideoBtnData>("VideoBtnConfig") is { } rows)
            ConfigRead.AddRows(videoBtnTable = [], rows);
        return videoBtnTable?.GetValueOrDefault(id);
    }

    /// <summary>The next look reads the table again.</summary>
    public static void ResetVideoBtnTable() => videoBtnTable = null;
}
