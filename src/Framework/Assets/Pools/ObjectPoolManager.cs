using System.Reflection;

namespace GameFrame;

/// <summary>
/// Contains all object pools, each of which has an object type and a name. Effects come from its <see cref="NormalPool"/>.
/// </summary>
public sealed class ObjectPoolManager : GameFrameModule
{
    readonly Dictionary<string, ObjectPoolBase> pools = [];

    public override int Priority => 70;

    /// <summary>The common pool for effects, cells and characters.</summary>
    public NormalPool NormalPool => field ??= new(this);

    public int Count => pools.Count;

    public bool HasObjectPool<T>(string name = "") where T : ObjectBase => HasObjectPool(typeof(T), name);

    /// <summary>Unlike other methods, accepts types that cannot be pooled. There is no pool for them.</summary>
    public bool HasObjectPool(Type type, string name = "") => Find(type, name) != null;

    public ObjectPool<T>? GetObjectPool<T>(string name = "") where T : ObjectBase => (ObjectPool<T>?)GetObjectPool(typeof(T), name);

    /// <inheritdoc cref="HasObjectPool(Type, string)"/>
    public ObjectPoolBase? GetObjectPool(Type type) => Find(type, "");

    public ObjectPoolBase? GetObjectPool(Type type, string name) => pools.GetValueOrDefault(FullName(type, name));

    /// <param name="sort">Whether to sort the pools by priority, the lowest first.</param>
    public ObjectPoolBase[] GetAllObjectPools(bool sort = false) =>
        sort ? [.. pools.Values.OrderBy(static pool => pool.Priority)] : [.. pools.Values];

    /// <summary>Creates a pool whose objects have one user at a time.</summary>
    public ObjectPool<T> CreateSingleSpawnObjectPool<T>(
        string name = "", int capacity = int.MaxValue, float expireTime = ObjectPoolBase.Never, int priority = 0) where T : ObjectBase =>
        (ObjectPool<T>)Create(typeof(T), name, false, capacity, expireTime, priority);

    /// <inheritdoc cref="CreateSingleSpawnObjectPool{T}"/>
    public ObjectPoolBase CreateSingleSpawnObjectPool(
        Type type, string name = "", int capacity = int.MaxValue, float expireTime = ObjectPoolBase.Never, int priority = 0) =>
        Create(type, name, false, capacity, expireTime, priority);

    /// <summary>Creates a pool whose objects can have several users at the same time.</summary>
    public ObjectPool<T> CreateMultiSpawnObjectPool<T>(
        string name = "", int capacity = int.MaxValue, float expireTime = ObjectPoolBase.Never, int priority = 0) where T : ObjectBase =>
        (ObjectPool<T>)Create(typeof(T), name, true, capacity, expireTime, priority);

    /// <inheritdoc cref="CreateMultiSpawnObjectPool{T}"/>
    public ObjectPoolBase CreateMultiSpawnObjectPool(
        Type type, string name = "", int capacity = int.MaxValue, float expireTime = ObjectPoolBase.Never, int priority = 0) =>
        Create(type, name, true, capacity, expireTime, priority);

    /// <summary>Removes a pool and destroys all its objects, including those in use.</summary>
    /// <returns>False if there is no such pool.</returns>
    public bool DestroyObjectPool<T>(string name = "") where T : ObjectBase => DestroyObjectPool(typeof(T), name);

    /// <inheritdoc cref="DestroyObjectPool{T}(string)"/>
    public bool DestroyObjectPool(ObjectPoolBase pool) =>
        pool == null ? throw new GameFrameException("Object pool is invalid.") : DestroyObjectPool(pool.ObjectType, pool.Name);

    /// <inheritdoc cref="DestroyObjectPool{T}(string)"/>
    public bool DestroyObjectPool(Type type, string name = "")
    {
        if (!pools.Remove(FullName(type, name), out var pool))
            return false;
        pool.Shutdown();
        return true;
    }

    public void Release()
    {
        foreach (var pool in GetAllObjectPools(sort: true))
            pool.Release();
    }

    public void ReleaseAllUnused()
    {
        foreach (var pool in GetAllObjectPools(sort: true))
            pool.ReleaseAllUnused();
    }

    public override void Update(float elapsed, float realElapsed)
    {
        foreach (var pool in pools.Values)
            pool.Update(realElapsed);
    }

    public override void Shutdown()
    {
        foreach (var pool in GetAllObjectPools())
            pool.Shutdown();
        pools.Clear();
    }

    ObjectPoolBase Create(Type type, string name, bool allowMultiSpawn, int capacity, float expireTime, int priority)
    {
        var fullName = FullName(type, name);
        if (pools.ContainsKey(fullName))
            throw new GameFrameException($"Already exist object pool '{fullName}'.");
        var pool = (ObjectPoolBase)Activator.CreateInstance(
            typeof(ObjectPool<>).MakeGenericType(type), BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DoNotWrapExceptions,
            null, [name, allowMultiSpawn, capacity, expireTime, priority], null)!;
        pools.Add(fullName, pool);
        return pool;
    }

    ObjectPoolBase? Find(Type type, string name) => pools.GetValueOrDefault(NameOf(type, name));

    static string FullName(Type type, string name)
    {
        var fullName = NameOf(type, name);
        return typeof(ObjectBase).IsAssignableFrom(type) ? fullName : throw new GameFrameException($"Object type '{type.FullName}' is invalid.");
    }

    static string NameOf(Type type, string name) => Utility.Text.GetFullName(type ?? throw new GameFrameException("Object type is invalid."), name);
}
