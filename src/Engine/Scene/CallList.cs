namespace Zoqa.Engine;

/// <summary>
/// The components on which one life-cycle method is called, in the order in which they were added. Disabled ones are removed
/// during the next run. Those that are added during a run wait for the next one.
/// </summary>
sealed class CallList(Action<Component> call)
{
    readonly List<Component> components = [];
    readonly HashSet<Component> known = [];

    public int Count => components.Count;

    public void Add(Component component)
    {
        if (known.Add(component))
            components.Add(component);
    }

    public void Run()
    {
        var count = components.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var component = components[i];
            if (component.Running)
                Safely.Call(component, call);
            if (component.Running)
                components[kept++] = component;
            else
                known.Remove(component);
        }
        if (kept < count)
            components.RemoveRange(kept, count - kept);
    }

    public void RemoveStarted() => components.RemoveAll(c => c.Started && known.Remove(c));
}
