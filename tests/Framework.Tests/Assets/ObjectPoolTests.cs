/*
 * Checks which objects an ObjectPool releases and when, and how the manager finds its pools. Each
 * Item writes its name to the shared released list when let go, so the list shows both the choice
 * and the order. Time advances only where a test steps the world, which makes the ages exact.
 */
using Zoqa.Engine;

namespace Zoqa.Framework.Tests.Assets;

public sealed class ObjectPoolTests
{
    readonly World world = new();
    readonly ObjectPoolManager pools = new();
    readonly List<string> released = [];

    [Fact]
    public void Surplus_objects_are_released_by_priority_and_age()
    {
        var pool = pools.CreateSingleSpawnObjectPool<Item>();
        Add(pool, "dear", priority: 2);
        Add(pool, "idle");
        Add(pool, "fresh");
        Add(pool, "locked", locked: true);
        Add(pool, "lent");
        pool.Spawn("lent");
        // Puts time between the last use of "idle" and that of "fresh", which is then lent and
        // returned to renew it.
        world.Step(0.1);
        pool.Spawn("fresh");
        pool.Unspawn("fresh");

        // Five objects with room for four means one has to go. "idle" has the lowest priority and
        // the oldest use.
        pool.Capacity = 4;
        Assert.Equal(["idle"], released);
        // Even at capacity 0 the locked object and the one still lent out stay; only destroying
        // the pool releases them.
        pool.Capacity = 0;
        Assert.Equal(["idle", "fresh", "dear"], released);
        Assert.True(pools.DestroyObjectPool(pool));
        Assert.Equal(["idle", "fresh", "dear", "locked", "lent"], released);
    }

    [Fact]
    public void Expired_objects_are_released_even_below_the_capacity()
    {
        var pool = pools.CreateSingleSpawnObjectPool<Item>("short", expireTime: 1);
        Add(pool, "old");
        RunFrames(5);
        Add(pool, "young");
        RunFrames(6);
        // Adding "young" has restarted the timer, so the pool has not looked for expired objects yet.
        Assert.Empty(released);

        // At this point "old" has aged 1.1 s, over the limit of 1, and "young" 0.6 s. Registering
        // makes the pool look at once, so only "old" goes.
        Add(pool, "new");
        Assert.Equal(["old"], released);
        RunFrames(11);
        Assert.Equal(["old", "young", "new"], released);

        // Moves the world's clock and the pools' timers on together, 0.1 s per frame.
        void RunFrames(int count)
        {
            for (; count > 0; count--)
            {
                world.Step(0.1);
                pools.Update(0.1f, 0.1f);
            }
        }
    }

    [Fact]
    public void Pools_are_identified_by_type_and_name()
    {
        var shared = (ObjectPool<Item>)pools.CreateMultiSpawnObjectPool(typeof(Item), "a");
        Add(shared, "x");

        Assert.Same(shared.Spawn("x"), shared.Spawn("x"));
        Assert.Equal(2, shared.GetAllObjectInfos()[0].SpawnCount);
        Assert.Same(shared, pools.GetObjectPool<Item>("a"));
        Assert.Null(pools.GetObjectPool<Item>());
        // Type and name form the key, so the name is taken even though the existing pool is of the
        // multi-spawn kind.
        Assert.Throws<GameFrameException>(() => pools.CreateSingleSpawnObjectPool<Item>("a"));
        Assert.Throws<GameFrameException>(() => pools.CreateSingleSpawnObjectPool(typeof(string)));
        // Creating a pool for a type that is no ObjectBase throws, but asking for one just finds
        // nothing.
        Assert.False(pools.HasObjectPool(typeof(string), "a"));
        Assert.Null(pools.GetObjectPool(typeof(string)));
    }

    [Fact]
    public void Empty_pool_accepts_returned_targets_but_no_objects()
    {
        var pool = pools.CreateSingleSpawnObjectPool<Item>();
        pool.Unspawn("x");
        Assert.Throws<GameFrameException>(() => pool.Unspawn(new Item("x", false, 0, released)));
        // The cast makes null count as a target; an unknown target is ignored, null is not.
        Assert.Throws<GameFrameException>(() => pool.Unspawn((object)null!));
    }

    /// <summary>
    /// Registers the object as not spawned, so it can be released until a test lends it out.
    /// </summary>
    void Add(ObjectPool<Item> pool, string name, bool locked = false, int priority = 0) =>
        pool.Register(new(name, locked, priority, released), false);

    /// <summary>
    /// The name doubles as the target, which lets tests return an object by its string.
    /// </summary>
    sealed class Item(string name, bool locked, int priority, List<string> released) : ObjectBase(name, name, locked, priority)
    {
        protected override void ReleaseTarget() => released.Add(Name);
    }
}
