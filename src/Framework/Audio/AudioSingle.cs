using Zoqa.Engine;

namespace GameFrame;

/// <summary>Plays one sound at a time: a new one ends it and begins when it has gone, unless a still newer one takes its turn.</summary>
public sealed class AudioSingle(GameObject parent, int nodeId, string name) : AudioCompositeBase(parent, nodeId, name)
{
    /// <summary>Only the first number counts.</summary>
    public override List<int>? Play(params List<int> ids)
    {
        if (ids is not [var id, ..])
            return null;
        if (Actions.Count > 1)
            Actions.RemoveAt(1);
        var action = NewAudio(id);
        if (Actions.Count == 1)
            action.Play();
        else
            Actions[0].Stop();
        return null;
    }

    protected override void OnRemoved() => Actions.FirstOrDefault()?.Play();
}
