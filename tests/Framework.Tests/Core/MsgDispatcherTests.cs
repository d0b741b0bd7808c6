namespace Zoqa.Framework.Tests.Core;

public sealed class MsgDispatcherTests
{
    readonly string name = Guid.NewGuid().ToString();
    readonly List<string> calls = [];

    [Fact]
    public void Handlers_run_in_order_and_one_that_fails_does_not_stop_the_others()
    {
        MsgDispatcher.AddEventListener(name, First);
        MsgDispatcher.AddEventListener(name, _ => throw new InvalidOperationException("broken handler"));
        MsgDispatcher.AddEventListener(name, args => calls.Add($"last {args[0]}"));

        MsgDispatcher.SendMessage(name, 7);

        Assert.Equal(["first", "last 7"], calls);
    }

    [Fact]
    public void A_handler_that_leaves_during_a_message_is_gone_with_the_next()
    {
        MessageHandler leaving = null!;
        leaving = _ =>
        {
            calls.Add("leaving");
            MsgDispatcher.RemoveEventListener(name, leaving);
            MsgDispatcher.RemoveEventListener(name, First);
        };
        MsgDispatcher.AddEventListener(name, leaving);
        MsgDispatcher.AddEventListener(name, First);

        MsgDispatcher.SendMessage(name);
        MsgDispatcher.SendMessage(name);

        Assert.Equal(["leaving", "first"], calls);
        Assert.False(MsgDispatcher.HasEventListener(name));
    }

    [Fact]
    public void The_name_can_travel_behind_the_arguments()
    {
        MsgDispatcher.AddEventListener(name, args => calls.AddRange(args.Cast<string>()));

        MsgDispatcher.SendMessageGetKey(name, "a", "b");

        Assert.Equal(["a", "b", name], calls);
    }

    void First(object[] args) => calls.Add("first");
}
