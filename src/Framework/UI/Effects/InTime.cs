using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace GameFrame;

/// <summary>
/// Keeps the looping clip of its object in time with the music. Clips and tunes whose lengths fit each other stay together,
/// and all dancers with them.
/// </summary>
public sealed class InTime : Component
{
    /// <summary>Nobody sees that a step comes so much too early or too late.</summary>
    const float Unseen = 0.06f;

    Animation? dance;
    float heard;

    protected override void Awake() => dance = GetComponent<Animation>();

    /// <summary>Where nothing is heard, all still dance in step.</summary>
    protected override void OnEnable() => dance?.Position = (float)Time.Now;

    protected override void Update()
    {
        var now = AudioMonoCtl.I.PlayingPosition;
        // Without a sound device the music stands still.
        if (dance == null || now == heard)
            return;
        heard = now;
        if (MathF.Abs(dance.Position - now) > Unseen)
            dance.Position = now;
    }
}
