namespace GameFrame;

/// <summary>A service of the framework. <see cref="GameFrameEntry"/> creates and updates it.</summary>
public abstract class GameFrameModule
{
    internal Action? Completion { private get; set; }

    public bool IsInitialized { get; private set; }

    /// <summary>Modules with a higher priority are updated earlier and shut down later.</summary>
    public virtual int Priority => 0;

    /// <summary>Sets up the module. Has to call <see cref="Complete"/> when the module is ready, immediately or later.</summary>
    public virtual void Init(object[] args) => Complete();

    /// <summary>Called once, when all modules of the start-up are ready.</summary>
    public virtual void Start() { }

    /// <summary>Called every frame.</summary>
    /// <param name="elapsed">Seconds since the last frame, affected by the time scale.</param>
    /// <param name="realElapsed">Seconds since the last frame in real time.</param>
    public virtual void Update(float elapsed, float realElapsed) { }

    public virtual void LateUpdate() { }

    /// <summary>Releases everything. Called only if the module was set up.</summary>
    public virtual void Shutdown() { }

    protected void Complete()
    {
        IsInitialized = true;
        var completion = Completion;
        Completion = null;
        completion?.Invoke();
    }
}
