namespace Zoqa.Fairs;

/// <summary>The stops and drinks of all fairs, for the player's collections.</summary>
sealed class FairContent(CityEventControl fairs) : IContentMode
{
    public bool IsOpen => fairs.IsActivityOpen;

    /// <summary>Whether the player has reached a stop.</summary>
    public bool IsCityUnlocked(int id) =>
        Tables.dicCityEventLevel.GetValueOrDefault(id) is { } stop
            && fairs.FairOf(stop.eventID) is { Record.HasBegun: true } fair && fair.Stop >= stop.level;

    /// <summary>Whether a drink has been available to the player.</summary>
    public bool IsMilkUnlocked(int id) =>
        Tables.dicCityEventMilkTea.GetValueOrDefault(id) is { } drink
            && fairs.FairOf(drink.eventID) is { Record.HasBegun: true } fair && fair.Level.IsKnown(id);
}
