using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Base class of the screens that show one entry of the album in full size. Arrows lead to the other entries that the player
/// knows. The arguments are the index of the entry and the list of all entries.
/// </summary>
public abstract class AlbumCard<T> : BaseUI
{
    /// <summary>Distance and seconds of the short movement after a tap on an arrow.</summary>
    const float StepDistance = 120, StepTime = 0.25f;

    int index;

    protected AlbumCard()
    {
        OpenAnim = EUIAnim.ScaleIn;
        CloseAnim = EUIAnim.ScaleOut;
        OpenSound = AudioDefine.page;
    }

    protected abstract List<T> All { get; }

    protected abstract bool IsKnown(T entry);

    protected abstract void Show(T entry);

    /// <summary>Called after a tap on an arrow. Scrolls the album behind this screen to the same entry.</summary>
    protected virtual void Follow(int index) { }

    protected override void Awake()
    {
        CloseBy("btnClose", "BlockBtn");
        Get<Button>("btnPre").AddClick(() => Step(-1));
        Get<Button>("btnNext").AddClick(() => Step(1));
        ShowAt(GetArg<int>());
    }

    /// <param name="direction">-1 for the previous entry, 1 for the next one.</param>
    void Step(int direction)
    {
        if (Neighbour(direction) is not { } next)
            return;
        AudioControl.I.PlayAudio(AudioDefine.page);
        ShowAt(next);
        Follow(next);
        var card = Get<RectTransform>("DetailUI");
        Tween.KillAll(card);
        card.AnchoredPosition = card.AnchoredPosition with { X = direction * StepDistance };
        card.AnchoredMoveTo(card.AnchoredPosition with { X = 0 }, StepTime).Eased(Ease.OutBack).Unscaled();
    }

    void ShowAt(int index)
    {
        this.index = index;
        Show(All[index]);
        Get("btnPre").SetActive(Neighbour(-1) != null);
        Get("btnNext").SetActive(Neighbour(1) != null);
    }

    /// <summary>Index of the next known entry in a direction; null if there is none.</summary>
    int? Neighbour(int direction)
    {
        var next = index + direction;
        while (next >= 0 && next < All.Count && !IsKnown(All[next]))
            next += direction;
        return next >= 0 && next < All.Count ? next : null;
    }
}
