using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

/// <summary>The log of the game: by kind, by text, folded or in full, and a line in all its length.</summary>
sealed class LogPage : ToolListPage<LogEntry, ToolLogItem>
{
    const float Gap = 12;

    const string Filter = "Reporter_filterText", Collapse = "Reporter_collapse", ShowsTime = "Reporter_showTime",
        ShowsScene = "Reporter_showScene", ShowsFps = "Reporter_showFps", ShowsStamp = "Reporter_showClogTime", ShowsHeap = "Reporter_showMemory";

    /// <summary>As <see cref="LogKind"/> has them.</summary>
    static readonly (string Key, string Name)[] kinds =
        [("Reporter_showLog", "Log"), ("Reporter_showWarning", "Warn"), ("Reporter_showError", "Errors"), ("Reporter_showCustomError", "Others' errors")];

    static readonly (string Key, string Name)[] switches =
        [(Collapse, "Fold"), (ShowsTime, "Time"), (ShowsStamp, "Stamp"), (ShowsScene, "Scene"), (ShowsFps, "FPS"), (ShowsHeap, "Memory"), (LogBook.ClearsOnScene, "Clear with scene")];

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
            Follow(AddNew);
    }

    public override void Refresh() => Follow(() =>
    {
        (clears, read) = (Log.Clears, 0);
        base.Refresh();
    });

    /// <summary>There may be very many before them. Of folded ones there may only be more.</summary>
    void AddNew()
    {
        Rows.datas.AddRange(Read());
        Rows.UpdateListIncrement();
        if (IsFolded)
            Rows.RefreshSoft();
    }

    /// <summary>Whoever looks at the end goes on seeing it.</summary>
    void Follow(Action change)
    {
        version = Log.Version;
        var scroll = Get<ScrollRect>("view");
        var isAtEnd = scroll.Content!.Size.Y <= scroll.Viewport!.Size.Y || scroll.NormalizedPosition.Y < 0.005f;
        ShowButtons();
        change();
        if (isAtEnd)
            Rows.Centered2Bottom();
    }

    /// <summary>What has come since the last time.</summary>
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

    LogEntry Entry(LogLine line) => new(line, IsFolded, ReferenceEquals(line, chosen), string.Concat(
        ToolSettings.Is(ShowsTime) ? $"{line.Moment:0.00} s  " : "", ToolSettings.Is(ShowsScene) ? line.Scene + "  " : "", ToolSettings.Is(ShowsFps) ? $"{line.Fps} fps  " : "",
        ToolSettings.Is(ShowsHeap) ? $"{line.Heap} MB  " : "", IsOn(ShowsStamp) ? line.Stamp : ""));

    /// <summary>The way to an error names half the game, and would be found by nearly everything.</summary>
    bool IsShown(LogLine line) => IsOn(kinds[(int)line.Kind].Key) && IsWanted(line.Stamp, line.Title);

    void Show(LogLine? line)
    {
        chosen = line;
        Get<Text>("whole").Value = line?.Text ?? ToolText.Say("Tap a line to see all of it");
    }

    void ShowButtons()
    {
        string[] labels = [.. kinds.Select(static (kind, index) => $"{ToolText.Say(kind.Name)} {Log.Count((LogKind)index, IsFolded)}"), .. switches.Select(static one => one.Name), "Clear", "Copy", "Save", "Open"];
        var below = buttons!.Show(0, labels, static index => KeyOf(index) is { } key && IsOn(key), Press);
        // In narrow tools the buttons take several lines.
        var (find, view) = (Get<RectTransform>("find"), Get<RectTransform>("view"));
        find.AnchoredPosition = new(0, -below);
        view.OffsetMax = new(0, -below - find.Size.Y - Gap);
    }

    void Press(int button)
    {
        if (KeyOf(button) is { } key)
            ToolSettings.Set(key, IsOn(key) ? 0 : 1);
        else if (button == kinds.Length + switches.Length)
        {
            Log.Clear();
            Show(null);
        }
        else if (button == kinds.Length + switches.Length + 1)
            Copy();
        else if (button == kinds.Length + switches.Length + 2)
            Window.Say(Log.Save());
        else
            SDKToolManager.FileSelector("txt", static path => Safely.Call(path, static path =>
            {
                if (path != "")
                    Log.Read(path);
            }));
        Refresh();
    }

    void Copy()
    {
        SDKToolManager.CopyMsgToClipboard(chosen?.Text ?? "");
        Window.Say(ToolText.Say(chosen == null ? "Tap a line first" : "Copied"));
    }

    /// <summary>The setting behind a button.</summary>
    static string? KeyOf(int button) => button < kinds.Length ? kinds[button].Key : switches.ElementAtOrDefault(button - kinds.Length).Key;

    static bool IsOn(string key) => ToolSettings.Is(key, otherwise: key == ShowsStamp || Array.Exists(kinds, kind => kind.Key == key));
}
