using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;

namespace GameFrame;

/// <summary>A single playback of a sound. The node that it belongs to decides when it starts.</summary>
/// <param name="root">Object that the sound comes from.</param>
/// <param name="data">Row in the table of sounds; null if there is none. The playback then ends immediately.</param>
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

    /// <summary>Number of the playback, which all messages about it contain.</summary>
    public int GetAudioGuid() => guid;

    public void Play() => Run(Life());

    public void Pause(bool pause)
    {
        if (pause)
            Source?.Pause();
        else
            Source?.Resume();
    }

    public void Mute(bool mute) => Source?.Mute = mute;

    public virtual void Stop() => End(announce: Source != null);

    /// <summary>Runs while the sound is playing. The playback ends together with this routine.</summary>
    protected virtual IEnumerator Sound()
    {
        while (IsBefore(EndTime))
            yield return null;
    }

    protected bool IsBefore(float position) => IsSounding && Source!.Position < position;

    /// <summary>Runs a routine instead of the current one.</summary>
    protected void Run(IEnumerator steps)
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

    /// <summary>Position of the object on the screen, from -1 (left) to 1 (right).</summary>
    float Pan
    {
        get
        {
            if (Camera.Main is not { } camera)
                return 0;
            var x = camera.WorldToScreen(root.Transform.Position).X;
            return Math.Clamp(2 * x / Screen.Width - 1, -1, 1);
        }
    }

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
        Source.Clip = clip;
        Source.Volume = StartVolume;
        Source.Loop = IsLoop;
        Source.Position = StartTime;
        Source.Pan = data!.Atype == (int)AudioMode.A2D ? 0 : Pan;
        Source.Play();
        MsgDispatcher.SendMessage(GlobalEventType.AudioPlayStart, guid);
    }
}
