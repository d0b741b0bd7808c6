/*
 * Folds and unfolds a column of buttons when its arrow is clicked. Awake, Refresh and Toggle lead
 * to Show, which reads the state anew and applies it to arrow, column and red dot. The open flag
 * is held behind isOpen and setOpen, not here.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The arrow that folds a column of buttons. It has a red dot while a folded button has one.</summary>
sealed class StartUSliderItem(EntryColumn column, Func<bool> isOpen, Action<bool> setOpen) : BaseItem
{
    const float FoldTime = 0.5f;

    static readonly Vector2 place = new(0, -50);

    Transform arrow = null!;
    GameObject redDot = null!;

    /// <summary>
    /// A column that cannot fold counts as unfolded, even when isOpen returns false.
    /// </summary>
    bool IsFolded => column.CanFold && !isOpen();

    protected override void InitializeComponent()
    {
        arrow = Get("imgFlg").Transform;
        redDot = Get("objRedPoint");
        Get<Button>("btnShow").AddClick(Toggle);
    }

    protected override void Awake()
    {
        rectTransform.AnchoredPosition = place;
        column.Layout.noLayoutChilds = [rectTransform];
        Refresh();
    }

    public override void Refresh() => Show(0);

    /// <summary>Updates the red dot.</summary>
    public void RefreshDot() => redDot.SetActive(IsFolded && column.HasHiddenNews);

    void Toggle()
    {
        // Must precede Show, which reads the new state back through isOpen.
        setOpen(!isOpen());
        Show(FoldTime);
    }

    void Show(float seconds)
    {
        var isFolded = IsFolded;
        var rect = column.Layout.RectTrans;
        gameObject.SetActive(column.CanFold);
        arrow.LocalScale = new(1, isFolded ? -1 : 1, 1);
        column.Fold(isFolded, seconds);
        // Stops a resize still running from an earlier click, which would compete with the new
        // one.
        Tween.KillAll(rect);
        rect.SizeTo(rect.SizeDelta with { Y = column.Height(isFolded) }, seconds).Eased(isFolded ? Ease.InBack : Ease.OutBack);
        RefreshDot();
    }
}
