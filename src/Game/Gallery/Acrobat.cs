/*
 * Turns a figure once in the air per click, with tweens of equal length for angle and height.
 * Start stores the resting height that every jump is measured from.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A figure that turns somersaults. Its images belong to a canvas; the first jump converts them to sprites.</summary>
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
        // A click in mid-air drops the running jump, and the next one begins upright from the
        // floor.
        Tween.KillAll(Transform);
        Transform.LocalRotation = Quaternion.Identity;
        Transform.RotateBy(new Vector3(0, 0, -360), Seconds).Eased(Ease.InOutSine);
        Tween.To(Transform, static _ => 0f, Rise, 1, Seconds);
    }

    /// <summary>
    /// Half a sine wave: at progress 0.5 the figure is 120 above the floor, at 0 and 1 it stands on
    /// it.
    /// </summary>
    void Rise(Transform figure, float progress) =>
        figure.LocalPosition = figure.LocalPosition with { Y = floor + Height * MathF.Sin(progress * MathF.PI) };
}
