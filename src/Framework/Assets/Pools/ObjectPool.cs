using Zoqa.Engine;

namespace GameFrame;

/// <summary>Chooses what to free among the candidates, a list of its own to change as it likes; null for nothing.</summary>
/// <param name="count">How many more than the expired ones should go.</param>
/// <param name="threshold">What was last used at this time or before is expired.</param>
public delegate List<T>? ReleaseObjectFilterCallback<T>(List<T> candidates, int count, double threshold) where T : ObjectBase;

/// <summary>Lends out objects of one type by name. It never makes any: whoever finds none free makes and registers one.</summary>
public sealed class ObjectPool<T> : ObjectPoolBase where T : ObjectBase
{
    static readonly ReleaseObjectFilterCallback<T> defaultFilter = ChooseExpiredAndOldest;
    static readonly Comparer<T> firstToGo = Comparer<T>.Create(static (a, b) =>
        a.Priority != b.Priority ? a.Priority.CompareTo(b.Priority) : a.LastUseTime.CompareTo(b.LastUseTime));

    readonly List<T> objects = [];

    internal ObjectPool(string? name, bool allowMultiSpawn, int capacity, float expireTime, int priority)
        : base(name, allowMultiSpawn, capacity, expireTime, priority) { }

    public override Type ObjectType => typeof(T);

    public override int Count => objects.Count;

    public override int CanReleaseCount => objects.Count(CanRelease);

    /// <param name="spawned">The caller borrows it at once.</param>
    public void Register(T obj, bool spawned)
    {
        objects.Add(obj ?? throw new GameFrameException("Object is invalid."));
        if (spawned)
            obj.Spawn();
        Release();
    }

    public bool CanSpawn(string name = "") => Find(name) != null;

    /// <summary>A free object of this name, or null.</summary>
    public T? Spawn(string name = "")
    {
        var found = Find(name);
        found?.Spawn();
        return found;
    }

    /// <summary>Takes back an object. One that nobody has is refused.</summary>
    public void Unspawn(T obj) => TakeBack(Holder(TargetOf(obj)));

    /// <summary>The same by its target. An empty pool has nothing to take back.</summary>
    public void Unspawn(object target)
    {
        if (target == null || objects.Count > 0)
            TakeBack(Holder(target));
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

    public void SetLocked(object target, bool locked) => Holder(target).Locked = locked;

    public void SetPriority(T obj, int priority) => SetPriority(TargetOf(obj), priority);

    public void SetPriority(object target, int priority) => Holder(target).Priority = priority;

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
            candidates.Sort(expired, candidates.Count - expired, firstToGo);
        var chosen = Math.Clamp(count, expired, candidates.Count);
        candidates.RemoveRange(chosen, candidates.Count - chosen);
        return candidates;
    }

    T? Find(string name)
    {
        for (var i = 0; i < objects.Count; i++)
            if ((AllowMultiSpawn || !objects[i].IsInUse) && objects[i].Name == name && objects[i].IsAlive)
                return objects[i];
        return null;
    }

    T Holder(object? target)
    {
        if (target == null)
            throw new GameFrameException("Target is invalid.");
        foreach (var obj in objects)
            if (ReferenceEquals(obj.Target, target))
                return obj;
        throw new GameFrameException($"Can not find target in object pool '{FullName}'.");
    }

    /// <summary>A target that dies may return others to this pool, which then frees some by itself.</summary>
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
