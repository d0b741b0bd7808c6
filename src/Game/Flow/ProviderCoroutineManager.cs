/*
 * Register must run before Init, because Init fetches the singleton from the container and
 * initializes it.
 */
using Zoqa.Container;

namespace Zoqa.Flow;

/// <summary>Registers the <see cref="ICoroutineManager"/> service.</summary>
public sealed class ProviderCoroutineManager : IServiceProvider
{
    public void Register() => App.Singleton<ICoroutineManager>(static () => new CoroutineManager());

    public void Init() => App.Make<ICoroutineManager>().Init();
}
