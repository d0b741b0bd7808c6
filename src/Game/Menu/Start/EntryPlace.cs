using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A place in an <see cref="EntryColumn"/>: one button, or a carousel in which several buttons take turns.</summary>
sealed class EntryPlace
{
    const string Folder = "UI/Items/", CarouselTemplate = Folder + "FunEntryScrolViewItem", PlainButton = "widgets/entry";

    /// <summary>Scale of the buttons, which are larger in their templates.</summary>
    const float Scale = 0.8f;

    /// <summary>Distance between two buttons of a carousel.</summary>
    const float PageGap = 35;

    readonly RectTransform column;

    /// <summary>The buttons that always belong here.</summary>
    readonly FuncEntryItem[] own;

    /// <summary>The buttons that are here now. Another place may have added or taken some.</summary>
    FuncEntryItem[] items = [];
    GameObject? carousel;

    /// <param name="isStaying">Whether the place stays visible when the column is folded.</param>
    public EntryPlace(IEnumerable<(StartEntry Entry, HomeUIDyBtnConfig Row)> entries, RectTransform column, bool isStaying)
    {
        this.column = column;
        IsStaying = isStaying;
        own = [.. entries.Select(entry =>
        {
            var item = new FuncEntryItem(entry.Entry);
            item.InstantiateNoNewItem(MakeButton(entry.Row, column));
            return item;
        })];
        Rect = own[0].rectTransform;
        Refresh();
    }

    /// <summary>The button or the carousel.</summary>
    public RectTransform Rect { get; private set; }

    public bool IsStaying { get; }

    /// <summary>Whether the place has a visible button.</summary>
    public bool IsOpen => Array.Exists(items, static item => item.IsOpen);

    public bool HasNews => Array.Exists(items, static item => item is { IsOpen: true, HasNews: true });

    public float Height => Rect.Size.Y * Scale;

    /// <returns>Whether a button has appeared or disappeared.</returns>
    public bool Refresh()
    {
        var changed = false;
        foreach (var item in own)
        {
            var wasOpen = item.IsOpen;
            item.Refresh();
            changed |= wasOpen != item.IsOpen;
        }
        return changed;
    }

    /// <summary>Returns to the place's own buttons, after <see cref="Join"/>.</summary>
    public void Separate() => SetButtons(own);

    /// <summary>Moves the buttons of another place here, where all take turns.</summary>
    public void Join(EntryPlace other)
    {
        SetButtons([.. items, .. other.items]);
        other.SetButtons([]);
    }

    /// <summary>The button of a feature; null if it belongs to another place, is hidden or folded away.</summary>
    public GameObject? Find(DynamicBtn entry) =>
        Rect.GameObject.GetComponent<CanvasGroup>() is { Alpha: < 1 } ? null : Array.Find(items, item => item.Id == entry && item.IsOpen)?.gameObject;

    /// <summary>Fades the buttons out and ignores taps on them, or shows them again.</summary>
    public void Fold(bool folded, float seconds)
    {
        if (items.Length == 0)
            return;
        var group = Rect.GameObject.GetOrAddComponent<CanvasGroup>();
        group.BlocksRaycasts = !folded;
        Tween.KillAll(group);
        group.FadeTo(folded ? 0 : 1, seconds);
    }

    void SetButtons(FuncEntryItem[] buttons)
    {
        if (!buttons.SequenceEqual(items))
            MoveHere(buttons);
        carousel?.SetActive(items.Length > 1 && IsOpen);
        if (carousel is not { ActiveSelf: true })
            return;
        carousel.GetComponentInChildren<MidLayoutMono>(includeInactive: true)!.ResetLayOut();
        carousel.GetComponentInChildren<ScrollRect_Rej>(includeInactive: true)!.SetData(items[0].rectTransform.Size.X, PageGap);
    }

    void MoveHere(FuncEntryItem[] buttons)
    {
        Fold(false, 0);
        items = buttons;
        if (items.Length == 0)
            return;
        if (items.Length > 1)
            carousel ??= Make(CarouselTemplate, column);
        var pages = items.Length > 1 ? carousel!.GetComponentInChildren<MidLayoutMono>(includeInactive: true) : null;
        foreach (var item in items)
        {
            item.rectTransform.SetParent(pages?.RectTrans ?? column, keepWorldPlace: false);
            item.rectTransform.SetAsLastSibling();
            item.rectTransform.LocalScale = new(1);
        }
        Rect = pages == null ? items[0].rectTransform : carousel!.RectTransform;
        Rect.LocalScale = new(Scale);
    }

    static GameObject MakeButton(HomeUIDyBtnConfig row, Transform parent)
    {
        if (row.icon == "")
            return Make(Folder + row.btnPath, parent);
        var button = Make(PlainButton, parent);
        button.Name = row.btnPath;
        button.FindDeep("icon")!.GetComponent<Image>()!.Sprite = BundleStore.Content.Sprite("icon/" + row.icon);
        button.FindDeep("tex")!.GetComponent<Text>().SetLang(row.text);
        return button;
    }

    static GameObject Make(string template, Transform parent) =>
        BundleStore.Content.Load<Template>(AssetPath.Template(template)).Instantiate(parent);
}
