using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace GameFrame;

/// <summary>
/// Playback that fades in and out, also when it is stopped. Stopping it again while it fades out ends it immediately.
/// </summary>
public class AudioFadeAction(AudioCompositeBase node, GameObject root, AudioData? data) : AudioActionBase(node, root, data)
{
    const float FadeTime = 1;

    bool isFadingOut;

    protected override float StartVolume => 0;

    public override void Stop()
    {
        if (Source == null || isFadingOut)
            End(announce: false);
        else
            Run(FadeOutAndEnd());
    }

    protected override IEnumerator Sound()
    {
        isFadingOut = false;
        Source!.FadeTo(Volume, FadeTime);
        while (IsBefore(EndTime - FadeTime))
            yield return null;
        yield return FadeOut();
    }

    public override string ToString() => "fade_" + GetAudioGuid();

    IEnumerator FadeOut()
    {
        isFadingOut = true;
        Tween.KillAll(Source!);
        yield return Source!.FadeTo(0, FadeTime);
    }

    IEnumerator FadeOutAndEnd()
    {
        yield return FadeOut();
        End();
    }
}
