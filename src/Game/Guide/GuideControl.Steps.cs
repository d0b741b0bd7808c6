using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Guide;

// The steps of the tutorial. They are listed in a table, and each waits until the cards have stopped moving.
public sealed partial class GuideControl
{
    /// <summary>Seconds until the player has read the last words.</summary>
    const float LastWordsTime = 2;

    /// <summary>Seconds until the player has seen the new parts of the screen.</summary>
    const float PauseForNewTools = 1.2f;

    /// <summary>Number of the tray in the middle of the lowest row.</summary>
    const int MiddleTray = 12;

    GuideConfig? shown;
    bool triesAlone, hasShop;
    float pause;

    /// <summary>Number of the current step, or of the next one if none is visible.</summary>
    public int CurGuideStep { get; private set; }

    public bool LeadsPlayer => !GuideIsOver && (!triesAlone || HasServed);

    public bool ShowsShop => GuideIsOver || hasShop || !IsUseDIYGuide;

    IEnumerable<GuideConfig> Steps => IsUseDIYGuide ? Tables.dicDIYGuide.Values : Tables.dicGuide.Values;

    static MainLevelPlayUICtrl Display => MainLevelPlayUICtrl.I;

    public override void Updata(float elapsed, float realElapsed)
    {
        if (GuideIsOver || !LevelModelChangeCtrl.I.Current.Kind.IsGuided || GameControl.I is not { } board)
            return;
        var isBusy = !Display.IsFree || !board.CheckCanUseProp() || ForceGuideUI.IsPouring;
        if (isBusy || (pause -= realElapsed) > 0)
            return;
        if (!ShowsShop && HasServed)
        {
            ShowShop(board);
            return;
        }
        if (shown != null && !IsPossible(board, shown))
            SkipStep();
        if (shown == null && LeadsPlayer && !Display.IsShowingReward && board.Boxes[BoxControl.FirstcommitBoxIndex].boxInfo.canPutCard)
            CheckGuide(board);
    }

    /// <summary>Ends the tutorial, and lets the player continue alone.</summary>
    public void ForceComGuide_GM()
    {
        if (GuideIsOver)
            return;
        var isHidden = !ShowsShop;
        GuideIsOver = true;
        shown = null;
        ForceGuideUI.End();
        if (GameControl.I is not { } board || !Display.IsFree)
            return;
        Display.mainPlayUI?.startGuideBtn.GameObject.SetActive(false);
        if (isHidden)
            ShowShop(board);
        board.DealFirstCards();
    }

    /// <summary>Restarts the tutorial with a new board, unless the first drink has been served.</summary>
    void OnLevelBegun(object[] args)
    {
        if (GuideIsOver || hasShop || HasServed)
            return;
        CurGuideStep = 0;
        shown = null;
        triesAlone = false;
        ForceGuideUI.End();
        MainLevelPlayUIMono.I?.imgDiyGuide.SetActive(false);
    }

    /// <summary>Shows the current step again as soon as no pop-up is open. Called when the language has changed.</summary>
    void RepeatStep() => shown = null;

    /// <summary>Shows the next step, or ends the tutorial after the last one.</summary>
    void CheckGuide(GameControl board)
    {
        if (Steps.LastOrDefault(step => step.guideStep == CurGuideStep) is not { } next)
            Finish();
        else if (TargetOf(next).Type == GuideTargetType.PutCardBtn && !HasServed)
            LetPlayerTry();
        else if (TargetOf(next).Type == GuideTargetType.ItemBtn && BoxControl.I.IsCloseItemStartGuide)
        {
            // Skips the step, because props that a grade unlocks are explained at that grade.
            shown = next;
            GuideOver(GuideTargetType.ItemBtn, 0);
        }
        else if (IsPossible(board, next) && GuideFor(board, next) is { } guide)
        {
            shown = next;
            triesAlone = false;
            ForceGuideUI.Show(guide);
        }
        else
            SkipStep();
    }

    /// <summary>
    /// Leaves the player to find out how to serve the first guest. The next step deals new cards, which only the next guest
    /// needs.
    /// </summary>
    void LetPlayerTry()
    {
        triesAlone = true;
        ForceGuideUI.Pause(isFree: true);
    }

    /// <summary>Skips a step that does not fit the board.</summary>
    void SkipStep()
    {
        shown = null;
        CurGuideStep++;
    }

    /// <summary>Whether a tap on the target of a step would have any effect.</summary>
    static bool IsPossible(GameControl board, GuideConfig step) => TargetOf(step) switch
    {
        (GuideTargetType.Box, var place) when board.curSelectBoxIndex < 0 => !BoxControl.IsCommitBox(place) && board.Boxes[place].boxInfo.TopCard > 0,
        (GuideTargetType.Box, var place) => board.Level.CanMove(board.curSelectBoxIndex, place),
        (GuideTargetType.PutCardBtn, _) => board.Level.HasRoom(),
        _ => true,
    };

