using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Chooses the objects that a pool releases. The list of candidates is a copy and can be changed. Null releases nothing.
/// </summary>
/// <param name="count">Number of objects that should be released, including expired ones.</param>
/// <param name="threshold">Objects are expired if their last use was at this time or earlier.</param>
public delegate List<T>? ReleaseObjectFilterCallback<T>(List<T> candidates, int count, double threshold) where T : ObjectBase;

/// <summary>
/// Pool for objects of one type, which are requested by name. It does not create objects: if none is free, the caller creates and
/// registers a new one.
/// </summary>
public sealed class ObjectPool<T> : ObjectPoolBase where T : ObjectBase
{
    static readonly ReleaseObjectFilterCallback<T> defaultFilter = ChooseExpiredAndOldest;
    static readonly Comparer<T> releaseOrder = Comparer<T>.Create(static (a, b) =>
        a.Priority != b.Priority ? a.Priority.CompareTo(b.Priority) : a.LastUseTime.CompareTo(b.LastUseTime));

    readonly List<T> objects = [];

    internal ObjectPool(string? name, bool allowMultiSpawn, int capacity, float expireTime, int priority)
        : base(name, allowMultiSpawn, capacity, expireTime, priority) { }

    public override Type ObjectType => typeof(T);

    public override int Count => objects.Count;

    public override int CanReleaseCount => objects.Count(CanRelease);

    /// <param name="spawned">Whether the caller starts to use the object immediately.</param>
    public void Register(T obj, bool spawned)
    {
        objects.Add(obj ?? throw new GameFrameException("Object is invalid."));
        if (spawned)
            obj.Spawn();
        Release();
    }

    public bool CanSpawn(string name = "") => Find(name) != null;

    /// <summary>Returns a free object with this name; null if there is none.</summary>
    public T? Spawn(string name = "")
    {
        var found = Find(name);
        found?.Spawn();
        return found;
    }

    /// <summary>Returns an object to the pool. Logs a warning if it is not in use.</summary>
    public void Unspawn(T obj) => TakeBack(FindByTarget(TargetOf(obj)));

    /// <summary>Returns an object to the pool by its target. Does nothing if the pool is empty.</summary>
    public void Unspawn(object target)
    {
        if (target == null || objects.Count > 0)
            TakeBack(FindByTarget(target));
    }

    void TakeBack(T obj)
    {
        if (!obj.IsInUse)
        {
            CLog.Warning($"Object '{obj.Name}' of pool '{FullName}' was returned twice.");
            return;
        }
        obj.Unspawn();
        Release();
    }

    public void SetLocked(T obj, bool locked) => SetLocked(TargetOf(obj), locked);

    public void SetLocked(object target, bool locked) => FindByTarget(target).Locked = locked;

    public void SetPriority(T obj, int priority) => SetPriority(TargetOf(obj), priority);

    public void SetPriority(object target, int priority) => FindByTarget(target).Priority = priority;

    public override void Release(int count) => Release(count, defaultFilter);

    public void Release(ReleaseObjectFilterCallback<T> filter) => Release(Count - Capacity, filter);

    public void Release(int count, ReleaseObjectFilterCallback<T> filter)
    {
        if (filter == null)
            throw new GameFrameException("Release object filter callback is invalid.");
        RestartTimer();
        objects.RemoveAll(static obj => !obj.IsAlive);
        var candidates = ListPool<T>.Get();
        foreach (var obj in objects)
            if (CanRelease(obj))
                candidates.Add(obj);
        var threshold = ExpireTime < Never ? Time.UnscaledNow - ExpireTime : double.NegativeInfinity;
        if (filter(candidates, Math.Max(count, 0), threshold) is { Count: > 0 } chosen)
            Free(chosen);
        ListPool<T>.Release(candidates);
    }

    public override void ReleaseAllUnused() => Free(objects.FindAll(CanRelease));

    public override ObjectInfo[] GetAllObjectInfos() =>
        [.. objects.Select(static obj => new ObjectInfo(obj.Name, obj.Locked, obj.Priority, obj.LastUseTime, obj.SpawnCount))];

    internal override void Shutdown() => Free([.. objects]);

    static bool CanRelease(T obj) => !obj.IsInUse && !obj.Locked;

    static object TargetOf(T obj) => obj?.Target ?? throw new GameFrameException("Object is invalid.");

    static List<T> ChooseExpiredAndOldest(List<T> candidates, int count, double threshold)
    {
        var expired = 0;
        for (var i = 0; i < candidates.Count; i++)
            if (candidates[i].LastUseTime <= threshold)
            {
                (candidates[i], candidates[expired]) = (candidates[expired], candidates[i]);
                expired++;
            }
        if (count > expired)
            candidates.Sort(expired, candidates.Count - expired, releaseOrder);
        var chosen = Math.Clamp(count, expired, candidates.Count);
        candidates.RemoveRange(chosen, candidates.Count - chosen);
        return candidates;
    }

    T? Find(string name)
    {
        foreach (var obj in objects)
        {
            var isFree = AllowMultiSpawn || !obj.IsInUse;
            if (isFree && obj.Name == name && obj.IsAlive)
                return obj;
        }
        return null;
    }

    T FindByTarget(object? target)
    {
        if (target == null)
            throw new GameFrameException("Target is invalid.");
        foreach (var obj in objects)
            if (ReferenceEquals(obj.Target, target))
                return obj;
        throw new GameFrameException($"Can not find target in object pool '{FullName}'.");
    }

    /// <summary>
    /// Releases objects and destroys their targets. While a target is destroyed, it may return others to this pool, which then
    /// releases some of them itself. That is why each one is checked again.
    /// </summary>
    void Free(List<T> chosen)
    {
        foreach (var obj in chosen)
            if (!objects.Contains(obj))
                throw new GameFrameException(obj == null ? "Can not release null object." : "Can not release object which is not found.");
        foreach (var obj in chosen)
            if (objects.Remove(obj))
            {
                Utils.LogForMat("Object pool '{0}' release '{1}'.", FullName, obj.Name);
                Safely.Call(obj, static obj => obj.ReleaseTarget());
            }
    }
}
