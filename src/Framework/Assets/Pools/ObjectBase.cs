using Zoqa.Engine;

namespace GameFrame;

/// <summary>Something that a pool lends out again and again.</summary>
/// <param name="priority">Lower ones are released first.</param>
/// <param name="locked">Never released while it is.</param>
public abstract class ObjectBase(string? name, object target, bool locked = false, int priority = 0)
{
    /// <summary>What borrowers ask for; several objects may share it.</summary>
    public string Name { get; } = name ?? "";

    public object Target { get; } = target ?? throw new GameFrameException($"Target '{name}' is invalid.");

    public bool Locked { get; set; } = locked;

    public int Priority { get; set; } = priority;

    /// <summary>On the game's clock, blind to the time scale.</summary>
    public double LastUseTime { get; private set; } = Time.UnscaledNow;

    /// <summary>False once the target died without the pool: then the pool forgets it.</summary>
    protected internal virtual bool IsAlive => true;

    /// <summary>How many borrowers have it now.</summary>
    internal int SpawnCount { get; private set; }

    internal bool IsInUse => SpawnCount > 0;

    internal void Spawn()
    {
        SpawnCount++;
        LastUseTime = Time.UnscaledNow;
        OnSpawned();
    }

    internal void Unspawn()
    {
        OnUnspawned();
        LastUseTime = Time.UnscaledNow;
        SpawnCount--;
    }

    protected virtual void OnSpawned() { }

    protected virtual void OnUnspawned() { }

    /// <summary>Frees the target for good.</summary>
    protected internal abstract void ReleaseTarget();
}
