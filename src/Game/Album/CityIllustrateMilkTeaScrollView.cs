namespace Zoqa.Album;

/// <summary>The menu of a place.</summary>
public sealed class CityIllustrateMilkTeaScrollView : LoopScrollBaseView<MilkTeaConfig>
{
    CityConfig place = new();

    public override void Init(params object[] args)
    {
        place = (CityConfig)args[0];
        Init();
    }

    protected override void LoadConfigList() => allConfigList = ConfigMgr.Instance.GetCityMilkTeaConfigListByTypeID(place.id) ?? [];
}
