using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Shows developers how many entries of the album the player knows. Players cannot open this screen.</summary>
public sealed class GameCollectionTestUI : BaseUI
{
    protected override void Awake()
    {
        CloseBy("dim", "Image");
        var drinks = DrinkGroup.OfCities().Concat(DrinkGroup.OfEvents()).ToList();
        var guests = AlbumGuest.All();
        Get<Text>("Text").Value = $"""
            {drinks.Sum(static group => group.Known)}/{drinks.Sum(static group => group.Drinks.Count)} drinks
            {guests.Count(static guest => guest.IsKnown)}/{guests.Count} guests
            {Places.Cities().Concat(Places.OfFairs()).Count(Places.IsKnown)}/{Places.Cities().Count + Places.OfFairs().Count} places
            """;
    }
}
