/*
 * Checks how the item pool lends, takes back and drops copies of a template. Copies are kept after
 * Recycle only if CreatePool was called for the template and the template still exists; otherwise
 * they are destroyed.
 */
using Zoqa.Engine;

namespace Zoqa.Framework.Tests.UI;

public sealed class ItemPoolTests : WidgetTest
{
    readonly GameObject template = GameObject.Rect("cell");

    [Fact]
    public void Longest_unused_copy_is_reused_first()
    {
        var pool = UIItemPoolControl.I;
        pool.CreatePool(template);
        var (first, second, third) = (pool.Spawn(template), pool.Spawn(template), pool.Spawn(template));
        pool.Recycle(first);
        pool.Recycle(second);
        pool.Recycle(third);
        Assert.False(first.ActiveInHierarchy);
        // A waiting copy can be destroyed from outside. The next Spawn has to skip it and hand out
        // the second one.
        first.Destroy();

        Assert.Same(second, pool.Spawn(template, template.Transform));
        Assert.True(second.ActiveInHierarchy);
        Assert.Same(third, pool.Spawn(template));
        // Both remaining copies are lent by now, so a new one has to be made.
        Assert.NotSame(second, pool.Spawn(template));
    }

    [Fact]
    public void Copies_of_a_destroyed_template_are_not_kept()
    {
        var pool = UIItemPoolControl.I;
        pool.CreatePool(template);
        var (waiting, lent) = (pool.Spawn(template), pool.Spawn(template));
        pool.Recycle(waiting);
        template.Destroy();
        // The update notices the destroyed template and removes the waiting copy. The lent one
        // goes when it is recycled.
        pool.Updata(0, 0);
        pool.Recycle(lent);
        Assert.False(waiting.Exists());
        Assert.False(lent.Exists());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Copies_without_a_pool_are_destroyed()
    {
        var stranger = UIItemPoolControl.I.Spawn(template);
        UIItemPoolControl.I.Recycle(stranger);
        Assert.False(stranger.Exists());

        // A missing template is reported as an error and does not throw.
        UIItemPoolControl.I.CreatePool(null);
        Assert.Single(Errors);
    }
}
