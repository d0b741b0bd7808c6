using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace GameFrame;

/// <summary>Effect that flies to a point in the world, with its upper end forward, and ends there.</summary>
public sealed class FlyEffect(
    EffectData config, Vector3 position, Vector3 rotation, Vector3 target, float seconds, Transform parent, bool sortEnabled)
    : BaseEffect(config, position, rotation, parent, sortEnabled)
{
    protected override IEnumerator Play(Transform effect)
    {
        PointUpAlong(effect, target - effect.Position);
        yield return effect.MoveTo(target, seconds);
    }
}
