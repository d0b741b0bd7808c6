using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Festivals;

public enum DrawStage
{
    /// <summary>The player chooses, and draws.</summary>
    Normal,

    /// <summary>What he has drawn waits to be collected.</summary>
    Select,

    /// <summary>He has it, and there is no more today.</summary>
    ShowInfo,
}

/// <summary>
/// A festival's lucky draw: the player chooses one of five, draws, reads what it says, and collects what it brings. What is drawn
/// lies in the festival's record, so it is found again.
/// </summary>
public abstract class FestivalDrawUI : FestivalPlaceUI
{
    readonly List<FestivalCupItem> cups = [];
    bool isDrawing;

    protected FestivalCupItem? Chosen { get; private set; }

    protected IReadOnlyList<FestivalCupItem> Cups => cups;

    /// <summary>By the record.</summary>
    protected abstract DrawStage Stage { get; }

    protected abstract int VideoPlace { get; }

    public override void Refresh()
    {
        base.Refresh();
        if (isDrawing)
            return;
        Get<StateComponent>("statePoint").SetState(Stage.ToString());
        Get("objSelectBtn").SetActive(Chosen != null);
        if (Stage != DrawStage.Normal)
            ShowResult();
    }

    public override void Dispose()
    {
        foreach (var cup in cups)
            cup.Dispose();
        base.Dispose();
    }

    protected override void Awake()
    {
        CloseBy("BackBtn");
        RenewCups();
        Get<Button>("SelectFreeBtn").AddClick(Draw);
        var (video, asked) = (Get<UIVideoBtn>("SelectADBtn"), Chosen);
        video.ResetVideoBtnData(VideoPlace);
        video.AddVideoBtnEvent(_ => asked = Chosen);
        video.AddVideoPlayCallBack(success => Draw(success ? asked : null, withBreak: true));
        Get<Button>("getBtn").AddClick(() =>
        {
            Collect();
            Refresh();
        });
    }

    protected void RenewCups()
    {
        foreach (var cup in cups)
            cup.Dispose();
        cups.Clear();
        AddCups(cups);
        foreach (var cup in cups)
            cup.Clicked = Choose;
    }

    /// <summary>Makes the cups, or takes over those of the template.</summary>
    protected abstract void AddCups(List<FestivalCupItem> cups);

    /// <summary>Draws, and keeps what was drawn in the record.</summary>
    /// <returns>False when there is nothing to draw.</returns>
    protected abstract bool TryDraw(FestivalCupItem cup, bool withBreak);

    /// <summary>Shows how it is drawn.</summary>
    protected abstract IEnumerator Reveal(FestivalCupItem cup);

    /// <summary>What the record says was drawn.</summary>
    protected abstract void ShowResult();

    /// <summary>Gives what was drawn, once.</summary>
    protected abstract void Collect();

    protected virtual void Choose(FestivalCupItem? cup)
    {
        if (isDrawing || cup == Chosen)
            return;
        Chosen?.Choose(false);
        Chosen = cup;
        cup?.Choose(true);
        Get("objSelectBtn").SetActive(cup != null);
    }

    protected void Draw() => Draw(Chosen, withBreak: false);

    /// <summary>A watched break counts also when the screen had to go meanwhile.</summary>
    void Draw(FestivalCupItem? cup, bool withBreak)
    {
        if (isDrawing || cup == null || Stage != DrawStage.Normal || !TryDraw(cup, withBreak) || m_isDispose)
            return;
        isDrawing = true;
        Get("objSelectBtn").SetActive(false);
        World.Current.Routines.Start(Drawing(cup), this);
    }

    IEnumerator Drawing(FestivalCupItem cup)
    {
        yield return Reveal(cup);
        isDrawing = false;
        Choose(null);
        Refresh();
    }
}
