using Zoqa.MainMenu;

namespace Zoqa.Items;

/// <summary>Shows the player what he has got: ordinary things and titles a few at a time, then each special one on its own.</summary>
public sealed partial class ItemhControl
{
    /// <summary>That one pop-up can show.</summary>
    const int Cells = 4;

    readonly List<Shown> waiting = [];

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    /// <summary>The player looks at what he has got.</summary>
    public static bool IsShowing => Screens.HasAny<GetItemPopUI>();

    /// <summary>Another pop-up follows the one that he looks at.</summary>
    internal bool HasMore => waiting.Count > 0;

    /// <summary>Shows what was given already, after what waits to be shown.</summary>
    /// <param name="showVideo">Offers the same once more for a video.</param>
    /// <param name="tipKey">A line above the things.</param>
    public void DisplayGetItem(IEnumerable<RewardData> rewards, bool showVideo = false, string tipKey = "")
    {
        var occasion = new Occasion(showVideo, tipKey);
        waiting.AddRange(rewards.GroupBy(static reward => reward.itemId).OrderByDescending(static equal => equal.Key)
            .Select(equal => new Shown(new(equal.Key, equal.Sum(static reward => reward.itemCount)), occasion)));
        ShowNext();
    }

    public void DisplayGetItem(int id, long count, bool showVideo = false, string tipKey = "") => DisplayGetItem([new(id, count)], showVideo, tipKey);

    /// <summary>A pop-up has closed: the next one comes, or everybody hears that all was shown.</summary>
    internal void ShowNext()
    {
        if (IsShowing)
            return;
        if (waiting.Find(shown => !IsSpecial(shown)) is { } first)
            Screens.Show<GetNormalItemUI>(TakeCells(shown => shown.Occasion == first.Occasion && !IsSpecial(shown)), first.Occasion.ShowVideo, first.Occasion.TipKey);
        else if (waiting.Exists(IsTitle))
            Screens.Show<NewTitleUI>(TakeCells(IsTitle));
        else if (waiting.Count > 0)
        {
            var special = waiting[0];
            waiting.RemoveAt(0);
            Screens.Show<GetSpecialItemUI>(special.Reward);
        }
        else
            MsgDispatcher.SendMessage(GlobalEventType.AfterDisplayGetItem);
    }

    List<RewardData> TakeCells(Func<Shown, bool> isMeant)
    {
        var together = waiting.Where(isMeant).Take(Cells).ToList();
        waiting.RemoveAll(together.Contains);
        return together.ConvertAll(static shown => shown.Reward);
    }

    bool IsTitle(Shown shown) => GetItemType(shown.Reward.itemId) == ItemhType.SkinTitle;

    bool IsSpecial(Shown shown) =>
        GetItemType(shown.Reward.itemId) is not (ItemhType.None or ItemhType.Currencym or ItemhType.GameItem or ItemhType.ChristmasDesco);

    /// <summary>Things of one occasion share a pop-up.</summary>
    sealed class Occasion(bool showVideo, string tipKey)
    {
        public bool ShowVideo => showVideo;

        public string TipKey => tipKey;
    }

    sealed record Shown(RewardData Reward, Occasion Occasion);
}
