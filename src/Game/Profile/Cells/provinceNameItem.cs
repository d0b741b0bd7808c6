using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>A stamp on the player's card, with the number of cities that the player has reached in a region.</summary>
public sealed class provinceNameItem(AreaConfig area, List<CityConfig> cities) : BaseItem
{
    protected override void Awake()
    {
        var reached = cities.Count(static city => Tables.Modes[MilkType.MainGame].IsCityUnlocked(city.id));
        gameObject.GetComponent<StateComponent>()!.SetState(reached == 0 ? "Lock" : reached < cities.Count ? "Open" : "Done");
        Get<Text>("texName").Value = reached == 0 ? "" : Lang.Text(area.areaName);
        Get<Text>("texCount").Value = $"{reached}/{cities.Count}";
        if (cities.Count > 0)
            Get<Image>("imgIcon").SetSpriteNew(cities[0].BadgeName, AtlasConst.CityIconAtlasName);
    }
}
