using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The button of a <see cref="StartEntry"/>.</summary>
public sealed class FuncEntryItem(StartEntry entry) : BaseItem
{
    const float PopTime = 0.5f;

    /// <summary>Where a language names no other.</summary>
    const int CaptionSize = 48;

    Text caption = null!;
    Text? time;
    GameObject? clock, soon;
    Image? full;
    RedDotUI dot = null!;
    Button button = null!;

    public DynamicBtn Id => entry.Id;

    /// <summary>There is a way to the feature now.</summary>
    public bool IsOpen { get; private set; }

    public bool HasNews => dot.Value > 0;

    protected override void InitializeComponent()
    {
        dot = gameObject.AddComponent<RedDotUI>();
        (dot.Path, dot.Dot) = (RedDotPath.Of(entry.Id), Get("ReddotParent"));
        caption = Get<Text>("tex");
        if (entry.TimeLeft != null)
            (time, clock, soon) = (Get<Text>("txt_time"), Get("time"), gameObject.FindDeep("soon"));
        if (entry.Fill != null)
            full = Get<Image>("full");
        button = Get<Button>("btn_open");
        button.AddClick(() => StartUICtrl.I.Enter(entry));
    }

    public override void Refresh()
    {
        var wasOpen = IsOpen;
        IsOpen = StartUICtrl.I.IsShown(entry) && (wasOpen || StartUICtrl.I.IsTimeFor(entry));
        gameObject.SetActive(IsOpen);
        if (IsOpen && !wasOpen)
            PopUp();
        caption.FontSize = Lang.Text("startBtnFontSize").ToInt() is > 0 and var size ? size : CaptionSize;
        full?.FillAmount = entry.Fill!();
        if (time == null)
            return;
        var (isAnnounced, left) = (entry.IsAnnounced(), entry.TimeLeft!());
        time.Value = isAnnounced && left == "" ? entry.Place() : left;
        clock!.SetActive(time.Value != "");
        soon?.SetActive(isAnnounced);
    }

    void PopUp()
    {
        button.Transform.LocalScale = default;
        button.Transform.ScaleTo(1, PopTime).Eased(Ease.OutBack);
    }
}
