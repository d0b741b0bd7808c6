using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Common;

/// <summary>Coins that burst from where they lie and fly to a counter; the children of a root are the coins.</summary>
public sealed class FlyCoinAnima(GameObject coinRoot, Vector3 targetPos, Action? startCallback, Action? afterFlyCallback)
{
    const float minFlyTime = 0.5f, maxFlyTime = 0.7f;

    readonly Transform? targetTrans;
    Tween flySequence;

    /// <param name="target">Looked at when a flight starts.</param>
    public FlyCoinAnima(GameObject coinRoot, Transform target, Action? startCallback, Action? afterFlyCallback)
        : this(coinRoot, Vector3.Zero, startCallback, afterFlyCallback) => targetTrans = target;

    /// <summary>Puts the coins to where they come from, unless they are flying.</summary>
    /// <param name="count">How many fly; all when there are fewer, or below 0.</param>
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

    /// <summary>One flight at a time.</summary>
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
                flySequence.Insert(0, coin.MoveAlong([coin.Position + Burst(), target], RandomHelper.Random(minFlyTime, maxFlyTime), curved: false));
    }

    /// <summary>The screen closes: nobody hears of the end.</summary>
    public void KillAnimaSqe() => flySequence.Kill();

    static Vector3 Burst()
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
