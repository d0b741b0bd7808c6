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

    /// <summary>Nobody is called until it is over.</summary>
    [Runtime] public bool isPause { get; set; }

    /// <summary>Who is called, for those who look for what costs time.</summary>
    public IEnumerable<UpdateData> Registered => forced.Concat(normal).Concat(atFixedSteps).Where(static handle => !handle.Removed)
        .Select(static handle => handle.Data ?? new($"{handle.Call.Method.DeclaringType?.Name}", handle.Call.Method.Name));

    /// <returns>An id for <see cref="RemoveHandleById"/>.</returns>
    public static int AddHandle(Action handle) => Instance.Add(Instance.normal, handle);

    /// <summary>Called before all normal handlers.</summary>
    /// <inheritdoc cref="AddHandle"/>
    public static int AddForceHandle(Action handle) => Instance.Add(Instance.forced, handle);

    /// <inheritdoc cref="AddHandle"/>
    public static int AddFixedHandle(Action handle) => Instance.Add(Instance.atFixedSteps, handle);

    /// <summary>Says in words who is called.</summary>
    public static void AddUpdateData(int id, string actionName, string handle)
    {
        if (Instance.Find(registered => registered.Id == id) is not { } found)
            return;
        if (found.Data != null)
            CLog.Error("重复添加：" + id);
        found.Data ??= new(actionName, handle);
    }

    /// <summary>Ends the oldest registration of an equal handler.</summary>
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

/// <summary>What is called every frame, in words.</summary>
public sealed record UpdateData(string actionName, string handle);
