namespace Zoqa.Config;

/// <summary>What a mode of the game tells about its cities and drinks. Each mode registers itself in <see cref="ConfigMgr.Modes"/>.</summary>
public interface IContentMode
{
    /// <summary>
    /// Whether the game has the mode, on whatever day it can be played. Without it only those of its drinks and cities are listed
    /// that the player knows, and all cities of city events.
    /// </summary>
    bool IsOpen { get; }

    bool IsCityUnlocked(int id);

    bool IsMilkUnlocked(int id);
}
