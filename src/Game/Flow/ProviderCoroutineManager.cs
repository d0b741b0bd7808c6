using Zoqa.Container;

namespace Zoqa.Flow;

/// <summary>Brings <see cref="ICoroutineManager"/> into the application.</summary>
public sealed class ProviderCoroutineManager : IServiceProvider
{
    public void Register() => App.Singleton<ICoroutineManager>(static () => new CoroutineManager());

    public void Init() => App.Make<ICoroutineManager>().Init();
}
