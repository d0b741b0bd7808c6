using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace GameFrame;

/// <summary>Marks a red dot and lets it beat in step with all others: the clip on it is never played by itself.</summary>
public sealed class RPAnimation : Component
{
    Animation? beat;

    protected override void Awake()
    {
        beat = GetComponent<Animation>();
        beat?.Enabled = false;
    }

    protected override void Update()
    {
        if (!GameObject.StandsStill)
            beat?.Sample(null, RPAnimationControl.I.timer);
    }
}
