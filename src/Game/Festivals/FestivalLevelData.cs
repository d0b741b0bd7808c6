namespace Zoqa.Festivals;

/// <summary>What a festival saves of its levels.</summary>
public abstract class FestivalLevelData : ActivityLevelControlDataBase
{
    /// <summary>1 when the player has been in the level that comes next, or has known that it is open.</summary>
    public int isHaveUnlockLevelWaitCom;
}
