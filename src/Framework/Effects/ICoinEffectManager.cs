using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Shows that somebody was paid: by a text that rises, or by coins on their way to a counter.</summary>
public interface ICoinEffectManager
{
    void SpawnCoinEffect(Transform parent, string content, Vector2 worldPos);

    /// <summary>Above all screens.</summary>
    /// <inheritdoc cref="SpawnCoinEffect"/>
    void SpawnCoinEffectTop(string content, Vector2 worldPos);

    void SpawnSingleCoinFlyEffect(Vector3 startWorldPos, Vector3 endWorldPos, Action? singleCallback = null);

    /// <summary>Several coins, one after the other.</summary>
    /// <param name="singleCallback">Called by each of them when it arrives.</param>
    /// <param name="layer">They fly in it; by default above all screens.</param>
    void SpawnCoinFlyEffects(Vector3 startWorldPos, Vector3 endWorldPos, Action? singleCallback, int count, float delayTime, Transform? layer = null);
}
