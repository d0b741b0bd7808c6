using Zoqa.Engine;

namespace Zoqa.Album;

/// <summary>All dancers of the worlds that the stage shows.</summary>
public sealed class DanceRoleScrollView : LoopScrollBaseView<BrandsConfig>
{
    const float Foot = 20;

    protected override void LoadConfigList() => allConfigList =
        ConfigMgr.Instance.GetAllBrandConfig(static world => ConfigMgr.Instance.settingConfig.danceRoleStageSort.Contains(world), IllustrateControl.IsUnlockRole);

    protected override void UpdateContentSize()
    {
        base.UpdateContentSize();
        contentRectTrans.SetSize(Axis.Vertical, contentRectTrans.Size.Y + Foot);
    }
}
