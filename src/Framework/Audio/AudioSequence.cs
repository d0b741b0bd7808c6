/*
 * Plays the first action of a queue and starts the next one when an action is removed.
 */
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Node that plays one sound after the other.</summary>
public sealed class AudioSequence(GameObject parent, int nodeId, string name) : AudioCompositeBase(parent, nodeId, name)
{
    protected override bool PlaysLoops => false;

    public override List<int>? Play(params List<int> ids)
    {
        foreach (var id in ids)
        {
            var action = NewAudio(id);
            // True only if the node was idle: for ids 5 and 6, 5 starts and 6 waits.
            if (Actions.Count == 1)
                action.Play();
        }
        return null;
    }

    protected override void OnRemoved() => Actions.FirstOrDefault()?.Play();
}
