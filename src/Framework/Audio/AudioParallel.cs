using Zoqa.Engine;

namespace GameFrame;

/// <summary>Node that plays all its sounds at the same time.</summary>
public sealed class AudioParallel(GameObject parent, int nodeId, string name) : AudioCompositeBase(parent, nodeId, name)
{
    public override List<int>? Play(params List<int> ids) => Play(null, ids);

    public override List<int>? Play(GameObject? root, params List<int> ids) => ids.ConvertAll(id =>
    {
        var action = NewAudio(id, root);
        action.Play();
        return action.GetAudioGuid();
    });

    public override void StopByGUID(int guid) => Actions.Find(action => action.GetAudioGuid() == guid)?.Stop();

    // Unlike other nodes, this one can still be used afterwards.
    public override void Stop(int voiceType)
    {
        foreach (var action in Actions.FindAll(action => voiceType == 0 || voiceType == (int)action.S_VoiceType))
            action.Stop();
    }
}
