using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace GameFrame;

/// <summary>
/// Keeps the object's looping animation in time with the music, so that all dancers are in step. The lengths of the clip and the
/// tune must fit together.
/// </summary>
public sealed class MusicSync : Component
{
    /// <summary>
    /// Seconds by which the animation may be out of time before it is corrected. The player does not notice a smaller difference.
    /// </summary>
    const float MaxDeviation = 0.06f;

    Animation? dance;
    float lastPosition;

    protected override void Awake() => dance = GetComponent<Animation>();

    // Without music, the game's time keeps all dancers in step.
    protected override void OnEnable() => dance?.Position = (float)Time.Now;

    protected override void Update()
    {
        var now = AudioMonoCtl.I.PlayingPosition;
        // Without a sound device, the position of the music never changes.
        if (dance == null || now == lastPosition)
            return;
        lastPosition = now;
        if (MathF.Abs(dance.Position - now) > MaxDeviation)
            dance.Position = now;
    }
}
