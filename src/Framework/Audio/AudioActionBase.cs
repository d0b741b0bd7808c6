using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace GameFrame;

/// <summary>One playing of one sound, from its request to its end. The node that it belongs to says when it begins.</summary>
/// <param name="root">The object that the sound comes from.</param>
/// <param name="data">Null for a number that the sound table does not have: such a sound is over at once.</param>
public abstract class AudioActionBase(AudioCompositeBase node, GameObject root, AudioData? data)
{
    static int lastGuid;

    readonly int guid = ++lastGuid;

    public VoiceType S_VoiceType => data?.VoiceType ?? VoiceType.Sound;

    protected AudioSource? Source { get; private set; }

    protected bool IsSounding => Source is { IsPlaying: true } or { IsPaused: true };

    protected float Volume => data is { Vol: > 0 } ? data.Vol : 1;

    protected virtual float StartVolume => Volume;

    protected virtual bool IsLoop => false;

    protected float StartTime => data?.StartTime ?? 0;

    protected virtual float EndTime => data is { EndTime: > 0 } ? data.EndTime : Source!.Length;

    /// <summary>Told with every message about this sound.</summary>
    public int GetAudioGuid() => guid;

    public void Play() => Do(Life());

    public void Pause(bool pause)
    {
        if (pause)
            Source?.Pause();
        else
            Source?.Resume();
    }

    public virtual void Stop() => End(announce: Source != null);

    /// <summary>What it does while it sounds; it is over when the steps are.</summary>
    protected virtual IEnumerator Sound()
    {
        while (IsBefore(EndTime))
            yield return null;
    }

    protected bool IsBefore(float position) => IsSounding && Source!.Position < position;

    /// <summary>Takes the place of what it did until now.</summary>
    protected void Do(IEnumerator steps)
    {
        World.Current.Routines.StopAll(this);
        World.Current.Routines.Start(steps, this);
    }

    protected void End(bool announce = true)
    {
        World.Current.Routines.StopAll(this);
        Source?.GameObject.Destroy();
        if (announce)
            MsgDispatcher.SendMessage(GlobalEventType.AudioPlayEnd, guid);
        node.OnActionOver(this);
    }

    /// <summary>From -1, left, to 1, right: where the player sees the object.</summary>
    float Side => Camera.Main is { } eye ? Math.Clamp(2 * eye.WorldToScreen(root.Transform.Position).X / Screen.Width - 1, -1, 1) : 0;

    IEnumerator Life()
    {
        var loading = data == null ? null : LoadHelper.LoadSound(data.ResPath);
        if (loading is { IsCompleted: false })
            yield return loading;
        if (loading?.Result is { } clip && root.Exists())
        {
            Begin(clip);
            yield return Sound();
        }
        End();
    }

    void Begin(AudioClip clip)
    {
        Source = new GameObject(ToString()!, root.Transform).AddComponent<AudioSource>();
        (Source.Clip, Source.Volume, Source.Loop, Source.Position) = (clip, StartVolume, IsLoop, StartTime);
        Source.Pan = data!.Atype == (int)AudioMode.A2D ? 0 : Side;
        Source.Play();
        MsgDispatcher.SendMessage(GlobalEventType.AudioPlayStart, guid);
    }
}
