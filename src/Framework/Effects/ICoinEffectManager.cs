using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Shows that the player has received money, with a rising text or with coins that fly to a counter.</summary>
public interface ICoinEffectManager
{
    /// <summary>Shows a text that rises from a point, such as "+50".</summary>
    void SpawnCoinEffect(Transform parent, string content, Vector2 worldPos);

    /// <summary>Like <see cref="SpawnCoinEffect"/>, but above all screens.</summary>
    void SpawnCoinEffectTop(string content, Vector2 worldPos);

    void SpawnSingleCoinFlyEffect(Vector3 startWorldPos, Vector3 endWorldPos, Action? singleCallback = null);

    /// <summary>Makes several coins fly, one after the other.</summary>
    /// <param name="singleCallback">Called whenever a coin arrives.</param>
    /// <param name="layer">Parent of the coins; by default a layer above all screens.</param>
    /// <param name="delayTime">Seconds between two coins.</param>
    void SpawnCoinFlyEffects(
        Vector3 startWorldPos, Vector3 endWorldPos, Action? singleCallback, int count, float delayTime, Transform? layer = null);
}
