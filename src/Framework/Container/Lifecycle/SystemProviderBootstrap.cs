using Zoqa.Engine;

namespace Zoqa.Container;

/// <summary>Registers the providers that sit on a scene object and below, then those added by hand.</summary>
public class SystemProviderBootstrap(Component component) : IBootstrap
{
    readonly List<IServiceProvider> componentProviders =
        component.GameObject.GetComponentsInChildren<IServiceProvider>();

    IServiceProvider?[] customProviders = [];

    /// <summary>Sets the further providers, in place of those set before.</summary>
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

/// <summary>The same for the providers of a single scene.</summary>
public sealed class SceneProviderBootstrap(Component component) : SystemProviderBootstrap(component);
