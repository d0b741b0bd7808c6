using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Something from the album, large and with its story. Arrows lead to its neighbours, if the player knows them. It is opened
/// with its place among all of them, and with those.
/// </summary>
public abstract class AlbumCard<T> : BaseUI
{
    /// <summary>The card comes from the side to which the arrow points.</summary>
    const float StepWay = 120, StepTime = 0.25f;

    int index;

    protected AlbumCard() => (OpenAnim, CloseAnim, OpenSound) = (EUIAnim.ScaleIn, EUIAnim.ScaleOut, AudioDefine.page);

    protected abstract List<T> All { get; }

    protected abstract bool IsKnown(T entry);

    protected abstract void Show(T entry);

    /// <summary>Lets the album behind go along.</summary>
    protected virtual void Follow(int index) { }

    protected override void Awake()
    {
        CloseBy("btnClose", "BlockBtn");
        Get<Button>("btnPre").AddClick(() => Step(-1));
        Get<Button>("btnNext").AddClick(() => Step(1));
        ShowAt(GetArg<int>());
    }

    void Step(int way)
    {
        if (Neighbour(way) is not { } next)
            return;
        AudioControl.I.PlayAudio(AudioDefine.page);
        ShowAt(next);
        Follow(next);
        var card = Get<RectTransform>("DetailUI");
        Tween.KillAll(card);
        card.AnchoredPosition = card.AnchoredPosition with { X = way * StepWay };
        card.AnchoredMoveTo(card.AnchoredPosition with { X = 0 }, StepTime).Eased(Ease.OutBack).Unscaled();
    }

    void ShowAt(int index)
    {
        this.index = index;
        Show(All[index]);
        Get("btnPre").SetActive(Neighbour(-1) != null);
        Get("btnNext").SetActive(Neighbour(1) != null);
    }

    /// <summary>The next one, past the gaps at the end of a row.</summary>
    int? Neighbour(int way)
    {
        var next = index + way;
        while (next > 0 && next < All.Count - 1 && All[next] is null)
            next += way;
        return All.ElementAtOrDefault(next) is { } entry && IsKnown(entry) ? next : null;
    }
}
