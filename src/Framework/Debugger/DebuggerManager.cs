/*
 * Passes path operations on to a root group and gates its updates with ActiveWindow, which starts
 * as false, so no window is updated until a caller sets it.
 */
namespace GameFrame;

/// <summary>Holds windows for developers in a tree of paths such as "Info/Screen". Only the selected one is updated.</summary>
public sealed class DebuggerManager
{
    readonly DebuggerWindowGroup root = new();

    public IDebuggerWindowGroup DebuggerWindowRoot => root;

    public bool ActiveWindow { get; set; }

    public void Update(float elapseSeconds, float realElapseSeconds)
    {
        if (ActiveWindow)
            root.OnUpdate(elapseSeconds, realElapseSeconds);
    }

    public void Shutdown()
    {
        // With the flag cleared, later calls of Update do nothing until it is set again.
        ActiveWindow = false;
        root.Shutdown();
    }

    public void RegisterDebuggerWindow(string path, IDebuggerWindow? window, params object[] userData)
    {
        if (path == "")
            throw new GameFrameException("Path is invalid.");
        if (window == null)
            throw new GameFrameException("Debugger window is invalid.");
        // Registration comes first: if the path is already taken, this throws and the window is
        // not initialized.
        root.RegisterDebuggerWindow(path, window);
        window.Initialize(userData);
    }

    public bool UnregisterDebuggerWindow(string path) => root.UnregisterDebuggerWindow(path);

    public IDebuggerWindow? GetDebuggerWindow(string path) => root.GetDebuggerWindow(path);

    public bool SelectDebuggerWindow(string path) => root.SelectDebuggerWindow(path);
}
