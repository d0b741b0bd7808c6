using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

/// <summary>The page with the log. It can filter the lines and hide repetitions, and shows the selected line in full.</summary>
sealed class LogPage : ToolListPage<LogEntry, ToolLogItem>
{
    const float Gap = 12;

    const string Filter = "Reporter_filterText", Collapse = "Reporter_collapse", ShowsTime = "Reporter_showTime",
        ShowsScene = "Reporter_showScene", ShowsFps = "Reporter_showFps", ShowsStamp = "Reporter_showClogTime", ShowsHeap = "Reporter_showMemory";

    /// <summary>The setting and the label for each <see cref="LogKind"/>, in the same order.</summary>
    static readonly (string Key, string Name)[] kinds =
    [
        ("Reporter_showLog", "Log"), ("Reporter_showWarning", "Warn"), ("Reporter_showError", "Errors"),
        ("Reporter_showCustomError", "Others' errors"),
    ];

    static readonly (string Key, string Name)[] switches =
    [
        (Collapse, "Fold"), (ShowsTime, "Time"), (ShowsStamp, "Stamp"), (ShowsScene, "Scene"), (ShowsFps, "FPS"), (ShowsHeap, "Memory"),
        (LogBook.ClearsOnScene, "Clear with scene"),
    ];

    /// <summary>The buttons after those for the kinds and the switches.</summary>
    static readonly string[] actions = ["Clear", "Copy", "Save", "Open"];

    ToolRow? buttons;
    LogLine? chosen;
    int version = -1, clears, read;

    static LogBook Log => ToolBox.Log;

    static bool IsFolded => ToolSettings.Is(Collapse);

    public override void OnUpdate(float elapseSeconds, float realElapseSeconds)
    {
        if (clears != Log.Clears)
            Refresh();
        else if (version != Log.Version)
            UpdateList(AddNew);
    }

    public override void Refresh() => UpdateList(() =>
    {
        clears = Log.Clears;
        read = 0;
        base.Refresh();
    });

    /// <summary>Adds new lines to the list, which can be too long to create it again each time.</summary>
    void AddNew()
    {
        Rows.datas.AddRange(Read());
        Rows.UpdateListIncrement();
        // A repetition adds no row, but changes the number in an existing one.
        if (IsFolded)
            Rows.RefreshSoft();
    }

    /// <summary>Changes the list. If its end was visible, scrolls to the new end.</summary>
    void UpdateList(Action change)
    {
        version = Log.Version;
        var scroll = Get<ScrollRect>("view");
        var isAtEnd = scroll.Content!.Size.Y <= scroll.Viewport!.Size.Y || scroll.NormalizedPosition.Y < 0.005f;
        ShowButtons();
        change();
        if (isAtEnd)
            Rows.Centered2Bottom();
    }

    // Only reads the lines after the last one that was read.
    protected override IEnumerable<LogEntry> Read()
    {
        for (var lines = IsFolded ? Log.Folded : Log.Lines; read < lines.Count; read++)
            if (IsShown(lines[read]))
                yield return Entry(lines[read]);
    }

    protected override void Awake()
    {
        Get<InputField>("find").Value = Prefs.Get(Filter);
        Get<InputField>("find").ValueChanged += static text => Prefs.Set(Filter, text);
        base.Awake();
        buttons = new(transform);
        Show(null);
    }

    protected override void Choose(LogEntry entry)
    {
        Show(entry.Line);
        Refresh();
    }

    LogEntry Entry(LogLine line)
    {
        var prefix = string.Concat(
            ToolSettings.Is(ShowsTime) ? $"{line.Moment:0.00} s  " : "",
            ToolSettings.Is(ShowsScene) ? line.Scene + "  " : "",
            ToolSettings.Is(ShowsFps) ? $"{line.Fps} fps  " : "",
            ToolSettings.Is(ShowsHeap) ? $"{line.Heap} MB  " : "",
            IsOn(ShowsStamp) ? line.Stamp : "");
        return new(line, IsFolded, IsChosen: ReferenceEquals(line, chosen), prefix);
    }

    /// <summary>
    /// Whether a line matches the filters. The search ignores stack traces, because they match almost every text.
    /// </summary>
    bool IsShown(LogLine line) => IsOn(kinds[(int)line.Kind].Key) && Matches(line.Stamp, line.Title);

    void Show(LogLine? line)
    {
        chosen = line;
        Get<Text>("whole").Value = line?.Text ?? ToolText.Translate("Tap a line to see all of it");
    }

    void ShowButtons()
    {
        var counts = kinds.Select(static (kind, index) => $"{ToolText.Translate(kind.Name)} {Log.Count((LogKind)index, IsFolded)}");
        string[] labels = [.. counts, .. switches.Select(static option => option.Name), .. actions];
        var below = buttons!.Show(0, labels, static index => KeyOf(index) is { } key && IsOn(key), Press);
        // In a narrow window, the buttons need several rows.
        var find = Get<RectTransform>("find");
        var view = Get<RectTransform>("view");
        find.AnchoredPosition = new(0, -below);
        view.OffsetMax = new(0, -below - find.Size.Y - Gap);
    }

    void Press(int button)
    {
        if (KeyOf(button) is { } key)
            ToolSettings.Set(key, IsOn(key) ? 0 : 1);
        else
            Run(actions[button - kinds.Length - switches.Length]);
        Refresh();
    }

    void Run(string action)
    {
        switch (action)
        {
            case "Clear":
                Log.Clear();
                Show(null);
                break;
            case "Copy":
                Copy();
                break;
            case "Save":
                Window.ShowMessage(Log.Save());
                break;
            case "Open":
                SDKToolManager.FileSelector("txt", static path => Safely.Call(path, static path =>
                {
                    if (path != "")
                        Log.Read(path);
                }));
                break;
        }
    }

    void Copy()
    {
        if (chosen != null)
            SDKToolManager.CopyMsgToClipboard(chosen.Text);
        Window.ShowMessage(ToolText.Translate(chosen == null ? "Tap a line first" : "Copied"));
    }

    /// <summary>The setting that a button switches; null for other buttons.</summary>
    static string? KeyOf(int button) => button < kinds.Length ? kinds[button].Key : switches.ElementAtOrDefault(button - kinds.Length).Key;

    static bool IsOn(string key) => ToolSettings.Is(key, otherwise: key == ShowsStamp || Array.Exists(kinds, kind => kind.Key == key));
}
