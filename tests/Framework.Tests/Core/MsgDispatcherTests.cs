/*
 * Checks that MsgDispatcher delivers in order, survives a throwing handler and copes with removal
 * during delivery. The dispatcher is static, while the test class is created anew for each test,
 * so a fresh GUID as message name keeps handlers of different tests apart.
 */
namespace Zoqa.Framework.Tests.Core;

public sealed class MsgDispatcherTests
{
    readonly string name = Guid.NewGuid().ToString();
    readonly List<string> calls = [];

    [Fact]
    public void A_failing_handler_does_not_stop_the_others()
    {
        MsgDispatcher.AddEventListener(name, First);
        MsgDispatcher.AddEventListener(name, _ => throw new InvalidOperationException("broken handler"));
        MsgDispatcher.AddEventListener(name, args => calls.Add($"last {args[0]}"));

        MsgDispatcher.SendMessage(name, 7);

        Assert.Equal(["first", "last 7"], calls);
    }

    [Fact]
    public void Handlers_removed_during_a_message_still_receive_it()
    {
        // Declared before the lambda is assigned, since the handler has to name itself to be
        // removed.
        MessageHandler leaving = null!;
        leaving = _ =>
        {
            calls.Add("leaving");
            MsgDispatcher.RemoveEventListener(name, leaving);
            // First is still waiting for this message when it is removed; it gets this one, and
            // the second message reaches nobody.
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
    public void SendMessageGetKey_appends_the_name_of_the_message()
    {
        MsgDispatcher.AddEventListener(name, args => calls.AddRange(args.Cast<string>()));

        MsgDispatcher.SendMessageGetKey(name, "a", "b");

        Assert.Equal(["a", "b", name], calls);
    }

    void First(object[] args) => calls.Add("first");
}
