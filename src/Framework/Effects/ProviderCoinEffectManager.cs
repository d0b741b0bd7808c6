using Zoqa.Container;

namespace GameFrame;

/// <summary>Brings <see cref="ICoinEffectManager"/> into the application.</summary>
public sealed class ProviderCoinEffectManager : IServiceProvider
{
    public void Register() => App.Singleton<ICoinEffectManager, CoinEffectManager>();

    public void Init() { }
}
