/*
 * Fills the list of cities and scrolls it to the city whose postcard is shown.
 */
namespace Zoqa.MainMenu;

/// <summary>The album with the postcards of all cities.</summary>
public class CitysIllustrateUI : AlbumUI
{
    protected override void Awake()
    {
        CloseBy("BackBtn");
        var cities = Get<CityScrollView>("CityScrollView");
        cities.Init();
        // The message is also sent for places of events, which the type check filters out.
        Listen(GlobalEventType.NewCitysIllDetail_Locat, args =>
        {
            if (args[0] is CityConfig city && ConfigMgr.GetTypeByID(city.id) == MilkType.MainGame)
                cities.Follow(city);
        });
    }
}
