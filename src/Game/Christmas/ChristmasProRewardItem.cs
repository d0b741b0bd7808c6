namespace Zoqa.Christmas;

/// <summary>What so many points on the tree bring.</summary>
public sealed class ChristmasProRewardItem(ChristmasTreeProRewardConfig present) : ChristmasGiftItem(present.points,
    ChristmasActControl.ContentOf(present.rewards, Tree.IsTaken(present)),
    () => Tree.IsReached(present), () => Tree.IsTaken(present), () => Tree.Take(present))
{
    protected override (string Button, string Worth, string Frame, string Bubble, string Sheet, string Title) Names =>
        ("btn_reward", "texPoint", "imgFrame", "imgLeftShowPoint", "imgLeftShow", "objTitleInfoLeft");

    static ChristmasTreeControl Tree => ChristmasActControl.I.Tree;
}
