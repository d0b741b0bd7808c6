using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>A stamp in the travel book: how many cities of a region the player has seen.</summary>
public sealed class provinceNameItem(AreaConfig area, List<CityConfig> cities) : BaseItem
{
    protected override void Awake()
    {
        var seen = cities.Count(static city => ConfigMgr.Instance.Modes[MilkType.MainGame].IsCityUnlocked(city.id));
        gameObject.GetComponent<StateComponent>()!.SetState(seen == 0 ? "Lock" : seen < cities.Count ? "Open" : "Done");
        Get<Text>("texName").Value = seen == 0 ? "" : Lang.Text(area.areaName);
        Get<Text>("texCount").Value = $"{seen}/{cities.Count}";
        if (cities.Count > 0)
            Get<Image>("imgIcon").SetSpriteNew(cities[0].BadgeName, AtlasConst.CityIconAtlasName);
    }
}
