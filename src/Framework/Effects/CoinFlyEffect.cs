using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace GameFrame;

/// <summary>Coin that moves back a little, and then flies to a counter.</summary>
public sealed class CoinFlyEffect : Component
{
    public const string Template = "UI/Items/CoinFlyUIEffect";
    public const float FlightTime = 0.5f;

    const float Overshoot = 0.8f;

    public void Fly(Vector3 target, Action onEnd) => Transform.MoveTo(target, FlightTime).Eased(Ease.InBack, Overshoot).OnComplete(onEnd);
}
