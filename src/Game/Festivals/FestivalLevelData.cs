namespace Zoqa.Festivals;

/// <summary>The saved state of a festival's levels.</summary>
public abstract class FestivalLevelData : ActivityLevelControlDataBase
{
    /// <summary>
    /// 1 if the player has entered the current level, or if it was already open when they passed the previous one.
    /// </summary>
    public int isHaveUnlockLevelWaitCom;
}
