using Zoqa.Engine;

namespace Zoqa.Framework.Tests.Assets;

public sealed class NormalPoolTests : AssetTest
{
    readonly NormalPool pool;

    public NormalPoolTests()
    {
        Template("UI/Items/Cell", """<rect name="Cell"/>""");
        Begin();
        pool = GameFrameEntry.GetModule<ObjectPoolManager>().NormalPool;
    }

    [Fact]
    public void A_returned_object_waits_and_comes_back_where_it_was()
    {
        var cell = Spawn("UI/Items/Cell")!;
        var panel = new GameObject("Panel").Transform;
        cell.Transform.SetParent(panel, false);

        pool.UnSpawn(cell);
        Assert.False(cell.ActiveSelf);
        Assert.NotEqual(panel, cell.Transform.Parent);

        GameObject? again = null, other = null;
        pool.Spawn("UI/Items/Cell", spawned => again = spawned);
        pool.Spawn("ui/items/cell", spawned => other = spawned);
        Assert.Same(cell, again);
        Assert.Equal((true, panel), (cell.ActiveSelf, cell.Transform.Parent));
        Assert.NotSame(cell, other);
    }

    [Fact]
    public void Objects_returned_twice_or_destroyed_while_waiting_are_not_lent_out_again()
    {
        var twice = Spawn("UI/Items/Cell")!;
        pool.UnSpawn(twice);
        pool.UnSpawn(twice);
        Assert.Same(twice, Spawn("UI/Items/Cell"));
        Assert.NotSame(twice, Spawn("UI/Items/Cell"));

        pool.UnSpawn(twice);
        twice.Destroy();
        Assert.True(Spawn("UI/Items/Cell").Exists());
        Assert.Throws<GameFrameException>(() => pool.UnSpawn(twice));
        Assert.Throws<GameFrameException>(() => pool.UnSpawn(new GameObject("from elsewhere")));
    }

    [Fact]
    public void What_nobody_needs_for_long_goes_and_a_missing_template_is_answered_and_logged()
    {
        var cell = Spawn("UI/Items/Cell")!;
        pool.UnSpawn(cell);
        Seconds(9);
        Assert.True(cell.Exists());
        Seconds(11);
        Assert.False(cell.Exists());

        var answers = new List<GameObject?>();
        pool.Spawn("UI/Items/Gone", answers.Add);
        Frames(3);
        Assert.Equal([null], answers);
        Assert.Single(Errors);
    }

    [Fact]
    public void Lending_out_and_taking_back_allocates_nothing()
    {
        GameObject? last = null;
        Action<GameObject?> keep = spawned => last = spawned;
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
        var spawned = pool.Spawn(path);
        Frames(4);
        return spawned.Result;
    }
}
