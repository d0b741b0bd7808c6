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

    readonly List<FuncEntryItem> items = [];
    readonly MidLayoutMono? pages;
    readonly ScrollRect_Rej? view;
    readonly CanvasGroup group;

    /// <param name="isStaying">It is not folded away with the others.</param>
    public EntryPlace(IReadOnlyList<(StartEntry Entry, HomeUIDyBtnConfig Row)> entries, RectTransform parent, bool isStaying)
    {
        IsStaying = isStaying;
        if (entries.Count > 1)
        {
            Rect = Make(Pile, parent).RectTransform;
            pages = Rect.GameObject.GetComponentInChildren<MidLayoutMono>(includeInactive: true);
            view = Rect.GameObject.GetComponentInChildren<ScrollRect_Rej>(includeInactive: true);
        }
        foreach (var (entry, row) in entries)
        {
            var item = new FuncEntryItem(entry);
            item.InstantiateNoNewItem(MakeButton(row, pages?.RectTrans ?? parent));
            items.Add(item);
        }
        Rect ??= items[0].rectTransform;
        Rect.LocalScale = new(Scale);
        group = Rect.GameObject.GetOrAddComponent<CanvasGroup>();
        Refresh();
    }

    public RectTransform Rect { get; }

    public bool IsStaying { get; }

    /// <summary>Some of its buttons are there.</summary>
    public bool IsOpen => Rect.GameObject.ActiveSelf;

    public bool HasNews { get; private set; }

    public float Height => Rect.Size.Y * Scale;

    /// <returns>Whether buttons came or went.</returns>
    public bool Refresh()
    {
        var changed = false;
        var isOpen = HasNews = false;
        foreach (var item in items)
        {
            var wasOpen = item.IsOpen;
            item.Refresh();
            changed |= wasOpen != item.IsOpen;
            isOpen |= item.IsOpen;
            HasNews |= item is { IsOpen: true, HasNews: true };
        }
        if (pages == null)
            return changed;
        Rect.GameObject.SetActive(isOpen);
        if (changed)
        {
            pages.ResetLayOut();
            view?.SetData(items[0].rectTransform.Size.X, PageGap);
        }
        return changed;
    }

    /// <summary>Folded buttons stay where they are, unseen and out of reach.</summary>
    public void Fold(bool folded, float seconds)
    {
        group.BlocksRaycasts = !folded;
        Tween.KillAll(group);
        group.FadeTo(folded ? 0 : 1, seconds);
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
