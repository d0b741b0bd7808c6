namespace Zoqa.Engine;

/// <summary>
/// The components that one life-cycle method is called on, in the order they came. Those that stopped running
/// drop out during the next pass; those added during a pass wait for the next one.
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
                World.Guard(component, call);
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
