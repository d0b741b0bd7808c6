using Zoqa.Engine;

namespace GameFrame;

/// <summary>Playback that is repeated until it is stopped.</summary>
public sealed class AudioLoopAction(AudioCompositeBase node, GameObject root, AudioData? data) : AudioActionBase(node, root, data)
{
    protected override bool IsLoop => true;

    protected override float EndTime => float.PositiveInfinity;

    public override string ToString() => "loop_" + GetAudioGuid();
}
