namespace Zoqa.Config;

/// <summary>
/// Tells which cities and drinks of a game mode are available. Each mode registers itself in <see cref="ConfigMgr.Modes"/>.
/// </summary>
public interface IContentMode
{
    /// <summary>
    /// Whether this game has the mode, whatever the date. If not, only its unlocked cities and drinks are listed; cities of fairs
    /// are always listed.
    /// </summary>
    bool IsOpen { get; }

    bool IsCityUnlocked(int id);

    bool IsMilkUnlocked(int id);
}
