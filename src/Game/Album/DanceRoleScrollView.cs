/*
 * Fills the grid with brands from the config tables and adds space at the bottom of the content.
 */
using Zoqa.Engine;

namespace Zoqa.Album;

/// <summary>A simple grid of the dancers.</summary>
public sealed class DanceRoleScrollView : LoopScrollBaseView<BrandsConfig>
{
    const float BottomMargin = 20;

    /// <summary>
    /// The first test looks for the stage in danceRoleStageSort, the second for the dancer in the
    /// player's stock.
    /// </summary>
    protected override void LoadConfigList() => allConfigList =
        Tables.GetAllBrandConfig(static world => Settings.danceRoleStageSort.Contains(world), IllustrateControl.IsUnlockRole);

    protected override void UpdateContentSize()
    {
        base.UpdateContentSize();
        // Reads the height after the base call; 600 would become 620.
        contentRectTrans.SetSize(Axis.Vertical, contentRectTrans.Size.Y + BottomMargin);
    }
}
