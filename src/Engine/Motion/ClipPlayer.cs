namespace Zoqa.Engine.Motion;

/// <summary>Plays one clip at a time on its object. Subclasses provide the clips.</summary>
public abstract class ClipPlayer : Component
{
    readonly Dictionary<AnimationClip, ClipBinding> bindings = [];

    /// <summary>Names of the clips that follow the current one.</summary>
    readonly Queue<string> queue = new();

    /// <summary>The clip that is playing; null if there is none.</summary>
    AnimationClip? clip;

    ClipBinding? binding;

    /// <summary>1 if the clip plays forwards, -1 if backwards.</summary>
    float direction = 1;

    /// <summary>Number of the frame in which the clip started. It shows its start until the next one.</summary>
    int startFrame;

    /// <summary>Whether the first clip starts by itself, each time the object is activated.</summary>
    public bool PlayOnEnable { get; set; } = true;

    /// <summary>Whether to ignore the time scale. An unscaled clip continues while the game is paused.</summary>
    public bool Unscaled { get; set; }

    public float Speed { get; set; } = 1;

    public bool IsPlaying => clip != null;

    /// <summary>Name of the clip that is playing; null if there is none.</summary>
    public string? Playing => clip?.Name;

    /// <summary>Time within the clip, in seconds. Can exceed the clip's length while the clip is repeated or held.</summary>
    [Runtime] public float Position { get; set; }

    /// <summary>Raised with the name of a clip when it reaches its end, but not when it is stopped or replaced.</summary>
    [Runtime] public Signal<string> Ended { get; set; } = new();

    /// <summary>Finds a clip by name. Without a name, returns the first one.</summary>
    public abstract AnimationClip? Find(string? name = null);

    /// <summary>Plays a clip.</summary>
    /// <param name="name">Null for the first clip.</param>
    /// <param name="from">Second of the clip to start from; null for its beginning, or for its end if it plays backwards.</param>
    public void Play(string? name = null, bool backwards = false, float? from = null)
    {
        Stop();
        Begin(name, backwards, from);
    }

    /// <summary>
    /// Plays a clip after the current one, or immediately if none is playing. A loop is played to its end first.
    /// </summary>
    public void Queue(string name)
    {
        if (IsPlaying)
            queue.Enqueue(name);
        else
            Begin(name);
    }

    /// <summary>
    /// Stops playing. Objects stay as the clip left them, except for changes that it only adds, such as "move": these are undone.
    /// </summary>
    public void Stop()
    {
        queue.Clear();
        if (clip != null)
            binding!.UndoAdditions();
        clip = null;
    }

    /// <summary>Shows the given second of a clip without playing it.</summary>
    public void Sample(string? name, float time)
    {
        if (Find(name) is { } sampled)
            BindingOf(sampled).Show(time);
    }

    protected internal override void OnEnable()
    {
        if (PlayOnEnable)
            Play();
    }

    protected internal override void OnDisable() => Stop();

    internal override void Animate()
    {
        if (clip == null || startFrame == Time.FrameCount)
            return;
        var speed = Speed * direction;
        Position += speed * (Unscaled ? Time.UnscaledDeltaTime : Time.DeltaTime);
        var isAtEnd = speed >= 0 ? Position >= clip.Length : Position <= 0;
        if (isAtEnd && (queue.Count > 0 || clip.Wrap == WrapMode.Once))
            End(clip, speed >= 0 ? clip.Length : 0);
        else
            binding!.Show(TimeWithin(clip));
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
        direction = backwards ? -1 : 1;
        startFrame = Time.FrameCount;
        Position = from ?? (backwards ? clip.Length : 0);
        binding = BindingOf(clip);
        binding.Show(Position);
    }

    void End(AnimationClip ended, float at)
    {
        binding!.Show(at);
        clip = null;
        if (queue.TryDequeue(out var next))
            Begin(next);
        Ended.Raise(ended.Name);
    }

    /// <summary>Converts <see cref="Position"/> to a time between the start and the end of the clip.</summary>
    float TimeWithin(AnimationClip playing)
    {
        if (playing.Length <= 0 || playing.Wrap is WrapMode.Once or WrapMode.Hold)
            return Math.Clamp(Position, 0, playing.Length);
        var rounds = MathF.Floor(Position / playing.Length);
        var time = Position - rounds * playing.Length;
        return playing.Wrap == WrapMode.PingPong && ((int)rounds & 1) != 0 ? playing.Length - time : time;
    }

    /// <summary>The binding of a clip. It is reused as long as all objects that the clip changes exist.</summary>
    ClipBinding BindingOf(AnimationClip clip) =>
        bindings.TryGetValue(clip, out var known) && known.IsComplete ? known : bindings[clip] = new(GameObject, clip);
}
