using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace GameFrame;

/// <summary>
/// Makes a red dot pulse in step with all others. The animation on the object is disabled, and sampled at the time of <see
/// cref="RPAnimationControl"/>.
/// </summary>
public sealed class RPAnimation : Component
{
    Animation? pulse;

    protected override void Awake()
    {
        pulse = GetComponent<Animation>();
        pulse?.Enabled = false;
    }

    protected override void Update()
    {
        if (!GameObject.AnimationsPaused)
            pulse?.Sample(null, RPAnimationControl.I.timer);
    }
}
