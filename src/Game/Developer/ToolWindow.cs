/*
 * Keeps the pages in a DebuggerManager under paths, where a slash, as in "Commands/", puts the
 * page in a second row of buttons. ToolBox opens and closes the window and calls Update in each
 * frame. Changes of the selection or the layout lead to Arrange, which reads ToolSettings again,
 * then places both rows of buttons and the page area below them. Enter does this first and then
 * enters the selected page.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

/// <summary>The window of the developer tools, with buttons for all pages and the open page below them.</summary>
sealed class ToolWindow(ToolBox box) : BaseItem
{
    const float TipSeconds = 5, Margin = 8, WheelStep = 0.05f;

    /// <summary>Opacity of the page while taps go to the game behind it.</summary>
    const float ClickThroughOpacity = 0.4f;

    /// <summary>Distance between the upper edge and the page buttons, which are below the title.</summary>
    const float ButtonsTop = 96;

    readonly DebuggerManager pages = new();
    ToolRow groups = null!, groupPages = null!;
    ToolButton clickThrough = null!, exit = null!;
    Tween tip;

    IDebuggerWindowGroup Root => pages.DebuggerWindowRoot;

    public void Open(bool isOpen)
    {
        // ToolBox can ask to close a closed window. Without this check, opening twice would also
        // be reported twice.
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
        // Two fingers that move apart by a tenth of the screen height add 0.1 to the scale. With
        // Control, each unit of the wheel adds 0.05.
        if (pages.ActiveWindow && ScaleChange is not 0 and var change)
        {
            // The setter saves the sum as it is, and the getter limits it: 1.5 + 0.05 is saved as
            // 1.55 but read as 1.5.
            ToolSettings.Scale += change;
            Arrange();
        }
        pages.Update(Time.DeltaTime, Time.UnscaledDeltaTime);
    }

    /// <summary>
    /// Change of <see cref="ToolSettings.Scale"/> in this frame, by two fingers or the mouse wheel with Control.
    /// </summary>
    static float ScaleChange => Input.Touches is [var one, var other]
        ? (Vector2.Distance(one.Position, other.Position) - Vector2.Distance(one.Position - one.Delta, other.Position - other.Delta)) / Screen.Height
        : Input.IsDown(Key.Control) ? Input.Wheel.Y * WheelStep : 0;

    /// <summary>Closes the window, so that the game is visible.</summary>
    public void Hide() => box.Show(false);

    /// <summary>Closes the tools until the program is started again.</summary>
    public void CloseTools()
    {
        // Without the tools, a stopped game could not be continued.
        if (Time.TimeScale == 0)
            Time.TimeScale = 1;
        // This also runs OnDestroy of ToolBox, which disposes this window.
        box.GameObject.Destroy();
    }

    public void Renew() => box.Renew();

    public void ShowMessage(string text)
    {
        ShowTitle();
        Get("tip").SetActive(true);
        Get<Text>("said").Value = text;
        // Otherwise the timer of an earlier message would hide this one too soon. The new timer is
        // unscaled, so it also runs while the game is stopped.
        tip.Kill();
        tip = Tween.Call(TipSeconds, HideTip).Unscaled().OwnedBy(box);
    }

    /// <summary>Updates the window after a change of the settings.</summary>
    public void Arrange()
    {
        // A smaller reference makes the tools larger: a scale of 1.25 gives 864 by 1536. The
        // getter keeps the scale at 0.25 or more, so this does not divide by zero.
        box.GetComponent<CanvasScaler>()!.ReferenceSize = new Vector2(1080, 1920) / ToolSettings.Scale;
        if (ToolSettings.Margins is [var above, var below, var left, var right])
            (rectTransform.OffsetMin, rectTransform.OffsetMax) = (new(left, below), new(-right, -above));
        var isOpen = ToolSettings.ClickThrough;
        var back = Get<Image>("back");
        var place = Get<CanvasGroup>("place");
        back.Color = back.Color.WithAlpha(isOpen ? 0 : ToolSettings.Opacity);
        place.Alpha = isOpen ? ClickThroughOpacity : 1;
        // The page buttons are children of the window itself, so they still work while the page
        // lets taps through.
        place.BlocksRaycasts = !isOpen;
        back.RaycastTarget = !isOpen;
        clickThrough.Show(ToolText.Translate("Touch the game"), isOpen);
        exit.Show(ToolText.Translate("Close"));
        ShowTitle();
        // Must follow the margins, because the width decides how many buttons fit in a line.
        ShowPageButtons();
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
        groups = new(transform);
        groupPages = new(transform);
        (clickThrough = new(ToggleClickThrough)).InstantiateNoNewItem(Get("clickThrough"));
        (exit = new(Hide)).InstantiateNoNewItem(Get("exit"));
        Get<Button>("tip").Clicked += HideTip;
    }

    void Add(string path, ToolPage page) => pages.RegisterDebuggerWindow(path, page, this, Get("place").Transform);

    void ShowTitle()
    {
        var place = ToolText.Translate("City {0}, grade {1}", CharacterInfoControl.I.ChaLevel, CharacterInfoControl.I.ChaGrade);
        Get<Text>("title").Value = $"{place}\n{TimeUtil.LocalNow:yyyy-MM-dd HH:mm}";
    }

    void HideTip() => Get("tip").SetActive(false);

    void ToggleClickThrough()
    {
        ToolSettings.ClickThrough = !ToolSettings.ClickThrough;
        HideTip();
        Arrange();
    }

    public void Enter()
    {
        // Pages compare their width with that of their place when they are entered, so the place
        // must have its final size first.
        Arrange();
        Root.OnEnter();
    }

    public void Select(string path)
    {
        // The old page must be left while it is still selected, or it would stay visible behind
        // the new one.
        Root.OnLeave();
        pages.SelectDebuggerWindow(path);
        Enter();
    }

    void ShowPageButtons()
    {
        var names = Root.GetDebuggerWindowNames();
        // One line of buttons moves the top from 96 to 176: a height of 72 and a gap of 8.
        var top = groups.Show(ButtonsTop, names, index => index == Root.SelectedIndex, chosen => Select(names[chosen]));
        var group = Root.SelectedWindow as IDebuggerWindowGroup;
        // A page without a group, such as "Log", gives an empty list. This hides the second row,
        // which then takes no height.
        var pageNames = group?.GetDebuggerWindowNames() ?? [];
        top = groupPages.Show(top, pageNames, index => index == group?.SelectedIndex,
            chosen => Select($"{names[Root.SelectedIndex]}/{pageNames[chosen]}"));
        var place = Get("place").RectTransform;
        (place.OffsetMin, place.OffsetMax) = (new(Margin, Margin), new(-Margin, -top - Margin));
    }
}
