using Zoqa.Container;

namespace Zoqa.Guide;

/// <summary>Brings <see cref="IRedDotSystem"/> into the application: the one that has the triggers of all features already.</summary>
public sealed class ProviderRedDotSystem : IServiceProvider
{
    public void Register() => App.Singleton<IRedDotSystem>(static () => RedDotSystem.I);

    public void Init() => App.Make<IRedDotSystem>();
}
