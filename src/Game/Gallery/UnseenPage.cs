using Zoqa.Engine;

namespace Zoqa.Gallery;

/// <summary>A red dot on the link to a page that the player has not seen yet.</summary>
public sealed class UnseenPage : RedDotItemBase
{
    public PageLink Way { get; set; } = null!;

    protected override int[] RedDotTypes => [Way.Number];

    protected override void RefreshRedDot(bool show) => GameObject.SetActive(show);
}

/// <summary>Shows the red dot of a page until the player has seen the page.</summary>
sealed class PageTrigger(HashSet<int> seen, int page) : RedDotTriggerBase
{
    public override bool ShowRedDot(RedDotArgsBase? args) => !seen.Contains(page);
}
