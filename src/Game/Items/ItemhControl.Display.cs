namespace Zoqa.Items;

// Shows the player new items: ordinary ones and titles up to four at a time, then each special one separately.
public sealed partial class ItemhControl
{
    const int ItemsPerPopUp = 4;

    readonly List<WaitingItem> waiting = [];

    /// <summary>Whether the player is looking at new items.</summary>
    public static bool IsShowing => Screens.HasAny<GetItemPopUI>();

    /// <summary>Whether another pop-up follows the current one.</summary>
    internal bool HasMore => waiting.Count > 0;

    /// <summary>Shows items that the player has already been given. They wait until the earlier ones were shown.</summary>
    /// <param name="showVideo">Whether to offer a short break that doubles the items.</param>
    /// <param name="tipKey">Text key of a line above the items; empty for none.</param>
    public void DisplayGetItem(IEnumerable<RewardData> rewards, bool showVideo = false, string tipKey = "")
    {
        var batch = new Batch(showVideo, tipKey);
        foreach (var equal in rewards.GroupBy(static reward => reward.itemId).OrderByDescending(static equal => equal.Key))
            waiting.Add(new(new(equal.Key, equal.Sum(static reward => reward.itemCount)), batch));
        ShowNext();
    }

    public void DisplayGetItem(int id, long count, bool showVideo = false, string tipKey = "") => DisplayGetItem([new(id, count)], showVideo, tipKey);

    /// <summary>Shows the next pop-up, or sends <see cref="GlobalEventType.AfterDisplayGetItem"/> if there is none.</summary>
    internal void ShowNext()
    {
        if (IsShowing)
            return;
        if (waiting.Find(item => !IsSpecial(item)) is { Batch: var batch })
            Screens.Show<GetNormalItemUI>(TakeForPopUp(item => item.Batch == batch && !IsSpecial(item)), batch.ShowVideo, batch.TipKey);
        else if (waiting.Exists(IsTitle))
            Screens.Show<NewTitleUI>(TakeForPopUp(IsTitle));
        else if (waiting.Count > 0)
        {
            var special = waiting[0];
            waiting.RemoveAt(0);
            Screens.Show<GetSpecialItemUI>(special.Reward);
        }
        else
            MsgDispatcher.SendMessage(GlobalEventType.AfterDisplayGetItem);
    }

    /// <summary>Returns the next waiting items that meet a condition, and removes them from the queue.</summary>
    List<RewardData> TakeForPopUp(Func<WaitingItem, bool> condition)
    {
        var together = waiting.Where(condition).Take(ItemsPerPopUp).ToList();
        waiting.RemoveAll(together.Contains);
        return together.ConvertAll(static item => item.Reward);
    }

    bool IsTitle(WaitingItem item) => GetItemType(item.Reward.itemId) == ItemhType.SkinTitle;

    bool IsSpecial(WaitingItem item) =>
        GetItemType(item.Reward.itemId) is not (ItemhType.None or ItemhType.Currencym or ItemhType.GameItem or ItemhType.ChristmasDesco);

    /// <summary>Identifies the items of one call, which share a pop-up.</summary>
    sealed class Batch(bool showVideo, string tipKey)
    {
        public bool ShowVideo => showVideo;

        public string TipKey => tipKey;
    }

    sealed record WaitingItem(RewardData Reward, Batch Batch);
}
