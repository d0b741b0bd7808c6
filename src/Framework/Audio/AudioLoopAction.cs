using Zoqa.Engine;

namespace GameFrame;

/// <summary>Goes on until somebody stops it.</summary>
public sealed class AudioLoopAction(AudioCompositeBase node, GameObject root, AudioData? data) : AudioActionBase(node, root, data)
{
    protected override bool IsLoop => true;

    protected override float EndTime => float.PositiveInfinity;

    public override string ToString() => "loop_" + GetAudioGuid();
}
