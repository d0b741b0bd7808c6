using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

/// <summary>Lies over the whole game: the ways to all pages above, the chosen page below.</summary>
sealed class ToolWindow(ToolBox box) : BaseItem
{
    const float TipSeconds = 5, Margin = 8, WheelStep = 0.05f;

    /// <summary>How much of a page is seen while the game below is touched.</summary>
    const float SeenThrough = 0.4f;

    /// <summary>Where the buttons begin, below the title.</summary>
    const float Below = 96;

    readonly DebuggerManager pages = new();
    ToolRow ways = null!, sideWays = null!;
    ToolButton clickThrough = null!, exit = null!;
    Tween tip;

    IDebuggerWindowGroup Root => pages.DebuggerWindowRoot;

    public void Open(bool isOpen)
    {
        if (isOpen == pages.ActiveWindow)
            return;
        pages.ActiveWindow = isOpen;
        gameObject.SetActive(isOpen);
        if (isOpen)
        {
            Enter();
            ReportManager.ReportTool("gmtool_open");
        }
        else
        {
            HideTip();
            Root.OnLeave();
        }
    }

    public void Update()
    {
        if (pages.ActiveWindow && Stretch is not 0 and var change)
        {
            ToolSettings.Scale += change;
            Arrange();
        }
        pages.Update(Time.DeltaTime, Time.UnscaledDeltaTime);
    }

    /// <summary>How much larger two fingers make the tools in this frame, or the wheel with Control.</summary>
    static float Stretch => Input.Touches is [var one, var other]
        ? (Vector2.Distance(one.Position, other.Position) - Vector2.Distance(one.Position - one.Delta, other.Position - other.Delta)) / Screen.Height
        : Input.IsDown(Key.Control) ? Input.Wheel.Y * WheelStep : 0;

    /// <summary>Goes out of the way: the game has something to show.</summary>
    public void Hide() => box.Show(false);

    /// <summary>No tools until the game is started again.</summary>
    public void Leave()
    {
        // Nobody could let a halted game go on.
        if (Time.TimeScale == 0)
            Time.TimeScale = 1;
        box.GameObject.Destroy();
    }

    public void Renew() => box.Renew();

    public void Say(string text)
    {
        ShowTitle();
        Get("tip").SetActive(true);
        Get<Text>("said").Value = text;
        tip.Kill();
        tip = Tween.Call(TipSeconds, HideTip).Unscaled().OwnedBy(box);
    }

    /// <summary>Follows the settings.</summary>
    public void Arrange()
    {
        box.GetComponent<CanvasScaler>()!.ReferenceSize = new Vector2(1080, 1920) / ToolSettings.Scale;
        if (ToolSettings.Margins is [var above, var below, var left, var right])
            (rectTransform.OffsetMin, rectTransform.OffsetMax) = (new(left, below), new(-right, -above));
        var isOpen = ToolSettings.ClickThrough;
        var (back, place) = (Get<Image>("back"), Get<CanvasGroup>("place"));
        back.Color = back.Color.WithAlpha(isOpen ? 0 : ToolSettings.Opacity);
        (place.Alpha, place.BlocksRaycasts, back.RaycastTarget) = (isOpen ? SeenThrough : 1, !isOpen, !isOpen);
        clickThrough.Show(ToolText.Say("Touch the game"), isOpen);
        exit.Show(ToolText.Say("Close"));
        ShowTitle();
        ShowWays();
    }

    public override void Dispose()
    {
        pages.Shutdown();
        base.Dispose();
    }

    protected override void Awake()
    {
        foreach (var group in CommandGroup.All)
            Add("Commands/" + group, new CommandPage(group));
        Add("Log", new LogPage());
        foreach (var (path, read, isLive) in Facts.Pages)
            Add(path, new FactPage(read, isLive));
        Add("Settings", new ToolSettingsPage());
        (ways, sideWays) = (new(transform), new(transform));
        (clickThrough = new(TouchThrough)).InstantiateNoNewItem(Get("clickThrough"));
        (exit = new(Hide)).InstantiateNoNewItem(Get("exit"));
        Get<Button>("tip").Clicked += HideTip;
    }

    void Add(string path, ToolPage page) => pages.RegisterDebuggerWindow(path, page, this, Get("place").Transform);

    void ShowTitle() =>
        Get<Text>("title").Value = $"{ToolText.Say("City {0}, grade {1}", CharacterInfoControl.I.ChaLevel, CharacterInfoControl.I.ChaGrade)}\n{TimeUtil.LocalNow:yyyy-MM-dd HH:mm}";

    void HideTip() => Get("tip").SetActive(false);

    void TouchThrough()
    {
        ToolSettings.ClickThrough = !ToolSettings.ClickThrough;
        HideTip();
        Arrange();
    }

    public void Enter()
    {
        Arrange();
        Root.OnEnter();
    }

    public void Select(string path)
    {
        Root.OnLeave();
        pages.SelectDebuggerWindow(path);
        Enter();
    }

    void ShowWays()
    {
        var names = Root.GetDebuggerWindowNames();
        var top = ways.Show(Below, names, index => index == Root.SelectedIndex, chosen => Select(names[chosen]));
        var side = Root.SelectedWindow as IDebuggerWindowGroup;
        var sideNames = side?.GetDebuggerWindowNames() ?? [];
        top = sideWays.Show(top, sideNames, index => index == side?.SelectedIndex, chosen => Select($"{names[Root.SelectedIndex]}/{sideNames[chosen]}"));
        var place = Get("place").RectTransform;
        (place.OffsetMin, place.OffsetMax) = (new(Margin, Margin), new(-Margin, -top - Margin));
    }
}
