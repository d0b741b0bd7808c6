using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Common;

/// <summary>Makes coins burst apart and fly to a counter. The coins are the children of a root object.</summary>
public sealed class FlyCoinAnima(GameObject coinRoot, Vector3 targetPos, Action? startCallback, Action? afterFlyCallback)
{
    const float minFlyTime = 0.5f, maxFlyTime = 0.7f;

    readonly Transform? targetTrans;
    Tween flySequence;

    /// <param name="target">The counter. Its position is read when a flight starts.</param>
    public FlyCoinAnima(GameObject coinRoot, Transform target, Action? startCallback, Action? afterFlyCallback)
        : this(coinRoot, Vector3.Zero, startCallback, afterFlyCallback) => targetTrans = target;

    /// <summary>Places the coins where their flight begins, unless they are already flying.</summary>
    /// <param name="count">Number of coins that fly; a negative number for all.</param>
    public void UpdateStartState(Vector3 position, int count)
    {
        if (flySequence.IsRunning)
            return;
        coinRoot.Transform.Position = position;
        for (var i = 0; i < coinRoot.Transform.ChildCount; i++)
            coinRoot.Transform.GetChild(i).GameObject.SetActive(count < 0 || i < count);
    }

    public void UpdateTargetPos(Vector3 position) => targetPos = position;

    public void SetAfterCoinFlyCom(Action? callback) => afterFlyCallback = callback;

    /// <summary>Starts a flight, unless one is running.</summary>
    public void StartFlyCoin()
    {
        if (flySequence.IsRunning)
            return;
        startCallback?.Invoke();
        coinRoot.SetActive(true);
        flySequence = Tween.Sequence().Unscaled().OnComplete(Land);
        var target = targetTrans.OrNull()?.Position ?? targetPos;
        for (var i = 0; i < coinRoot.Transform.ChildCount; i++)
            if (coinRoot.Transform.GetChild(i) is { GameObject.ActiveSelf: true } coin)
            {
                var apart = coin.Position + RandomDirection();
                var seconds = RandomHelper.Random(minFlyTime, maxFlyTime);
                flySequence.Insert(0, coin.MoveAlong([apart, target], seconds, curved: false));
            }
    }

    /// <summary>Stops the flight without a callback. Call it when the screen closes.</summary>
    public void KillAnimaSqe() => flySequence.Kill();

    static Vector3 RandomDirection()
    {
        var (sin, cos) = MathF.SinCos(RandomHelper.Random(0, MathF.Tau));
        return new(cos, sin, 0);
    }

    void Land()
    {
        afterFlyCallback?.Invoke();
        coinRoot.SetActive(false);
        coinRoot.RectTransform.AnchoredPosition = Vector2.Zero;
        for (var i = 0; i < coinRoot.Transform.ChildCount; i++)
            coinRoot.Transform.GetChild(i).GameObject.RectTransform.AnchoredPosition = Vector2.Zero;
    }
}
