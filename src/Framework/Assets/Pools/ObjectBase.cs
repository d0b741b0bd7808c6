using Zoqa.Engine;

namespace GameFrame;

/// <summary>Object that is managed by a pool, so that it can be reused.</summary>
/// <param name="priority">Objects with a lower priority are released first.</param>
/// <param name="locked">Whether the pool has to keep the object.</param>
public abstract class ObjectBase(string? name, object target, bool locked = false, int priority = 0)
{
    /// <summary>Name by which the object is requested. Several objects can have the same name.</summary>
    public string Name { get; } = name ?? "";

    public object Target { get; } = target ?? throw new GameFrameException($"Target '{name}' is invalid.");

    public bool Locked { get; set; } = locked;

    public int Priority { get; set; } = priority;

    /// <summary>Time of the last use in seconds since the start. Ignores the time scale.</summary>
    public double LastUseTime { get; private set; } = Time.UnscaledNow;

    /// <summary>Whether the target still exists. If other code has destroyed it, the pool removes the object.</summary>
    protected internal virtual bool IsAlive => true;

    /// <summary>Number of current users.</summary>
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

    /// <summary>Destroys the target.</summary>
    protected internal abstract void ReleaseTarget();
}
