using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Festivals;

public enum DrawStage
{
    /// <summary>The player can choose an item, and draw.</summary>
    Normal,

    /// <summary>The player has drawn, and can collect the reward.</summary>
    Select,

    /// <summary>The player has collected the reward, and cannot draw again today.</summary>
    ShowInfo,
}

/// <summary>
/// The lucky draw of a festival: the player chooses one of five items, draws, reads the result, and collects the reward. The
/// result is saved in the festival's record, so the player can leave and collect it later.
/// </summary>
public abstract class FestivalDrawUI : FestivalPlaceUI
{
    readonly List<FestivalCupItem> cups = [];
    bool isDrawing;

    protected FestivalCupItem? Chosen { get; private set; }

    protected IReadOnlyList<FestivalCupItem> Cups => cups;

    /// <summary>The current stage, according to the festival's record.</summary>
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
        var video = Get<UIVideoBtn>("SelectADBtn");
        var asked = Chosen;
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

    /// <summary>Creates the items, or uses those of the template.</summary>
    protected abstract void AddCups(List<FestivalCupItem> cups);

    /// <summary>Draws, and saves the result in the record.</summary>
    /// <returns>False if the player cannot draw now.</returns>
    protected abstract bool TryDraw(FestivalCupItem cup, bool withBreak);

    /// <summary>Plays the animation of the draw.</summary>
    protected abstract IEnumerator Reveal(FestivalCupItem cup);

    /// <summary>Shows the result that is saved in the record.</summary>
    protected abstract void ShowResult();

    /// <summary>Gives the player the reward, unless they already have it.</summary>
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

    /// <summary>Draws. After a short break this also works if the screen has closed in the meantime.</summary>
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
