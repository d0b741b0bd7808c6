/*
 * Connects a feature's entry to its button: InitializeComponent binds the timer and fill parts
 * only if the entry supplies their delegates, and each Refresh calls those delegates again.
 */
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The button of a feature on the start screen.</summary>
public sealed class FuncEntryItem(StartEntry entry) : BaseItem
{
    const float PopTime = 0.5f;

    const int DefaultFontSize = 48;

    Text caption = null!;
    Text? time;
    GameObject? clock, soon;
    Image? full;
    RedDotUI dot = null!;
    Button button = null!;

    public DynamicBtn Id => entry.Id;

    /// <summary>Whether the button is visible.</summary>
    public bool IsOpen { get; private set; }

    public bool HasNews => dot.Value > 0;

    protected override void InitializeComponent()
    {
        dot = gameObject.AddComponent<RedDotUI>();
        dot.Path = RedDotPath.Of(entry.Id);
        dot.Dot = Get("ReddotParent");
        caption = Get<Text>("tex");
        if (entry.TimeLeft != null)
        {
            time = Get<Text>("txt_time");
            clock = Get("time");
            soon = gameObject.FindDeep("soon");
        }
        if (entry.Fill != null)
            full = Get<Image>("full");
        button = Get<Button>("btn_open");
        button.AddClick(() => Home.OpenFeature(entry));
    }

    public override void Refresh()
    {
        var wasOpen = IsOpen;
        // A visible button stays while its feature is available, even if IsTimeFor becomes false
        // again.
        IsOpen = Home.IsShown(entry) && (wasOpen || Home.IsTimeFor(entry));
        gameObject.SetActive(IsOpen);
        if (IsOpen && !wasOpen)
            PopUp();
        caption.FontSize = Lang.Text("startBtnFontSize").ToInt() is > 0 and var size ? size : DefaultFontSize;
        // Without Fill, full is null and the right side is not evaluated.
        full?.FillAmount = entry.Fill!();
        if (time == null)
            return;
        var isAnnounced = entry.IsAnnounced();
        var left = entry.TimeLeft!();
        // Place replaces only an empty time; if it is empty too, the clock is hidden.
        time.Value = isAnnounced && left == "" ? entry.Place() : left;
        clock!.SetActive(time.Value != "");
        soon?.SetActive(isAnnounced);
    }

    void PopUp()
    {
        // Grows from zero, slightly past full size, then settles at 1.
        button.Transform.LocalScale = default;
        button.Transform.ScaleTo(1, PopTime).Eased(Ease.OutBack);
    }
}
