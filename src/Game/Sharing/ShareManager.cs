namespace Zoqa.Sharing;

public sealed class ShareData
{
    /// <summary>The day of <see cref="curShareCount"/> and <see cref="foodShareCount"/>, in milliseconds.</summary>
    public long lastLoginDayTime = -1;
    public int curShareCount;

    /// <summary>Number of pictures that brought cards on that day.</summary>
    public int foodShareCount;

    /// <summary>Number of times that each pop-up has opened since the player last accepted its offer.</summary>
    public Dictionary<string, int> shareDic = [];

    /// <summary>Whether the invitation to follow the game still has a red dot.</summary>
    public bool gotoWeiboRedPoint = true;

    /// <summary>Whether the player follows the game and has got the present for it.</summary>
    public bool getWeiboReward;
}

[ModelRegister(ModelRegister.Game)]
public sealed class ShareManager : DataManager<ShareData>;
