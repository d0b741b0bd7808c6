namespace Zoqa.Level;

/// <summary>The numbers on which the rules of <see cref="DynamicDiffControl"/> depend.</summary>
public enum DynamicDiffParamType { restartNum_InLevel = 1, videoNum_InOneGame, videoNum_InLevel, putCardNum_afterlogin }

public sealed class DynamicDiffData
{
    /// <summary>The number of restarts in the current city.</summary>
    public int pLevel_restartNum;

    /// <summary>The number of short breaks in the current city.</summary>
    public int pLevel_videoNum;

    /// <summary>The number of short breaks since the city was last started.</summary>
    public int pGame_videoNum;

    /// <summary>The number of deals since the first login of the day.</summary>
    public int login_putCardNum;

    /// <summary>The time of the first login on the last day; 0 for a new player.</summary>
    public long lastLoginTimeSpan;
}

[ModelRegister(ModelRegister.Game)]
public sealed class DynamicDiffManager : DataManager<DynamicDiffData>;
