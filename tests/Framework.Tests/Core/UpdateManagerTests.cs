/*
 * Steps a World by hand to check the order, pausing and removal of the handlers registered with
 * UpdateManager. The handlers append words to one list, so the final list shows which of them ran
 * and in what order. xUnit makes a new instance for each test, which gives each one its own world
 * and an empty list.
 */
using Zoqa.Engine;

namespace Zoqa.Framework.Tests.Core;

public sealed class UpdateManagerTests
{
    readonly World world = new();
    readonly List<string> calls = [];

    [Fact]
    public void Forced_handlers_are_called_before_normal_ones()
    {
        UpdateManager.AddHandle(() => calls.Add("normal"));
        // Registered ahead of "forced", so that "forced" in the result proves that an exception
        // does not stop the handlers after it.
        UpdateManager.AddForceHandle(() => throw new InvalidOperationException("broken handler"));
        UpdateManager.AddForceHandle(() => calls.Add("forced"));
        UpdateManager.AddFixedHandle(() => calls.Add("fixed"));

        world.Step(0.02);

        Assert.Equal(["fixed", "forced", "normal"], calls);
    }

    [Fact]
    public void Registered_shows_the_descriptions_of_paused_handlers()
    {
        UpdateManager.AddUpdateData(UpdateManager.AddHandle(() => calls.Add("called")), "snow", "falls");
        UpdateManager.Instance.isPause = true;

        world.Step(0.02);

        Assert.Empty(calls);
        Assert.Equal([new("snow", "falls")], UpdateManager.Instance.Registered);
    }

    [Fact]
    public void Removing_a_handler_ends_one_registration_only()
    {
        void Equal() => calls.Add("equal");
        UpdateManager.AddHandle(Equal);
        var second = UpdateManager.AddHandle(Equal);
        UpdateManager.AddHandle(RemoveItself);

        world.Step(0.01);
        UpdateManager.RemoveHandle(Equal);
        world.Step(0.01);
        UpdateManager.RemoveHandleById(second);
        world.Step(0.01);

        // The steps add equal, equal, self, then one equal, then nothing. RemoveHandle(Equal) has
        // to end the first registration: had it ended the second, removing that one by id would
        // change nothing and the last step would add another "equal".
        Assert.Equal(["equal", "equal", "self", "equal"], calls);

        void RemoveItself()
        {
            calls.Add("self");
            UpdateManager.RemoveHandle(RemoveItself);
        }
    }
}
