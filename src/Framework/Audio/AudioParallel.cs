using Zoqa.Engine;

namespace GameFrame;

/// <summary>Plays all sounds at once.</summary>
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

    /// <summary>The node stays in use.</summary>
    public override void Stop(int voiceType)
    {
        foreach (var action in Actions.FindAll(action => voiceType == 0 || voiceType == (int)action.S_VoiceType))
            action.Stop();
    }
}
