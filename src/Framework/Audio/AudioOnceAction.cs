/*
 * Adds to the base action only a text form, such as once_7.
 */
using Zoqa.Engine;

namespace GameFrame;

public sealed class AudioOnceAction(AudioCompositeBase node, GameObject root, AudioData? data) : AudioActionBase(node, root, data)
{
    public override string ToString() => "once_" + GetAudioGuid();
}