    /// <summary>Returns what to show for a step; null if there is nothing.</summary>
    ForceGuideData? GuideFor(GameControl board, GuideConfig step)
    {
        var (type, place) = TargetOf(step);
        var text = Lang.Text(step.guideTex, MissingIngredients(board.Level));
        var display = Display.mainPlayUI!;
        return type switch
        {
            GuideTargetType.Box when board.Boxes[place] is var box =>
                new(new(box.Transform, box is CommitBox ? box.TouchArea : box.Outline), () => board.ClickBox(place)) { Text = text },
            GuideTargetType.CardArea when board.Boxes[MiddleTray] is var tray => new(new(tray.Transform, RowAround(board, tray)), CompleteStep)
            {
                Text = text, OnElsewhere = CompleteStep, TargetTakesTaps = true, Hand = HasServed ? FirstMove : null,
            },
            GuideTargetType.PutCardBtn => new(display.putCardRect, () => Deal(board, display)) { Text = text },
            GuideTargetType.ItemBtn => new(RoundSpot(display.arrangeBtnRect), CompleteStep)
            {
                Second = RoundSpot(display.magnetBtnRect), Text = text, OnElsewhere = CompleteStep,
            },
            GuideTargetType.None => FirstStep(display.startGuideBtn),
            _ => null,
        };

        void CompleteStep() => GuideOver(type, place);

        GuideSpot FirstMove()
        {
            var pile = board.Boxes[FingerMove.Find(board.Level)?.From ?? MiddleTray];
            return new(pile.Transform, pile.Outline);
        }

        static GuideSpot RoundSpot(RectTransform button) => new(button) { IsRound = true };
    }

    /// <summary>Returns the first step: the guest orders a drink, and waits until the player taps a button.</summary>
    ForceGuideData FirstStep(RectTransform button)
    {
        button.GameObject.SetActive(true);
        return new(button, Begin) { Speech = SpecailGuideTexType.StartBtnGuide, Drink = manager.data.diyGuideMilkID };

        void Begin()
        {
            button.GameObject.SetActive(false);
            GuideOver(GuideTargetType.None, 0);
            if (IsUseDIYGuide)
                ForceGuideUI.ShowCup(true);
        }
    }

    void Deal(GameControl board, NewMainLevelPlayUI display)
    {
        display.putCardRect.GetComponent<Button>()!.Click();
        if (board.isDealing)
            GuideOver(GuideTargetType.PutCardBtn, 0);
    }

    /// <summary>
    /// Called when the player has done something that a step may ask for. Completes the current step if it asks for this.
    /// </summary>
    void GuideOver(GuideTargetType type, int place)
    {
        if (shown == null || TargetOf(shown) != (type, place))
            return;
        shown = null;
        ForceGuideUI.Pause();
        AdControl.I.ReportGuideOver(ActivityType.Main, CurGuideStep++);
    }

    void OnBoxUsed(int box)
    {
        GuideOver(GuideTargetType.Box, box);
        GuideOver(GuideTargetType.CardArea, 0);
        if (!ShowsShop && HasServed)
            ShowTools();
    }

    /// <summary>
    /// Shows the tools around the board, because the coins for the first drink need their counter. The player can watch them fly.
    /// </summary>
    static void ShowTools()
    {
        ForceGuideUI.Pause();
        Display.mainPlayUI?.ShowTools(true);
    }

    void ShowShop(GameControl board)
    {
        hasShop = true;
        pause = PauseForNewTools;
        ForceGuideUI.ShowCup(false);
        ShowTools();
        board.ShowNextLock();
    }

    void Finish()
    {
        ForceComGuide_GM();
        Screens.Show<TipUI>(Lang.Text("guide_1007"), UITipType.SpecialTip);
        Tween.Call(LastWordsTime, static () => Display.mainPlayUI?.ShowCity()).OwnedBy(this);
    }

    /// <summary>
    /// Returns the target of a step. Its number in the table is a <see cref="GuideTargetType"/> from 100, a slot from 0, and the
    /// start button below 0.
    /// </summary>
    static (GuideTargetType Type, int Place) TargetOf(GuideConfig step) => step.guideTarParam switch
    {
        >= 100 => ((GuideTargetType)step.guideTarParam, 0),
        < 0 => (GuideTargetType.None, 0),
        _ => (GuideTargetType.Box, step.guideTarParam),
    };

    /// <summary>Returns the names of the ingredients that the first guest still needs.</summary>
    static object[] MissingIngredients(LevelModel level)
    {
        if (level.Orders is not [{ IsAny: false } order, ..])
            return [];
        return [.. order.Recipe.Except(order.comFormulationIDs).Select(static card => Lang.Text(Tables.dicFormulation[card].name))];
    }

    /// <summary>Returns the area of all trays in the same row, in the tray's local coordinates.</summary>
    static Rect RowAround(GameControl board, Box tray)
    {
        var first = tray.index - tray.index % BoxControl.BoxesPerRow;
        Rect[] row = [.. board.Boxes.Skip(first).Take(BoxControl.BoxesPerRow).Select(AreaOf)];
        var lowerLeft = new Vector2(row.Min(static area => area.X), row.Min(static area => area.Y));
        var upperRight = new Vector2(row.Max(static area => area.Right), row.Max(static area => area.Top));
        return Rect.FromMinMax(lowerLeft, upperRight);

        Rect AreaOf(Box box) => box.Outline with { X = box.Outline.X + box.Transform.LocalPosition.X - tray.Transform.LocalPosition.X };
    }
}
