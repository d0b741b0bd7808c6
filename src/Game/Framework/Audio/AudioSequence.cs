/*
 * Starts a sound at once only when it is alone in Actions; otherwise OnRemoved starts whichever is
 * first by then.
 */
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Plays one sound after the other; endless ones only once.</summary>
public sealed class AudioSequence(GameObject parent, int nodeId, string name) : AudioCompositeBase(parent, nodeId, name)
{
    public override List<int>? Play(params List<int> ids)
    {
        foreach (var id in ids)
        {
            // An endless sound would keep those behind it waiting.
            var action = NewAudio(getAudioType(id) is not AudioActionType.Loop and var type ? type : AudioActionType.Once, id);
            if (Actions.Count == 1)
                action.Play();
        }
        return null;
    }

    protected override void OnRemoved() => Actions.FirstOrDefault()?.Play();
}
