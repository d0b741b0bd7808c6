/*
 * Checks the pool that lends out instances of templates by path: what a returned object looks
 * like, when it is reused and when it is destroyed. The Spawn helper covers the slow first load by
 * running frames, while tests call the pool directly where an answer within the call matters.
 */
using Zoqa.Engine;

namespace Zoqa.Framework.Tests.Assets;

public sealed class NormalPoolTests : AssetTest
{
    readonly NormalPool pool;

    public NormalPoolTests()
    {
        AddTemplate("UI/Items/Cell", """<rect name="Cell"/>""");
        StartFramework();
        pool = GameFrameEntry.GetModule<ObjectPoolManager>().NormalPool;
    }

    [Fact]
    public void Reused_object_has_its_old_parent()
    {
        var cell = Spawn("UI/Items/Cell")!;
        var panel = new GameObject("Panel").Transform;
        cell.Transform.SetParent(panel, false);

        pool.UnSpawn(cell);
        Assert.False(cell.ActiveSelf);
        // A waiting object is inactive and moved away from the panel, but the pool remembers the
        // panel and restores it on reuse.
        Assert.NotEqual(panel, cell.Transform.Parent);

        GameObject? again = null, other = null;
        // No frame runs before the assertions, so a waiting object has to be handed over inside
        // Spawn. The path's case does not matter, but the one waiting object can serve only the
        // first request.
        pool.Spawn("UI/Items/Cell", spawned => again = spawned);
        pool.Spawn("ui/items/cell", spawned => other = spawned);
        Assert.Same(cell, again);
        Assert.Equal((true, panel), (cell.ActiveSelf, cell.Transform.Parent));
        Assert.NotSame(cell, other);
    }

    [Fact]
    public void Object_returned_twice_is_reused_only_once()
    {
        var twice = Spawn("UI/Items/Cell")!;
        pool.UnSpawn(twice);
        pool.UnSpawn(twice);
        Assert.Same(twice, Spawn("UI/Items/Cell"));
        Assert.NotSame(twice, Spawn("UI/Items/Cell"));

        pool.UnSpawn(twice);
        // Destroyed while the pool holds it, so the next Spawn has to pass over it and supply a
        // living object.
        twice.Destroy();
        Assert.True(Spawn("UI/Items/Cell").Exists());
        Assert.Throws<GameFrameException>(() => pool.UnSpawn(twice));
        Assert.Throws<GameFrameException>(() => pool.UnSpawn(new GameObject("from elsewhere")));
    }

    [Fact]
    public void Unused_object_is_destroyed_after_some_time()
    {
        var cell = Spawn("UI/Items/Cell")!;
        pool.UnSpawn(cell);
        RunSeconds(9);
        Assert.True(cell.Exists());
        // The unused object outlives 9 seconds but not 20 in all.
        RunSeconds(11);
        Assert.False(cell.Exists());

        var answers = new List<GameObject?>();
        pool.Spawn("UI/Items/Gone", answers.Add);
        RunFrames(3);
        Assert.Equal([null], answers);
        Assert.Single(Errors);
    }

    [Fact]
    public void Spawning_and_returning_allocates_nothing()
    {
        GameObject? last = null;
        // One delegate for all cycles, since creating one per call would count as an allocation.
        Action<GameObject?> keep = spawned => last = spawned;
        // The template has to be loaded first: Cycle returns last right after Spawn, which works
        // only if Spawn answers within the call.
        Spawn("UI/Items/Cell");
        for (var i = 0; i < 3; i++)
            Cycle();

        Assert.Equal(0, Allocated.By(() =>
        {
            for (var i = 0; i < 100; i++)
                Cycle();
        }));

        void Cycle()
        {
            pool.Spawn("UI/Items/Cell", keep);
            pool.UnSpawn(last);
        }
    }

    GameObject? Spawn(string path)
    {
        // Loading goes on over frames, so they must run before Result is read.
        var spawned = pool.Spawn(path);
        RunFrames(4);
        return spawned.Result;
    }
}
