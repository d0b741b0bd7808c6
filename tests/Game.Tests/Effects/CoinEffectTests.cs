/*
 * Sends two flights of three coins through the effect manager of the running game and checks their
 * timing and the reuse of their objects.
 */
using System.Numerics;
using Zoqa.Container;
using Zoqa.Engine;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Effects;

public sealed class CoinEffectTests : GameRun
{
    [Fact]
    public void Coins_fly_one_by_one_and_are_reused()
    {
        Open();
        RunUntil(static () => GameStartEntry.EnterGame);
        var manager = App.Make<ICoinEffectManager>();
        var arrived = new List<double>();
        for (var flight = 0; flight < 2; flight++)
        {
            arrived.Clear();
            manager.SpawnCoinFlyEffects(Vector3.Zero, Vector3.One, () => arrived.Add(Time.Now), 3, 0.1f);
            manager.SpawnCoinEffectTop("+20", Vector2.Zero);
            RunUntil(() => arrived.Count == 3);
            // Coins start 0.1 seconds apart, so the third arrives 2 × 0.1 = 0.2 seconds after the
            // first, compared to one decimal place.
            Assert.Equal(0.2, arrived[2] - arrived[0], 1);
        }
        var end = Time.Now + 2;
        RunUntil(() => Time.Now > end);
        // Six coins flew, yet only three objects exist, inactive ones included.
        Assert.Equal((3, 0), (GameObject.FindObjectsOfType<CoinFlyEffect>(true).Count, GameObject.FindObjectsOfType<CoinEffect>().Count));
        Assert.Empty(Errors);
    }
}
