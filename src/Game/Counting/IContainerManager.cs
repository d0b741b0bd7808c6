using System.Numerics;
using Zoqa.Container;

namespace Zoqa.Counting;

/// <summary>The counting table on the screen.</summary>
public interface IContainerManager
{
    /// <summary>New coins are on their way.</summary>
    bool IsSupplement { get; }

    /// <summary>Shows the table as it is saved.</summary>
    /// <param name="screen">Has the templates of trays and coins, and the places for them.</param>
    void Init(CoinActivityPlayUI screen);

    void LocalUpdate(float seconds);

    /// <summary>Lets new coins come, unless others are moved or merge. During a deal one more is taken.</summary>
    void SupplementItem();

    /// <summary>Opens a tray that the player took a short break for.</summary>
    void OpenForBreak(string tray);

    Container GetContainerById(int id);

    /// <inheritdoc cref="IPileBoard{TPile}.TouchedAt"/>
    Container? TouchedAt(Vector2 point);

    /// <inheritdoc cref="IPileBoard{TPile}.Tap"/>
    void Tap(Container tray);

    /// <summary>The screen goes. What happened is saved, however much of it was seen.</summary>
    void OnDispose();

    /// <summary>For the developer panel: what lies on the table, and what is seen of it.</summary>
    void DebugContainerLog();
}

/// <summary>Brings <see cref="IContainerManager"/> into the application.</summary>
public sealed class ProviderContainerManager : IServiceProvider
{
    public void Register() => App.Singleton<IContainerManager, ContainerManager>();

    public void Init() { }
}
