using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Calls handlers every frame for code that is neither module nor controller, and runs routines that outlive a scene.
/// Handlers added during a pass are first called in the next one; removed ones are not called any more.
/// </summary>
public sealed class UpdateManager : Component
{
    static UpdateManager? instance;

    readonly List<Handle> forced = [], normal = [], atFixedSteps = [];
    int lastId;

    public static UpdateManager Instance => Helper.Single(ref instance);

    /// <returns>An id for <see cref="RemoveHandleById"/>.</returns>
    public static int AddHandle(Action handle) => Instance.Add(Instance.normal, handle);

    /// <summary>Called before all normal handlers.</summary>
    /// <inheritdoc cref="AddHandle"/>
    public static int AddForceHandle(Action handle) => Instance.Add(Instance.forced, handle);

    /// <inheritdoc cref="AddHandle"/>
    public static int AddFixedHandle(Action handle) => Instance.Add(Instance.atFixedSteps, handle);

    /// <summary>Ends the oldest registration of an equal handler.</summary>
    public static void RemoveHandle(Action handle) => Instance.Remove(registered => registered.Call == handle);

    public static void RemoveHandleById(int id) => Instance.Remove(registered => registered.Id == id);

    protected override void Update()
    {
        Run(forced);
        Run(normal);
    }

    protected override void FixedUpdate() => Run(atFixedSteps);

    int Add(List<Handle> handles, Action call)
    {
        handles.Add(new Handle(++lastId, call));
        return lastId;
    }

    void Remove(Predicate<Handle> which)
    {
        foreach (var handles in (ReadOnlySpan<List<Handle>>)[normal, forced, atFixedSteps])
            if (handles.Find(handle => !handle.Removed && which(handle)) is { } found)
            {
                found.Removed = true;
                return;
            }
    }

    static void Run(List<Handle> handles)
    {
        handles.RemoveAll(static handle => handle.Removed);
        for (int i = 0, count = handles.Count; i < count; i++)
            if (!handles[i].Removed)
                Safely.Call(handles[i].Call, static call => call());
    }

    sealed class Handle(int id, Action call)
    {
        public int Id => id;

        public Action Call => call;

        public bool Removed { get; set; }
    }
}
