using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Questions that players have. One answer is open at a time.</summary>
public sealed class AssistantUI : LevelPopUI
{
    readonly List<AssistantItem> items = [];

    protected override void Awake()
    {
        CloseBy("btn_close", "img_mask");
        foreach (var row in ConfigMgr.Instance.dicAssistant.Values.Where(static row => row.channelID == 0))
        {
            var item = new AssistantItem(row, Turn);
            item.Instantiate(Get("AssistantItem"), Get("Content").Transform);
            items.Add(item);
        }
        var (list, bar) = (Get("Content").GetComponentInParent<ScrollRect>()!, Get<ScrollViewVerticalBar>("HandleBar"));
        list.ValueChanged += position => bar.UpdateBar(position.Y);
        bar.ScrollEvent += position => list.NormalizedPosition = new(0, position);
    }

    void Turn(AssistantItem tapped)
    {
        foreach (var item in items)
            item.Fold(item == tapped && !item.IsOpen);
        if (tapped.IsOpen)
            ScrollTo(tapped);
    }

    /// <summary>As far as it takes to read the answer, but never past its question.</summary>
    void ScrollTo(AssistantItem open)
    {
        var (content, layout) = (Get<RectTransform>("Content"), Get<VerticalLayoutGroup>("Content"));
        var view = content.GameObject.GetComponentInParent<ScrollRect>()!;
        var top = items.TakeWhile(item => item != open).Sum(item => item.Height + layout.Spacing);
        var offset = Math.Min(top, Math.Max(content.AnchoredPosition.Y, top + open.Height + 2 * layout.Spacing - view.Viewport!.Size.Y));
        view.MoveTo(content.AnchoredPosition with { Y = offset }, AssistantItem.FoldTime);
    }
}
