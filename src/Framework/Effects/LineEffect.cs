using System.Collections;
using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Effect that stretches from one point in the world to another.</summary>
public sealed class LineEffect(
    EffectData config, Vector3 position, Vector3 rotation, Vector3 start, Vector3 end, Transform parent, bool sortEnabled)
    : BaseEffect(config, position, rotation, parent, sortEnabled)
{
    /// <summary>Length of the line's sprite, from its pivot upwards, in local coordinates.</summary>
    const float SpriteLength = 256;

    protected override IEnumerator Play(Transform effect)
    {
        var length = Vector2.Distance(effect.Parent!.LocalPoint(start), effect.Parent.LocalPoint(end));
        effect.Position = start;
        PointUpAlong(effect, end - start);
        effect.LocalScale = effect.LocalScale with { Y = length / SpriteLength };
        return base.Play(effect);
    }
}
