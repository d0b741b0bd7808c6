using Zoqa.Engine;

namespace GameFrame;

/// <summary>
/// Calls handlers every frame, for code that is neither a module nor a controller. Coroutines that are started on it continue
/// when the scene changes. A handler that is added during a frame is first called in the next one.
/// </summary>
public sealed class UpdateManager : Component
{
    static UpdateManager? instance;

    readonly List<Handle> forced = [], normal = [], atFixedSteps = [];
    int lastId;

    public static UpdateManager Instance => Helper.Single(ref instance);

    /// <summary>Whether the handlers are paused.</summary>
    [Runtime] public bool isPause { get; set; }

    /// <summary>Descriptions of all registered handlers, to find out what takes time.</summary>
    public IEnumerable<UpdateData> Registered => forced.Concat(normal).Concat(atFixedSteps)
        .Where(static handle => !handle.Removed)
        .Select(static handle => handle.Data ?? new($"{handle.Call.Method.DeclaringType?.Name}", handle.Call.Method.Name));

    /// <returns>An id for <see cref="RemoveHandleById"/>.</returns>
    public static int AddHandle(Action handle) => Instance.Add(Instance.normal, handle);

    /// <summary>Adds a handler that is called before those of <see cref="AddHandle"/>.</summary>
    /// <inheritdoc cref="AddHandle"/>
    public static int AddForceHandle(Action handle) => Instance.Add(Instance.forced, handle);

    /// <summary>Adds a handler that is called at fixed time steps instead of every frame.</summary>
    /// <inheritdoc cref="AddHandle"/>
    public static int AddFixedHandle(Action handle) => Instance.Add(Instance.atFixedSteps, handle);

    /// <summary>Describes a handler for <see cref="Registered"/>.</summary>
    public static void AddUpdateData(int id, string actionName, string handle)
    {
        if (Instance.Find(registered => registered.Id == id) is not { } found)
            return;
        if (found.Data != null)
            CLog.Error("重复添加：" + id);
        found.Data ??= new(actionName, handle);
    }

    /// <summary>Removes a handler. If it was added several times, only the oldest registration is removed.</summary>
    public static void RemoveHandle(Action handle) => Instance.Remove(registered => registered.Call == handle);

    public static void RemoveHandleById(int id) => Instance.Remove(registered => registered.Id == id);

    protected override void Update()
    {
        if (isPause)
            return;
        Run(forced);
        Run(normal);
    }

    protected override void FixedUpdate()
    {
        if (!isPause)
            Run(atFixedSteps);
    }

    int Add(List<Handle> handles, Action call)
    {
        handles.Add(new Handle(++lastId, call));
        return lastId;
    }

    void Remove(Predicate<Handle> which) => Find(which)?.Removed = true;

    Handle? Find(Predicate<Handle> which)
    {
        foreach (var handles in (ReadOnlySpan<List<Handle>>)[normal, forced, atFixedSteps])
            if (handles.Find(handle => !handle.Removed && which(handle)) is { } found)
                return found;
        return null;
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

        public UpdateData? Data { get; set; }

        public bool Removed { get; set; }
    }
}

/// <summary>Description of a handler that is called every frame.</summary>
public sealed record UpdateData(string actionName, string handle);
