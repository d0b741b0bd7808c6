/*
 * Plays rising texts and flying coins on objects borrowed from a pool. The public methods choose a
 * parent and a start point, and all of them end in Spawn, which places the object and starts its
 * animation. The animation's end callback gives the object back. A series of coins runs as a
 * coroutine, so the caller does not wait for it.
 */
using System.Collections;
using System.Numerics;
using Zoqa.Container;
using Zoqa.Engine;

namespace GameFrame;

sealed class CoinEffectManager : ICoinEffectManager
{
    const string TopNode = "UIEffect";

    static Transform Top => GameFrameEntry.GetModule<UIModule>()._GetUINode(TopNode);

    public void SpawnCoinEffect(Transform parent, string content, Vector2 worldPos) =>
        Spawn<CoinEffect>(CoinEffect.Template, parent, new(worldPos, 0), (effect, onEnd) => effect.Rise(content, onEnd));

    public void SpawnCoinEffectTop(string content, Vector2 worldPos) => SpawnCoinEffect(Top, content, worldPos);

    public void SpawnSingleCoinFlyEffect(Vector3 startWorldPos, Vector3 endWorldPos, Action? singleCallback) =>
        Fly(startWorldPos, endWorldPos, singleCallback, Top);

    public void SpawnCoinFlyEffects(
        Vector3 startWorldPos, Vector3 endWorldPos, Action? singleCallback, int count, float delayTime, Transform? layer = null)
    {
        var flights = CoinFlyRoutine(startWorldPos, endWorldPos, singleCallback, count, delayTime, layer ?? Top);
        App.Make<ICoroutineManager>().StartCoroutine(flights);
    }

    /// <summary>
    /// Adding the delegates returns the coin to the pool before the callback runs; a null callback
    /// leaves just the return.
    /// </summary>
    static void Fly(Vector3 start, Vector3 end, Action? callback, Transform layer) =>
        Spawn<CoinFlyEffect>(CoinFlyEffect.Template, layer, start, (coin, onEnd) => coin.Fly(end, onEnd + callback));

    static IEnumerator CoinFlyRoutine(Vector3 start, Vector3 end, Action? callback, int count, float delayTime, Transform layer)
    {
        // With a count of 3 and a delay of 0.1, coins are requested at about 0, 0.1 and 0.2
        // seconds. A count of 0 requests none.
        for (var i = 0; i < count; i++)
        {
            Fly(start, end, callback, layer);
            yield return new WaitForSeconds(delayTime);
        }
    }

    /// <summary>
    /// Plays an effect with an object from the pool, and returns the object to the same pool afterwards, even if a restart of the
    /// game has created another pool in the meantime.
    /// </summary>
    static void Spawn<T>(string path, Transform parent, Vector3 position, Action<T, Action> play) where T : Component
    {
        var pool = GameFrameEntry.GetModule<ObjectPoolManager>().NormalPool;
        pool.Spawn(path, made =>
        {
            // Without the object or its component nothing plays, so the caller's callback is not
            // called either.
            if (made?.GetComponent<T>() is not { } effect)
                return;
            made.Transform.SetParent(parent);
            // Set after the parent, so that changing the parent cannot shift the start point.
            made.Transform.Position = position;
            made.Transform.LocalScale = Vector3.One;
            play(effect, () =>
            {
                if (made.Exists())
                    pool.UnSpawn(made);
            });
        });
    }
}
