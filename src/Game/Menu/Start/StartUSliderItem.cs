using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Hangs below a row of entries, folds it and unfolds it. Its dot tells that something hidden has news.</summary>
sealed class StartUSliderItem(EntryArea area, Func<bool> isOpen, Action<bool> setOpen) : BaseItem
{
    const float FoldTime = 0.5f;

    static readonly Vector2 place = new(0, -50);

    Transform arrow = null!;
    GameObject redDot = null!;

    bool IsFolded => area.CanFold && !isOpen();

    protected override void InitializeComponent()
    {
        arrow = Get("imgFlg").Transform;
        redDot = Get("objRedPoint");
        Get<Button>("btnShow").AddClick(Turn);
    }

    protected override void Awake()
    {
        rectTransform.AnchoredPosition = place;
        area.Layout.noLayoutChilds = [rectTransform];
        Refresh();
    }

    /// <summary>At once as it has to be.</summary>
    public override void Refresh() => Show(0);

    /// <summary>Call it when entries have changed.</summary>
    public void RefreshNews() => redDot.SetActive(IsFolded && area.HasHiddenNews);

    void Turn()
    {
        setOpen(!isOpen());
        Show(FoldTime);
    }

    void Show(float seconds)
    {
        var (isFolded, row) = (IsFolded, area.Layout.RectTrans);
        gameObject.SetActive(area.CanFold);
        arrow.LocalScale = new(1, isFolded ? -1 : 1, 1);
        area.Fold(isFolded, seconds);
        Tween.KillAll(row);
        row.SizeTo(row.SizeDelta with { Y = area.Length(isFolded) }, seconds).Eased(isFolded ? Ease.InBack : Ease.OutBack);
        RefreshNews();
    }
}
