namespace GameFrame;

/// <summary>Common part of all object pools: how many objects they keep, and for how long.</summary>
public abstract class ObjectPoolBase
{
    /// <summary>Value for <see cref="ExpireTime"/> if objects never expire.</summary>
    public const float Never = float.MaxValue;

    int capacity;
    float expireTime, sinceLastRelease;

    private protected ObjectPoolBase(string? name, bool allowMultiSpawn, int capacity, float expireTime, int priority)
    {
        Name = name ?? "";
        AllowMultiSpawn = allowMultiSpawn;
        Priority = priority;
        Capacity = capacity;
        ExpireTime = expireTime;
        AutoReleaseInterval = expireTime;
    }

    public string Name { get; }

    public string FullName => Utility.Text.GetFullName(ObjectType, Name);

    public abstract Type ObjectType { get; }

    /// <summary>Number of all objects, whether they are in use or not.</summary>
    public abstract int Count { get; }

    public abstract int CanReleaseCount { get; }

    /// <summary>Whether an object can have several users at the same time.</summary>
    public bool AllowMultiSpawn { get; }

    /// <summary>Seconds between two searches for expired objects, if the pool is not used.</summary>
    public float AutoReleaseInterval { get; set; }

    /// <summary>Number of objects above which free ones are released.</summary>
    public int Capacity
    {
        get => capacity;
        set
        {
            if (value < 0)
                throw new GameFrameException("Capacity is invalid.");
            if (capacity == value)
                return;
            capacity = value;
            Release();
        }
    }

    /// <summary>Seconds after which a free object is released.</summary>
    public float ExpireTime
    {
        get => expireTime;
        set
        {
            if (value < 0)
                throw new GameFrameException("ExpireTime is invalid.");
            if (expireTime == value)
                return;
            expireTime = value;
            Release();
        }
    }

    /// <summary>Pools with a lower priority release their objects first.</summary>
    public int Priority { get; set; }

    /// <summary>Releases expired objects, and further free ones if there are more than <see cref="Capacity"/>.</summary>
    public void Release() => Release(Count - Capacity);

    /// <summary>Releases expired objects, and further free ones until this number of objects has been released.</summary>
    public abstract void Release(int count);

    public abstract void ReleaseAllUnused();

    public abstract ObjectInfo[] GetAllObjectInfos();

    internal void Update(float realElapsed)
    {
        sinceLastRelease += realElapsed;
        if (sinceLastRelease >= AutoReleaseInterval)
            Release();
    }

    /// <summary>Destroys all objects, including those that are locked or in use.</summary>
    internal abstract void Shutdown();

    private protected void RestartTimer() => sinceLastRelease = 0;
}
