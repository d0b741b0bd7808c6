namespace Zoqa.Engine.Motion;

/// <summary>Plays one clip at a time on its object. Subclasses know where the clips come from.</summary>
public abstract class ClipPlayer : Component
{
    readonly Dictionary<AnimationClip, Pose> poses = [];
    readonly Queue<string> queue = new();
    AnimationClip? clip;
    Pose? pose;
    float direction = 1;
    int startedIn;

    /// <summary>Plays its first clip whenever its object is switched on.</summary>
    public bool PlayOnEnable { get; set; } = true;

    /// <summary>Blind to the time scale: goes on while the game is paused.</summary>
    public bool Unscaled { get; set; }

    public float Speed { get; set; } = 1;

    public bool IsPlaying => clip != null;

    /// <summary>The name of the clip that plays, or null.</summary>
    public string? Playing => clip?.Name;

    /// <summary>In seconds of the clip.</summary>
    [Runtime] public float Position { get; set; }

    /// <summary>Tells the name of a clip that came to its end; one that was stopped or replaced does not.</summary>
    [Runtime] public Signal<string> Ended { get; set; } = new();

    /// <summary>The clip of this name; the first one without a name.</summary>
    public abstract AnimationClip? Find(string? name = null);

    /// <summary>Plays a clip from its beginning, backwards from its end, or from a time of your choice.</summary>
    public void Play(string? name = null, bool backwards = false, float? from = null)
    {
        Stop();
        Begin(name, backwards, from);
    }

    /// <summary>Plays when the present clip is through, at once when there is none. A loop ends with its round.</summary>
    public void Queue(string name)
    {
        if (IsPlaying)
            queue.Enqueue(name);
        else
            Begin(name);
    }

    /// <summary>Leaves things as they are, save for what the clip only added to them.</summary>
    public void Stop()
    {
        queue.Clear();
        if (clip != null)
            pose!.Release();
        clip = null;
    }

    /// <summary>Shows a moment of a clip without playing it.</summary>
    public void Sample(string? name, float time)
    {
        if (Find(name) is { } sampled)
            PoseOf(sampled).Show(time);
    }

    protected internal override void OnEnable()
    {
        if (PlayOnEnable)
            Play();
    }

    protected internal override void OnDisable() => Stop();

    internal override void Animate()
    {
        if (clip == null || startedIn == Time.FrameCount)
            return;
        var speed = Speed * direction;
        Position += speed * (Unscaled ? Time.UnscaledDeltaTime : Time.DeltaTime);
        var isThrough = speed >= 0 ? Position >= clip.Length : Position <= 0;
        if (isThrough && (queue.Count > 0 || clip.Wrap == WrapMode.Once))
            End(clip, speed >= 0 ? clip.Length : 0);
        else
            pose!.Show(Wrapped(clip));
    }

    void Begin(string? name, bool backwards = false, float? from = null)
    {
        clip = Find(name);
        if (clip == null)
        {
            if (name != null)
                Log.Error($"{this} has no clip '{name}'");
            return;
        }
        (direction, startedIn) = (backwards ? -1 : 1, Time.FrameCount);
        Position = from ?? (backwards ? clip.Length : 0);
        pose = PoseOf(clip);
        pose.Show(Position);
    }

    void End(AnimationClip ended, float at)
    {
        pose!.Show(at);
        clip = null;
        if (queue.TryDequeue(out var next))
            Begin(next);
        Ended.Raise(ended.Name);
    }

    float Wrapped(AnimationClip playing)
    {
        if (playing.Length <= 0 || playing.Wrap is WrapMode.Once or WrapMode.Hold)
            return Math.Clamp(Position, 0, playing.Length);
        var rounds = MathF.Floor(Position / playing.Length);
        var time = Position - rounds * playing.Length;
        return playing.Wrap == WrapMode.PingPong && ((int)rounds & 1) != 0 ? playing.Length - time : time;
    }

    /// <summary>Tied once, and again when a child has gone or come since.</summary>
    Pose PoseOf(AnimationClip of) =>
        poses.TryGetValue(of, out var known) && known.IsWhole ? known : poses[of] = new(GameObject, of);
}
