using System.Collections;
using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Spans from one point of the world to another.</summary>
public sealed class LineEffect(EffectData config, Vector3 position, Vector3 rotation, Vector3 start, Vector3 end, Transform parent, bool sortEnabled)
    : BaseEffect(config, position, rotation, parent, sortEnabled)
{
    /// <summary>So long is the picture of a line, from its pivot upwards.</summary>
    const float PictureLength = 256;

    protected override IEnumerator Play(Transform shown)
    {
        var length = Vector2.Distance(shown.Parent!.LocalPoint(start), shown.Parent.LocalPoint(end));
        shown.Position = start;
        PointUpAlong(shown, end - start);
        shown.LocalScale = shown.LocalScale with { Y = length / PictureLength };
        return base.Play(shown);
    }
}
