using Zoqa.Engine;

namespace Zoqa.Container;

/// <summary>Registers the providers among the components of an object and its children, and then the custom ones.</summary>
public class SystemProviderBootstrap(Component component) : IBootstrap
{
    readonly List<IServiceProvider> componentProviders =
        component.GameObject.GetComponentsInChildren<IServiceProvider>();

    IServiceProvider?[] customProviders = [];

    /// <summary>Sets the custom providers. Replaces those of an earlier call.</summary>
    public void AddCustomProviders(params IServiceProvider?[] providers) => customProviders = providers;

    public void Bootstrap()
    {
        foreach (var provider in componentProviders.Concat(customProviders).OfType<IServiceProvider>())
        {
            if (!App.IsRegistered(provider))
                App.Register(provider);
        }
    }
}

/// <summary>Registers the providers of a single scene. The game has no such providers at present.</summary>
public sealed class SceneProviderBootstrap(Component component) : SystemProviderBootstrap(component);
