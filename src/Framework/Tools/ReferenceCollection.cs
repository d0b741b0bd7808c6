/*
 * Hands out objects of one type from a queue and takes them back, creating new ones only when the
 * queue is empty or is filled in advance. One lock on the queue guards both it and the counters,
 * so they change together. Objects in use are only counted, not referenced.
 */
namespace GameFrame;

/// <summary>Statistics about the pooled objects of one type.</summary>
public readonly record struct ReferencePoolInfo(
    Type Type,
    int UnusedReferenceCount,
    int UsingReferenceCount,
    int AcquireReferenceCount,
    int ReleaseReferenceCount,
    int AddReferenceCount,
    int RemoveReferenceCount);

/// <summary>The free objects of one type. The one that was released first is reused first.</summary>
sealed class ReferenceCollection(Type type)
{
    readonly Queue<IReference> free = new();
    int acquired, released, added, removed;

    public ReferencePoolInfo Info
    {
        get
        {
            // After one Acquire on an empty queue: 0 unused, 1 in use, 1 added. Releasing that
            // object gives 1 unused, 0 in use.
            lock (free)
                return new(type, free.Count, acquired - released, acquired, released, added, removed);
        }
    }

    public IReference Acquire()
    {
        lock (free)
        {
            acquired++;
            if (free.TryDequeue(out var reference))
                return reference;
            added++;
        }
        // Runs the constructor outside the lock, so other threads need not wait for it.
        return Create();
    }

    public void Release(IReference reference)
    {
        // Must come before queuing, because another thread may take the object at once.
        reference.Clear();
        lock (free)
        {
            if (ReferencePool.EnableStrictCheck && free.Contains(reference))
                throw new GameFrameException("The reference has been released.");
            free.Enqueue(reference);
            released++;
        }
    }

    public void Add(int count)
    {
        lock (free)
            for (; count > 0; count--)
            {
                free.Enqueue(Create());
                added++;
            }
    }

    public void Remove(int count)
    {
        lock (free)
            for (; count > 0 && free.TryDequeue(out _); count--)
                removed++;
    }

    IReference Create() => (IReference)Activator.CreateInstance(type)!;
}
