/*
 * Measures the answer once in Awake, then folds by animating the item's height between the
 * question alone and question plus answer. A tap only calls onTap; the item changes when Fold is
 * called. Height jumps to the final value as soon as IsOpen changes, ahead of the animation.
 */
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A question in the help, with an answer that unfolds below it.</summary>
/// <param name="onTap">Called when the player taps the question.</param>
public sealed class AssistantItem(AssistantConfig row, Action<AssistantItem> onTap) : BaseItem
{
    public const float FoldTime = 0.3f;

    const float FoldedHeight = 120, PictureHeight = 264, Gap = 20;

    float answerHeight;

    public bool IsOpen { get; private set; }

    /// <summary>The height at the end of the animation.</summary>
    public float Height => FoldedHeight + (IsOpen ? answerHeight : 0);

    protected override void Awake()
    {
        Get<Text>("txt_ques").SetLang(row.title.key);
        Get<Text>("txt_desc").SetLang(row.desc.key, Settings.putMaxNum);
        gameObject.GetComponent<Button>()!.AddClick(() => onTap(this));
        LayOutAnswer();
    }

    public void Fold(bool isOpen)
    {
        if (IsOpen == isOpen)
            return;
        IsOpen = isOpen;
        var answer = Get("solve");
        var arrow = Get("img_arrow").Transform;
        // Needed for folding too: the answer stays visible while the item shrinks, and is switched
        // off only on completion.
        answer.SetActive(true);
        // A second call can come before the first animation ends, and two of them would compete
        // for the same angle and size.
        Tween.KillAll(arrow);
        Tween.KillAll(rectTransform);
        arrow.RotateTo(isOpen ? -90 : 0, FoldTime);
        rectTransform.SizeTo(rectTransform.SizeDelta with { Y = Height }, FoldTime).OnComplete(() => answer.SetActive(IsOpen));
    }

    void LayOutAnswer()
    {
        var text = Get<Text>("txt_desc");
        var picture = Get<Image>("img_desc");
        // Without a picture, the text starts at 20; with one, at 20 + 264 + 20 = 304. A text 100
        // high then gives an answer of 304 + 100 + 20 = 424 and an open item of 544.
        var top = Gap + (row.imgUrl == "" ? 0 : PictureHeight + Gap);
        picture.GameObject.SetActive(row.imgUrl != "");
        if (row.imgUrl != "")
            picture.SetTexturesSprite("Assistant/" + row.imgUrl, autoSetSize: true);
        text.RectTransform.SetSize(text.RectTransform.Size with { Y = text.PreferredHeight });
        text.RectTransform.AnchoredPosition = new(0, -top);
        answerHeight = top + text.PreferredHeight + Gap;
        Get<RectTransform>("solve").SetSize(Get<RectTransform>("solve").Size with { Y = answerHeight });
    }
}
