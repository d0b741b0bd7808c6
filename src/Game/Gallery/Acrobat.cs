using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A figure that turns somersaults. The first one converts its UI images to sprites.</summary>
public sealed class Acrobat : Component
{
    const float Height = 120, Seconds = 0.9f;

    float floor;

    public Button Jump { get; set; } = null!;

    protected override void Start()
    {
        floor = Transform.LocalPosition.Y;
        Jump.Clicked += Turn;
    }

    void Turn()
    {
        if (GetComponent<TestChangeMono>() is { } images)
        {
            images.ChangeTo3D();
            Transform.LocalScale = new(Sprite.PixelsPerUnit);
        }
        Tween.KillAll(Transform);
        Transform.LocalRotation = Quaternion.Identity;
        Transform.RotateBy(new Vector3(0, 0, -360), Seconds).Eased(Ease.InOutSine);
        Tween.To(Transform, static t => 0f, (t, way) => t.LocalPosition = t.LocalPosition with { Y = floor + Height * MathF.Sin(way * MathF.PI) }, 1, Seconds);
    }
}
