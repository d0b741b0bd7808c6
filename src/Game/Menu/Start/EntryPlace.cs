using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A place in a row of entries: one button, or a few that take turns like the cards of a pile.</summary>
sealed class EntryPlace
{
    const string Folder = "UI/Items/", Pile = Folder + "FunEntryScrolViewItem", PlainButton = "widgets/entry";

    /// <summary>Buttons are drawn larger than they stand here.</summary>
    const float Scale = 0.8f, PageGap = 35;

    readonly RectTransform row;
    readonly FuncEntryItem[] own;
    FuncEntryItem[] items = [];
    GameObject? pile;

    /// <param name="isStaying">It is not folded away with the others.</param>
    public EntryPlace(IEnumerable<(StartEntry Entry, HomeUIDyBtnConfig Row)> entries, RectTransform row, bool isStaying)
    {
        (this.row, IsStaying) = (row, isStaying);
        own = [.. entries.Select(entry =>
        {
            var item = new FuncEntryItem(entry.Entry);
            item.InstantiateNoNewItem(MakeButton(entry.Row, row));
            return item;
        })];
        Rect = own[0].rectTransform;
        Refresh();
    }

    /// <summary>The button, or the pile.</summary>
    public RectTransform Rect { get; private set; }

    public bool IsStaying { get; }

    /// <summary>Some of its buttons are there.</summary>
    public bool IsOpen => Array.Exists(items, static item => item.IsOpen);

    public bool HasNews => Array.Exists(items, static item => item is { IsOpen: true, HasNews: true });

    public float Height => Rect.Size.Y * Scale;

    /// <returns>Whether buttons came or went.</returns>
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

    /// <summary>Its own buttons stand here again, and no others.</summary>
    public void Part() => Hold(own);

    /// <summary>From now on the buttons of another place take turns with these.</summary>
    public void Join(EntryPlace other)
    {
        Hold([.. items, .. other.items]);
        other.Hold([]);
    }

    /// <summary>The button of an entry that stands here; null when it is not to be seen.</summary>
    public GameObject? Find(DynamicBtn entry) =>
        Rect.GameObject.GetComponent<CanvasGroup>() is { Alpha: < 1 } ? null : Array.Find(items, item => item.Id == entry && item.IsOpen)?.gameObject;

    /// <summary>Folded buttons stay where they are, unseen and out of reach.</summary>
    public void Fold(bool folded, float seconds)
    {
        if (items.Length == 0)
            return;
        var group = Rect.GameObject.GetOrAddComponent<CanvasGroup>();
        group.BlocksRaycasts = !folded;
        Tween.KillAll(group);
        group.FadeTo(folded ? 0 : 1, seconds);
    }

    void Hold(FuncEntryItem[] buttons)
    {
        if (!buttons.SequenceEqual(items))
            Move(buttons);
        pile?.SetActive(items.Length > 1 && IsOpen);
        if (pile is not { ActiveSelf: true })
            return;
        pile.GetComponentInChildren<MidLayoutMono>(includeInactive: true)!.ResetLayOut();
        pile.GetComponentInChildren<ScrollRect_Rej>(includeInactive: true)!.SetData(items[0].rectTransform.Size.X, PageGap);
    }

    void Move(FuncEntryItem[] buttons)
    {
        Fold(false, 0);
        items = buttons;
        if (items.Length == 0)
            return;
        if (items.Length > 1)
            pile ??= Make(Pile, row);
        var pages = items.Length > 1 ? pile!.GetComponentInChildren<MidLayoutMono>(includeInactive: true) : null;
        foreach (var item in items)
        {
            item.rectTransform.SetParent(pages?.RectTrans ?? row, keepWorldPlace: false);
            item.rectTransform.SetAsLastSibling();
            item.rectTransform.LocalScale = new(1);
        }
        Rect = pages == null ? items[0].rectTransform : pile!.RectTransform;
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
