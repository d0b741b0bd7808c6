using Zoqa.Engine;

namespace GameFrame;

/// <summary>Plays sounds by their numbers, and decides how they share time.</summary>
public abstract class AudioCompositeBase(GameObject parent, int nodeId, string name)
{
    readonly GameObject root = new(name, parent.Transform);

    /// <summary>Otherwise an endless sound is heard once.</summary>
    protected virtual bool PlaysLoops => true;

    /// <summary>Those that sound and those that wait, in the order of their requests.</summary>
    protected List<AudioActionBase> Actions { get; } = [];

    public int GetNodeId() => nodeId;

    /// <returns>What <see cref="StopByGUID"/> takes for each sound; null from nodes that choose for themselves what sounds.</returns>
    public abstract List<int>? Play(params List<int> ids);

    /// <summary>Lets the sounds come from an object of the scene, where the node can do that.</summary>
    /// <inheritdoc cref="Play(List{int})"/>
    public virtual List<int>? Play(GameObject? root, params List<int> ids) => null;

    public virtual void StopByGUID(int guid) { }

    /// <param name="voiceType">A <see cref="VoiceType"/>, or 0 for all.</param>
    public virtual void Stop(int voiceType) => Destroy();

    public void Pause(bool pause) => Actions.ForEach(action => action.Pause(pause));

    /// <summary>Ends the node and all its sounds.</summary>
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

    /// <summary>A sound is over and has made room.</summary>
    protected virtual void OnRemoved() { }

    /// <summary>Adds a sound, which does not play yet.</summary>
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
