namespace GameFrame;

/// <summary>A service of the framework, created and driven by <see cref="GameFrameEntry"/>.</summary>
public abstract class GameFrameModule
{
    internal Action? Completion { private get; set; }

    public bool IsInitialized { get; private set; }

    /// <summary>Higher ones run earlier in the frame and shut down later.</summary>
    public virtual int Priority => 0;

    /// <summary>Sets the module up and calls <see cref="Complete"/> when that is done, at once or later.</summary>
    public virtual void Init(object[] args) => Complete();

    /// <summary>Called once, when the modules of the start-up are there.</summary>
    public virtual void Start() { }

    /// <summary>Called every frame with its length in seconds, stretched by the time scale and real.</summary>
    public virtual void Update(float elapsed, float realElapsed) { }

    public virtual void LateUpdate() { }

    /// <summary>Releases everything; only called on modules that were set up.</summary>
    public virtual void Shutdown() { }

    protected void Complete()
    {
        IsInitialized = true;
        var completion = Completion;
        Completion = null;
        completion?.Invoke();
    }
}
