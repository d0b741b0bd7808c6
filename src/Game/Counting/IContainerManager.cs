using System.Numerics;
using Zoqa.Container;

namespace Zoqa.Counting;

/// <summary>The counting table on the screen.</summary>
public interface IContainerManager
{
    /// <summary>Whether new coins are flying to the trays.</summary>
    bool IsSupplement { get; }

    /// <summary>Shows the saved game.</summary>
    /// <param name="screen">The screen with the templates of trays and coins, and with their parents.</param>
    void Init(CoinActivityPlayUI screen);

    void LocalUpdate(float seconds);

    /// <summary>Deals new coins, unless others are moving or merging. Another deal can be started during a deal.</summary>
    void SupplementItem();

    /// <summary>Opens a tray for which the player has taken a short break.</summary>
    void OpenForBreak(string tray);

    Container GetContainerById(int id);

    /// <inheritdoc cref="IPileBoard{TPile}.TouchedAt"/>
    Container? TouchedAt(Vector2 point);

    /// <inheritdoc cref="IPileBoard{TPile}.Tap"/>
    void Tap(Container tray);

    /// <summary>Called when the screen closes. All moves are already saved, even if their animations have not ended.</summary>
    void OnDispose();

    /// <summary>Writes the saved and the visible coins to the log, for the developer tools.</summary>
    void DebugContainerLog();
}

/// <summary>Registers <see cref="IContainerManager"/> in the application.</summary>
public sealed class ProviderContainerManager : IServiceProvider
{
    public void Register() => App.Singleton<IContainerManager, ContainerManager>();

    public void Init() { }
}
