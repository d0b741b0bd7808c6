namespace GameFrame;

/// <summary>A window for developers. <see cref="DebuggerManager"/> finds it by its path.</summary>
public interface IDebuggerWindow
{
    void Initialize(object[] userData);

    void Shutdown();

    /// <summary>Called when the window becomes visible.</summary>
    void OnEnter();

    void OnLeave();

    void OnUpdate(float elapseSeconds, float realElapseSeconds);

    void OnDraw();
}

/// <summary>Windows whose paths begin with the same name. One of them is selected.</summary>
public interface IDebuggerWindowGroup : IDebuggerWindow
{
    int DebuggerWindowCount { get; }

    int SelectedIndex { get; set; }

    IDebuggerWindow? SelectedWindow { get; }

    IReadOnlyList<string> GetDebuggerWindowNames();

    IDebuggerWindow? GetDebuggerWindow(string path);

    void RegisterDebuggerWindow(string path, IDebuggerWindow window);
}
