namespace Zoqa.Config;

/// <summary>What a mode of the game tells about its cities and drinks. Each mode registers itself in <see cref="ConfigMgr.Modes"/>.</summary>
public interface IContentMode
{
    /// <summary>
    /// Whether the mode can be played now. While it cannot, only those of its drinks and cities are listed that the player knows,
    /// and all cities of city events.
    /// </summary>
    bool IsOpen { get; }

    bool IsCityUnlocked(int id);

    bool IsMilkUnlocked(int id);
}
