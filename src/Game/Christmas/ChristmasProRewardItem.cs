/*
 * Binds one present to the gift item: its content is fixed at construction, while the tree is
 * asked again at each refresh whether it is reached and taken.
 */
namespace Zoqa.Christmas;

/// <summary>A present for a number of points on the tree.</summary>
public sealed class ChristmasProRewardItem(ChristmasTreeProRewardConfig present) : ChristmasGiftItem(present.points,
    ChristmasActControl.ContentOf(present.rewards, Tree.IsTaken(present)),
    () => Tree.IsReached(present), () => Tree.IsTaken(present), () => Tree.Take(present))
{
    protected override (string Button, string Worth, string Frame, string Bubble, string Sheet, string Title) Names =>
        ("btn_reward", "texPoint", "imgFrame", "imgLeftShowPoint", "imgLeftShow", "objTitleInfoLeft");

    /// <summary>
    /// Must be static, because the arguments of the base constructor use it and cannot refer to the
    /// instance.
    /// </summary>
    static ChristmasTreeControl Tree => ChristmasActControl.I.Tree;
}
