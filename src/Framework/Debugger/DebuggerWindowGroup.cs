/*
 * Keeps one level of the window tree in two parallel lists, where the name and the window at the
 * same index belong together. The first name of a path is looked up here, and the rest is passed
 * to the nested group of that name, until no rest remains. Updates follow the selected index of
 * each level down the tree.
 */
namespace GameFrame;

sealed class DebuggerWindowGroup : IDebuggerWindowGroup
{
    readonly List<IDebuggerWindow> windows = [];
    readonly List<string> names = [];

    public int DebuggerWindowCount => windows.Count;

    public int SelectedIndex { get; set; }

    /// <summary>
    /// Null if the group is empty or the index is out of range; calls forwarded to it then do
    /// nothing.
    /// </summary>
    public IDebuggerWindow? SelectedWindow => windows.ElementAtOrDefault(SelectedIndex);

    public IReadOnlyList<string> GetDebuggerWindowNames() => names;

    /// <summary>
    /// For "Info/Screen", the group "Info" is asked for "Screen". The result is null if "Info" is
    /// missing or a plain window.
    /// </summary>
    public IDebuggerWindow? GetDebuggerWindow(string path) =>
        Split(path) is (var first, { } rest) ? GroupOf(first)?.GetDebuggerWindow(rest) : Find(path);

    public void RegisterDebuggerWindow(string path, IDebuggerWindow window)
    {
        if (path == "")
            throw new GameFrameException("Path is invalid.");
        if (Split(path) is not (var first, { } rest))
        {
            if (names.Contains(path))
                throw new GameFrameException("Debugger window has been registered.");
            Add(path, window);
            return;
        }
        if (!names.Contains(first))
            Add(first, new DebuggerWindowGroup());
        // The first name may already belong to a plain window, which cannot hold others.
        var group = GroupOf(first)
            ?? throw new GameFrameException("Debugger window has been registered, can not create debugger window group.");
        group.RegisterDebuggerWindow(rest, window);
    }

    public bool UnregisterDebuggerWindow(string path)
    {
        if (Split(path) is (var first, { } rest))
            return GroupOf(first)?.UnregisterDebuggerWindow(rest) ?? false;
        if (Find(path) is not { } window)
            return false;
        var at = names.IndexOf(path);
        names.RemoveAt(at);
        windows.RemoveAt(at);
        // If this is a group, its windows are shut down with it.
        window.Shutdown();
        return true;
    }

    public bool SelectDebuggerWindow(string path)
    {
        var (first, rest) = Split(path);
        var index = names.IndexOf(first);
        var group = GroupOf(first);
        if (index < 0 || (rest != null && group == null))
            return false;
        // For "Info/Screen", this selects "Info" here, then "Screen" inside it. The path "Info"
        // alone leaves the selection inside that group unchanged.
        SelectedIndex = index;
        return rest == null || group!.SelectDebuggerWindow(rest);
    }

    public void Initialize(object[] userData) { }

    public void Shutdown()
    {
        foreach (var window in windows)
            window.Shutdown();
        windows.Clear();
        names.Clear();
    }

    public void OnEnter() => SelectedWindow?.OnEnter();

    public void OnLeave() => SelectedWindow?.OnLeave();

    public void OnUpdate(float elapseSeconds, float realElapseSeconds) => SelectedWindow?.OnUpdate(elapseSeconds, realElapseSeconds);

    public void OnDraw() { }

    void Add(string name, IDebuggerWindow window)
    {
        names.Add(name);
        windows.Add(window);
    }

    /// <summary>
    /// A missing name has the index -1, which gives null.
    /// </summary>
    IDebuggerWindow? Find(string name) => windows.ElementAtOrDefault(names.IndexOf(name));

    DebuggerWindowGroup? GroupOf(string name) => Find(name) as DebuggerWindowGroup;

    /// <summary>Splits a path at its first slash. A slash at the end belongs to the name.</summary>
    static (string First, string? Below) Split(string path) =>
        path.IndexOf('/') is >= 0 and var at && at < path.Length - 1 ? (path[..at], path[(at + 1)..]) : (path, null);
}
