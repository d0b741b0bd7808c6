using System.Collections;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Playback that is repeated until it is stopped, and fades in and out each time.</summary>
public sealed class AudioLoopFadeAction(AudioCompositeBase node, GameObject root, AudioData? data) : AudioFadeAction(node, root, data)
{
    protected override bool IsLoop => true;

    protected override IEnumerator Sound()
    {
        while (IsSounding)
        {
            yield return base.Sound();
            Source!.Position = StartTime;
        }
    }

    public override string ToString() => "loopFade_" + GetAudioGuid();
}
