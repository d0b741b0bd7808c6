using Zoqa.Container;

namespace Zoqa.Guide;

/// <summary>
/// Registers the existing <see cref="IRedDotSystem"/> in the application. It already contains the triggers of all features.
/// </summary>
public sealed class ProviderRedDotSystem : IServiceProvider
{
    public void Register() => App.Singleton<IRedDotSystem>(static () => RedDotSystem.I);

    public void Init() => App.Make<IRedDotSystem>();
}
