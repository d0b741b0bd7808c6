using Zoqa.Engine;

namespace Zoqa.Gallery;

/// <summary>A red dot on the way to a page, until somebody has been there.</summary>
public sealed class UnseenPage : RedDotItemBase
{
    public PageLink Way { get; set; } = null!;

    protected override int[] RedDotTypes => [Way.Number];

    protected override void RefreshRedDot(bool show) => GameObject.SetActive(show);
}

/// <summary>Knows whether a page was seen.</summary>
sealed class PageTrigger(HashSet<int> seen, int page) : RedDotTriggerBase
{
    public override bool ShowRedDot(RedDotArgsBase? args) => !seen.Contains(page);
}
