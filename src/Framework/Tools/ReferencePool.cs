/*
 * Keeps one collection of free objects per type, made on first use, and forwards requests to it.
 * Of finds the collection and holds the dictionary's lock only for that lookup; the collection
 * then locks its own queue. Release goes by the object's run-time type, so the object returns to
 * the queue that Acquire reads for that type.
 */
namespace GameFrame;

/// <summary>Pool for small objects of any type. Can be used on any thread.</summary>
public static class ReferencePool
{
    static readonly Dictionary<Type, ReferenceCollection> collections = [];

    /// <summary>Whether to check types, and that no object is released twice. This takes time.</summary>
    public static bool EnableStrictCheck { get; set; }

    /// <summary>
    /// Number of types with a collection, not of pooled objects. Even a Remove for a new type adds
    /// one.
    /// </summary>
    public static int Count
    {
        get
        {
            lock (collections)
                return collections.Count;
        }
    }

    public static ReferencePoolInfo[] GetAllReferencePoolInfos()
    {
        // Takes each queue's lock while holding this one; taking them in the reverse order
        // elsewhere could deadlock.
        lock (collections)
            return [.. collections.Values.Select(static collection => collection.Info)];
    }

    public static void ClearAll()
    {
        // An object still in use can be released afterwards; it then goes to a new collection
        // whose counters start at 0.
        lock (collections)
            collections.Clear();
    }

    public static T Acquire<T>() where T : class, IReference, new() => (T)Of(typeof(T)).Acquire();

    public static IReference Acquire(Type type) => Of(type).Acquire();

    /// <summary>Resets an object and keeps it for reuse. The caller must not use it any more.</summary>
    public static void Release(IReference reference)
    {
        if (reference == null)
            throw new GameFrameException("Reference is invalid.");
        Of(reference.GetType()).Release(reference);
    }

    public static void Add<T>(int count) where T : class, IReference, new() => Add(typeof(T), count);

    public static void Add(Type type, int count) => Of(type).Add(count);

    public static void Remove<T>(int count) where T : class, IReference => Remove(typeof(T), count);

    public static void Remove(Type type, int count) => Of(type).Remove(count);

    public static void RemoveAll<T>() where T : class, IReference => RemoveAll(typeof(T));

    /// <summary>
    /// The loop ends once the queue is empty, so the count is only an upper limit.
    /// </summary>
    public static void RemoveAll(Type type) => Of(type).Remove(int.MaxValue);

    static ReferenceCollection Of(Type type)
    {
        if (type == null)
            throw new GameFrameException("ReferenceType is invalid.");
        if (EnableStrictCheck)
            Check(type);
        lock (collections)
        {
            // Lookup and insertion share one lock, so two threads cannot create separate
            // collections for a type.
            if (!collections.TryGetValue(type, out var collection))
                collections.Add(type, collection = new ReferenceCollection(type));
            return collection;
        }
    }

    static void Check(Type type)
    {
        if (!type.IsClass || type.IsAbstract)
            throw new GameFrameException("Reference type is not a non-abstract class type.");
        if (!typeof(IReference).IsAssignableFrom(type))
            throw new GameFrameException($"Reference type '{type.FullName}' is invalid.");
    }
}
