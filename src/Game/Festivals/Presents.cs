namespace Zoqa.Festivals;

/// <summary>Things that a festival gives beside the game. They are the player's at once; he sees them as soon as he has a moment.</summary>
public sealed class Presents
{
    readonly List<RewardData> unseen = [];

    public void Give(int item, long count) => unseen.AddRange(ItemhControl.I.AddItem(item, count));

    /// <summary>For what was given already.</summary>
    public void ShowLater(int item, long count) => unseen.Add(new(item, count));

    /// <summary>Call it every second.</summary>
    public void Show()
    {
        if (unseen.Count == 0 || ItemhControl.IsShowing)
            return;
        if (StartUICtrl.I.CheckComPop)
            ItemhControl.I.DisplayGetItem([.. unseen]);
        else if (MainLevelPlayUICtrl.I is { IsOpen: true, IsFree: true, IsShowingReward: false })
            MainLevelPlayUICtrl.I.popUITool.AddStartUIPopType(MainFunUIPopType.GetItemUI, unseen.ToList());
        else
            return;
        unseen.Clear();
    }
}
