namespace GameFrame;

/// <summary>A window for developers, which a <see cref="DebuggerManager"/> knows by its path.</summary>
public interface IDebuggerWindow
{
    void Initialize(object[] userData);

    void Shutdown();

    /// <summary>It is the one that is seen now.</summary>
    void OnEnter();

    void OnLeave();

    void OnUpdate(float elapseSeconds, float realElapseSeconds);

    void OnDraw();
}

/// <summary>Windows that share the first part of their paths. One of them is selected.</summary>
public interface IDebuggerWindowGroup : IDebuggerWindow
{
    int DebuggerWindowCount { get; }

    int SelectedIndex { get; set; }

    IDebuggerWindow? SelectedWindow { get; }

    IReadOnlyList<string> GetDebuggerWindowNames();

    IDebuggerWindow? GetDebuggerWindow(string path);

    void RegisterDebuggerWindow(string path, IDebuggerWindow window);
}
