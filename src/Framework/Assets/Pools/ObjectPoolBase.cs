namespace GameFrame;

/// <summary>What holds for pools of any type: how much they keep, and for how long.</summary>
public abstract class ObjectPoolBase
{
    /// <summary>An expire time that never comes.</summary>
    public const float Never = float.MaxValue;

    int capacity;
    float expireTime, sinceLastRelease;

    private protected ObjectPoolBase(string? name, bool allowMultiSpawn, int capacity, float expireTime, int priority)
    {
        (Name, AllowMultiSpawn, Priority) = (name ?? "", allowMultiSpawn, priority);
        (Capacity, ExpireTime, AutoReleaseInterval) = (capacity, expireTime, expireTime);
    }

    public string Name { get; }

    public string FullName => Utility.Text.GetFullName(ObjectType, Name);

    public abstract Type ObjectType { get; }

    /// <summary>All objects, lent out or not.</summary>
    public abstract int Count { get; }

    public abstract int CanReleaseCount { get; }

    /// <summary>One object may have several borrowers at once.</summary>
    public bool AllowMultiSpawn { get; }

    /// <summary>Seconds after which expired objects are looked for, even if nobody uses the pool.</summary>
    public float AutoReleaseInterval { get; set; }

    /// <summary>Free objects go when the pool holds more than this.</summary>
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

    /// <summary>Seconds after which a free object goes.</summary>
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

    /// <summary>Pools with lower values are asked first when the module releases objects.</summary>
    public int Priority { get; set; }

    /// <summary>Frees what is expired and what is too much.</summary>
    public void Release() => Release(Count - Capacity);

    /// <summary>Frees what is expired and, beyond that, up to this many others.</summary>
    public abstract void Release(int count);

    public abstract void ReleaseAllUnused();

    public abstract ObjectInfo[] GetAllObjectInfos();

    internal void Update(float realElapsed)
    {
        sinceLastRelease += realElapsed;
        if (sinceLastRelease >= AutoReleaseInterval)
            Release();
    }

    /// <summary>Frees everything, also what is in use or locked.</summary>
    internal abstract void Shutdown();

    private protected void RestartTimer() => sinceLastRelease = 0;
}
