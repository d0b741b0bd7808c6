namespace Zoqa.Config;

/// <summary>What a mode of the game tells about its cities and drinks. Each mode registers itself in <see cref="ConfigMgr.Modes"/>.</summary>
public interface IContentMode
{
    /// <summary>
    /// Whether the mode can be played now. While it cannot, its drinks and cities are not listed; but the cities of city events
    /// always are, and those that the winter festival has brought stay.
    /// </summary>
    bool IsOpen { get; }

    bool IsCityUnlocked(int id);

    bool IsMilkUnlocked(int id);
}
