/*
 * Checks how debugger windows are registered under slash-separated paths, selected, updated and
 * removed. Each page writes its name to a shared list when updated, and its name after a minus
 * sign when shut down. The tests drive the manager and then compare that list, so both the calls
 * and their order count.
 */
namespace Zoqa.Framework.Tests.Core;

public sealed class DebuggerManagerTests
{
    readonly DebuggerManager manager = new() { ActiveWindow = true };
    readonly List<string> updated = [];

    [Fact]
    public void Only_the_selected_window_is_updated()
    {
        foreach (var path in (string[])["Log", "Info/Screen", "Info/Time"])
            manager.RegisterDebuggerWindow(path, new Page(path, updated));
        // Nothing has been selected yet, so the window registered first, "Log", is the one
        // updated.
        manager.Update(0, 0);
        Assert.True(manager.SelectDebuggerWindow("Info/Time"));
        manager.Update(0, 0);
        manager.SelectDebuggerWindow("Log");
        Assert.False(manager.SelectDebuggerWindow("Info/None"));
        Assert.False(manager.SelectDebuggerWindow("Log/None"));
        // Selecting just the group returns to the window last chosen in it, Info/Time; neither the
        // failed Info/None nor the visit to Log changed that.
        manager.SelectDebuggerWindow("Info");
        manager.Update(0, 0);
        manager.ActiveWindow = false;
        manager.Update(0, 0);
        Assert.Equal(["Log", "Info/Time", "Info/Time"], updated);
    }

    /// <summary>
    /// The cases are an empty path, a name used by a window, a name used by a group, and a path
    /// that treats the window "Log" as a group.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("Log")]
    [InlineData("Info")]
    [InlineData("Log/Errors")]
    public void Registering_an_empty_or_used_path_throws(string path)
    {
        manager.RegisterDebuggerWindow("Log", new Page("Log", updated));
        manager.RegisterDebuggerWindow("Info/Screen", new Page("Screen", updated));
        Assert.Throws<GameFrameException>(() => manager.RegisterDebuggerWindow(path, new Page("", updated)));
        Assert.Equal(["Log", "Info"], manager.DebuggerWindowRoot.GetDebuggerWindowNames());
    }

    [Fact]
    public void Unregistering_a_window_keeps_its_group()
    {
        manager.RegisterDebuggerWindow("Info/Screen", new Page("Screen", updated));
        Assert.True(manager.UnregisterDebuggerWindow("Info/Screen"));
        Assert.False(manager.UnregisterDebuggerWindow("Info/Screen"));
        Assert.Null(manager.GetDebuggerWindow("Info/Screen"));
        Assert.NotNull(manager.GetDebuggerWindow("Info"));
        // The group is empty now, and updating it must not fail or reach the removed page.
        manager.Update(0, 0);
        Assert.Equal(["-Screen"], updated);
    }

    sealed class Page(string name, List<string> updated) : IDebuggerWindow
    {
        public void Initialize(object[] userData) { }

        public void Shutdown() => updated.Add("-" + name);

        public void OnEnter() { }

        public void OnLeave() { }

        public void OnUpdate(float elapseSeconds, float realElapseSeconds) => updated.Add(name);

        public void OnDraw() { }
    }
}
