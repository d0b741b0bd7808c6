/*
 * Fills its picture and words once, in Awake, from a single randomly drawn city, so that the name
 * shown belongs to the picture.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Ads;

/// <summary>An invented advert for a city of the game.</summary>
public sealed class Advert : Component
{
    public Image picture { get; set; } = null!;

    public Text words { get; set; } = null!;

    protected override void Awake()
    {
        var city = RandomHelper.Random<CityConfig>([.. Tables.GetAllCityConfigList()]);
        picture.ShowCity(city.cityBg);
        words.SetLang("Advert_city", new Lang { key = city.name });
    }
}
