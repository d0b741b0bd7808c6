namespace Zoqa.Sharing;

public sealed class ShareData
{
    /// <summary>The day of the counts below, in milliseconds.</summary>
    public long lastLoginDayTime = -1;
    public int curShareCount;

    /// <summary>Those that brought cards.</summary>
    public int foodShareCount;

    /// <summary>How often a pop-up has come since something was shared from it.</summary>
    public Dictionary<string, int> shareDic = [];

    /// <summary>The player has not seen yet that he can follow the game.</summary>
    public bool gotoWeiboRedPoint = true;

    /// <summary>He does, and was thanked for it.</summary>
    public bool getWeiboReward;
}

[ModelRegister(ModelRegister.Game)]
public sealed class ShareManager : DataManager<ShareData>;
