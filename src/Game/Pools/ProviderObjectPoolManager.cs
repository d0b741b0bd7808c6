/*
 * Binds the pool as one shared instance, then gives it a parent object that outlives scene
 * changes, so Register has to run before Init.
 */
using Zoqa.Container;
using Zoqa.Engine;

namespace Zoqa.Pools;

/// <summary>Registers <see cref="IObjectPoolManager"/> in the application.</summary>
public sealed class ProviderObjectPoolManager : IServiceProvider
{
    public void Register() => App.Singleton<IObjectPoolManager, SceneObjectPool>();

    public void Init()
    {
        var root = new GameObject("Recycle");
        root.KeepAcrossScenes();
        App.Make<IObjectPoolManager>().Init(root.Transform);
    }
}
