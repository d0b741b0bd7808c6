using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Node that plays one sound at a time. A new sound stops the current one and starts when that has ended, unless an even newer
/// one has replaced it by then.
/// </summary>
public sealed class AudioSingle(GameObject parent, int nodeId, string name) : AudioCompositeBase(parent, nodeId, name)
{
    // Ignores all numbers except for the first one.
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
