namespace Zoqa.Album;

/// <summary>A simple grid of the drinks of a place.</summary>
public sealed class CityIllustrateMilkTeaScrollView : LoopScrollBaseView<MilkTeaConfig>
{
    CityConfig place = new();

    public override void Init(params object[] args)
    {
        place = (CityConfig)args[0];
        Init();
    }

    protected override void LoadConfigList() => allConfigList = Tables.GetCityMilkTeaConfigListByTypeID(place.id) ?? [];
}
