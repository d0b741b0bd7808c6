using Zoqa.Container;

namespace GameFrame;

/// <summary>Registers the <see cref="ICoinEffectManager"/> with the application.</summary>
public sealed class ProviderCoinEffectManager : IServiceProvider
{
    public void Register() => App.Singleton<ICoinEffectManager, CoinEffectManager>();

    public void Init() { }
}
