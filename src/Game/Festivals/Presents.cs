namespace Zoqa.Festivals;

/// <summary>Things that a festival gives beside the game. They are the player's at once; he sees them as soon as he has a moment.</summary>
public sealed class Presents
{
    readonly List<RewardData> unseen = [];

    public void Give(int item, long count) => Give([new(item, count)]);

    public void Give(IEnumerable<RewardData> rewards) => ShowLater(ItemhControl.I.AddRewards(rewards));

    /// <summary>For what was given already.</summary>
    public void ShowLater(int item, long count) => ShowLater([new(item, count)]);

    /// <inheritdoc cref="ShowLater(int, long)"/>
    public void ShowLater(IEnumerable<RewardData> given) => unseen.AddRange(given);

    /// <summary>Call it every second.</summary>
    /// <param name="square">Of the festival, where he can see them, too.</param>
    public void Show(BaseUI? square = null)
    {
        if (unseen.Count == 0 || ItemhControl.IsShowing)
            return;
        if (StartUICtrl.I.CheckComPop || square is { isInstance: true, IsVisible: true })
            ItemhControl.I.DisplayGetItem([.. unseen]);
        else if (MainLevelPlayUICtrl.I is { IsOpen: true, IsFree: true, IsShowingReward: false })
            MainLevelPlayUICtrl.I.popUITool.AddStartUIPopType(MainFunUIPopType.GetItemUI, unseen.ToList());
        else
            return;
        unseen.Clear();
    }
}
