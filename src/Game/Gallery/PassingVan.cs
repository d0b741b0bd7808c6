/*
 * Plays a squeeze or a hop on one shared tween, so that starting either one first completes the
 * other.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Gallery;

/// <summary>A van that is squeezed when touched, hops after a tap, and sends up hearts after a long press.</summary>
public sealed class PassingVan : Component
{
    const float HopTime = 0.18f, Pressed = 0.92f;
    const float Height = 60;

    Tween motion;

    public AudioSource Horn { get; set; } = null!;

    public ParticleSystem Hearts { get; set; } = null!;

    protected override void Awake()
    {
        GetComponent<ModelClick>()!.clickEvent += () =>
        {
            // Completing the running tween restores the scale before it is read below. Otherwise
            // quick taps would add up: 0.92 * 0.92 is about 0.85.
            motion.Kill(complete: true);
            motion = Transform.ScaleTo(new Vector3(1, Pressed, 1) * Transform.LocalScale, HopTime / 2).Looped(2, yoyo: true);
        };
        var press = GetComponent<LongPressOrClickEventTrigger>()!;
        press.onLongPress.AddRemoveListener(() => Hearts.Play());
        press.onClick += () =>
        {
            Horn.Play();
            motion.Kill(complete: true);
            // HopTime covers one direction, so rising and falling take 0.36 seconds together.
            motion = Transform.LocalMoveTo(Transform.LocalPosition + new Vector3(0, Height, 0), HopTime).Eased(Ease.OutQuad).Looped(2, yoyo: true);
        };
    }
}
