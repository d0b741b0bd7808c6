namespace Zoqa.Level;

/// <summary>What shows that a player struggles.</summary>
public enum DynamicDiffParamType { restartNum_InLevel = 1, videoNum_InOneGame, videoNum_InLevel, putCardNum_afterlogin }

public sealed class DynamicDiffData
{
    public int pLevel_restartNum;
    public int pLevel_videoNum;

    /// <summary>Since the level was last begun.</summary>
    public int pGame_videoNum;

    /// <summary>Deals since the first login of the day.</summary>
    public int login_putCardNum;

    /// <summary>The day of the last login; 0 before the first.</summary>
    public long lastLoginTimeSpan;
}

[ModelRegister(ModelRegister.Game)]
public sealed class DynamicDiffManager : DataManager<DynamicDiffData>;
