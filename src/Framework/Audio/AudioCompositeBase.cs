using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Node that plays sounds by their numbers. Derived classes decide whether sounds are played together or one after the other.
/// </summary>
public abstract class AudioCompositeBase(GameObject parent, int nodeId, string name)
{
    readonly GameObject root = new(name, parent.Transform);

    /// <summary>Whether looping sounds are repeated. If not, they are played once.</summary>
    protected virtual bool PlaysLoops => true;

    /// <summary>The playbacks that are running or waiting, in the order of the requests.</summary>
    protected List<AudioActionBase> Actions { get; } = [];

    public int GetNodeId() => nodeId;

    /// <returns>A number for each playback, for <see cref="StopByGUID"/>. Null from nodes that do not play every sound
    /// immediately.</returns>
    public abstract List<int>? Play(params List<int> ids);

    /// <summary>Plays sounds that come from an object in the scene, if the node supports that.</summary>
    /// <inheritdoc cref="Play(List{int})"/>
    public virtual List<int>? Play(GameObject? root, params List<int> ids) => null;

    public virtual void StopByGUID(int guid) { }

    /// <param name="voiceType">A <see cref="VoiceType"/>, or 0 for all.</param>
    public virtual void Stop(int voiceType) => Destroy();

    public void Pause(bool pause) => Actions.ForEach(action => action.Pause(pause));

    /// <summary>Stops all sounds and destroys the node.</summary>
    public void Destroy()
    {
        AudioActionBase[] ending = [.. Actions];
        Actions.Clear();
        foreach (var action in ending)
            action.Stop();
        root.Destroy();
    }

    internal void OnActionOver(AudioActionBase action)
    {
        if (Actions.Remove(action))
            OnRemoved();
    }

    /// <summary>Called when a playback has ended, so that the next one can start.</summary>
    protected virtual void OnRemoved() { }

    /// <summary>Creates a playback without starting it.</summary>
    protected AudioActionBase NewAudio(int audioId, GameObject? from = null)
    {
        var data = AudioManager.Instance.GetAudioData(audioId);
        from ??= root;
        AudioActionBase action = (AudioActionType?)data?.Ptype switch
        {
            AudioActionType.Loop when PlaysLoops => new AudioLoopAction(this, from, data),
            AudioActionType.Fade => new AudioFadeAction(this, from, data),
            AudioActionType.LoopFade => new AudioLoopFadeAction(this, from, data),
            _ => new AudioOnceAction(this, from, data),
        };
        Actions.Add(action);
        return action;
    }
}
