using Zoqa.Engine;

namespace Zoqa.Framework.Tests.Core;

public sealed class UpdateManagerTests
{
    readonly World world = new();
    readonly List<string> calls = [];

    [Fact]
    public void Forced_handlers_come_first_and_a_failing_one_stops_nobody()
    {
        UpdateManager.AddHandle(() => calls.Add("normal"));
        UpdateManager.AddForceHandle(() => throw new InvalidOperationException("broken handler"));
        UpdateManager.AddForceHandle(() => calls.Add("forced"));
        UpdateManager.AddFixedHandle(() => calls.Add("fixed"));

        world.Step(0.02);

        Assert.Equal(["fixed", "forced", "normal"], calls);
    }

    [Fact]
    public void Whoever_looks_for_what_costs_time_reads_who_is_called_and_can_stop_them()
    {
        UpdateManager.AddUpdateData(UpdateManager.AddHandle(() => calls.Add("called")), "snow", "falls");
        UpdateManager.Instance.isPause = true;

        world.Step(0.02);

        Assert.Empty(calls);
        Assert.Equal([new("snow", "falls")], UpdateManager.Instance.Registered);
    }

    [Fact]
    public void Handlers_go_one_registration_at_a_time()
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

        Assert.Equal(["equal", "equal", "self", "equal"], calls);

        void RemoveItself()
        {
            calls.Add("self");
            UpdateManager.RemoveHandle(RemoveItself);
        }
    }
}
