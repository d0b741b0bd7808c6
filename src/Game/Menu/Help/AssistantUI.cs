/*
 * Builds one foldable item for each table row with channelID 0 and gives them all the same
 * callback. A tap runs Toggle, which sets the fold state of all items and then scrolls to the
 * tapped one if it is now open. The list and its bar pass their scroll positions to each other.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The help: a list of common questions. At most one answer is unfolded.</summary>
public sealed class AssistantUI : LevelPopUI
{
    readonly List<AssistantItem> items = [];

    protected override void Awake()
    {
        CloseBy("btn_close", "img_mask");
        foreach (var row in Tables.dicAssistant.Values.Where(static row => row.channelID == 0))
        {
            var item = new AssistantItem(row, Toggle);
            item.Instantiate(Get("AssistantItem"), Get("Content").Transform);
            items.Add(item);
        }
        var list = Get("Content").GetComponentInParent<ScrollRect>()!;
        var bar = Get<ScrollViewVerticalBar>("HandleBar");
        list.ValueChanged += position => bar.UpdateBar(position.Y);
        bar.ScrollEvent += position => list.NormalizedPosition = new(0, position);
    }

    void Toggle(AssistantItem tapped)
    {
        foreach (var item in items)
            item.Fold(item == tapped && !item.IsOpen);
        if (tapped.IsOpen)
            ScrollTo(tapped);
    }

    /// <summary>Scrolls until the answer is visible. If it is too long, its question stays at the top.</summary>
    void ScrollTo(AssistantItem open)
    {
        var content = Get<RectTransform>("Content");
        var layout = Get<VerticalLayoutGroup>("Content");
        var view = content.GameObject.GetComponentInParent<ScrollRect>()!;
        var top = items.TakeWhile(item => item != open).Sum(item => item.Height + layout.Spacing);
        // With top 300, spacing 10, a viewport of 600 and the content at 100, an item of height
        // 500 needs 300 + 500 + 20 - 600 = 220, so the list moves to 220. An item of 900 would
        // need 620, which is cut to 300.
        var offset = Math.Min(top, Math.Max(content.AnchoredPosition.Y, top + open.Height + 2 * layout.Spacing - view.Viewport!.Size.Y));
        view.MoveTo(content.AnchoredPosition with { Y = offset }, AssistantItem.FoldTime);
    }
}
