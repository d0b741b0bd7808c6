namespace Zoqa.Fairs;

/// <summary>The stops and drinks of all fairs.</summary>
sealed class FairContent(CityEventControl fairs) : IContentMode
{
    public bool IsOpen => fairs.IsActivityOpen;

    /// <summary>The player has been there.</summary>
    public bool IsCityUnlocked(int id) =>
        ConfigMgr.Instance.dicCityEventLevel.GetValueOrDefault(id) is { } stop && fairs.FairOf(stop.eventID) is { Record.HasBegun: true } fair && fair.Stop >= stop.level;

    /// <summary>He has been able to serve it.</summary>
    public bool IsMilkUnlocked(int id) =>
        ConfigMgr.Instance.dicCityEventMilkTea.GetValueOrDefault(id) is { } drink && fairs.FairOf(drink.eventID) is { Record.HasBegun: true } fair && fair.Level.IsKnown(id);
}
