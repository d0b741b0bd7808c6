/*
 * Checks the queue that opens pop-ups one at a time. The queue calls a function with the kind and
 * its arguments, which the tests note as one text, such as "Reward1".
 */
namespace Zoqa.Tests.Flow;

public sealed class PopUpQueueTests
{
    enum Kind { Fail, Reward, Setting }

    readonly List<string> opened = [];
    readonly PopUITool<Kind> queue;

    public PopUpQueueTests() => queue = new((kind, args) => opened.Add(kind + string.Concat(args)));

    [Fact]
    public void Pop_ups_open_in_the_order_of_their_kinds()
    {
        queue.AddStartUIPopType(Kind.Setting);
        queue.AddStartUIPopType(Kind.Reward, 1);
        queue.AddStartUIPopType(Kind.Reward, 2);
        Assert.Empty(opened);

        queue.StartCheckPopUI(() => opened.Add("done"));
        // Removing a kind removes both of its entries, so "Reward2" never opens. The result is
        // true if another pop-up follows.
        Assert.True(queue.RemoveStartUIPopType(Kind.Reward, true));
        Assert.False(queue.RemoveStartUIPopType(Kind.Setting, true));
        Assert.False(queue.RemoveStartUIPopType(Kind.Setting, true));

        Assert.Equal(["Reward1", "Setting", "done"], opened);
    }

    [Fact]
    public void Removed_pop_up_does_not_open_the_next_one()
    {
        queue.StartCheckPopUI(null);
        queue.AddStartUIPopType(Kind.Reward);
        // Once the check has started, each addition opens the first kind in order, so Reward opens
        // again here.
        queue.AddStartUIPopType(Kind.Setting);
        queue.RemoveStartUIPopType(Kind.Reward, false);
        queue.AddStartUIPopType(Kind.Fail);

        Assert.Equal(["Reward", "Reward", "Fail"], opened);
    }
}
