using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;
using Zoqa.LevelUI;
using Zoqa.MainMenu;

namespace Zoqa.Guide;

/// <summary>The steps. They stand in a table, and each waits until the board has come to rest.</summary>
public sealed partial class GuideControl
{
    /// <summary>Until the last words have been read.</summary>
    const float LastWordsTime = 2;

    /// <summary>Until the player has seen what has come.</summary>
    const float TimeToLook = 1.2f;

    /// <summary>In the middle of the lowest row.</summary>
    const int MiddleTray = 12;

    GuideConfig? shown;
    bool isAlone, hasShop;
    float pause;

    /// <summary>The step that is shown, or comes next.</summary>
    public int CurGuideStep { get; private set; }

    public bool LeadsPlayer => !GuideIsOver && (!isAlone || HasServed);

    /// <summary>While the player makes a drink of his own there are only the cards; all else comes with it.</summary>
    public bool ShowsShop => GuideIsOver || hasShop || !IsUseDIYGuide;

    IEnumerable<GuideConfig> Steps => IsUseDIYGuide ? Tables.dicDIYGuide.Values : Tables.dicGuide.Values;

    static MainLevelPlayUICtrl Display => MainLevelPlayUICtrl.I;

    public override void Updata(float elapsed, float realElapsed)
    {
        if (GuideIsOver || !LevelModelChangeCtrl.I.Current.Kind.IsGuided || GameControl.I is not { } board || !Display.IsFree || !board.CheckCanUseProp() || ForceGuideUI.IsPouring || (pause -= realElapsed) > 0)
            return;
        if (!ShowsShop && HasServed)
        {
            ShowShop(board);
            return;
        }
        if (shown != null && !IsPossible(board, shown))
            PassOver();
        if (shown == null && LeadsPlayer && !Display.IsShowingReward && board.Boxes[BoxControl.FirstcommitBoxIndex].boxInfo.canPutCard)
            CheckGuide(board);
    }

    /// <summary>The player goes on alone.</summary>
    public void ForceComGuide_GM()
    {
        if (GuideIsOver)
            return;
        var isHidden = !ShowsShop;
        (GuideIsOver, shown) = (true, null);
        ForceGuideUI.End();
        if (GameControl.I is not { } board || !Display.IsFree)
            return;
        Display.mainPlayUI?.startGuideBtn.GameObject.SetActive(false);
        if (isHidden)
            ShowShop(board);
        board.DealFirstCards();
    }

    /// <summary>On a fresh board the first drink is made from its beginning.</summary>
    void OnLevelBegun(object[] args)
    {
        if (GuideIsOver || hasShop || HasServed)
            return;
        (CurGuideStep, shown, isAlone) = (0, null, false);
        ForceGuideUI.End();
        MainLevelPlayUIMono.I?.imgDiyGuide.SetActive(false);
    }

    /// <summary>Shows the next step; after the last one the player knows enough.</summary>
    void CheckGuide(GameControl board)
    {
        if (Steps.LastOrDefault(step => step.guideStep == CurGuideStep) is not { } next)
            Finish();
        else if (TargetOf(next).Type == GuideTargetType.PutCardBtn && !HasServed)
            LetGo();
        else if (TargetOf(next).Type == GuideTargetType.ItemBtn && BoxControl.I.IsCloseItemStartGuide)
        {
            // Helpers that come with a grade are shown then.
            shown = next;
            GuideOver(GuideTargetType.ItemBtn, 0);
        }
        else if (IsPossible(board, next) && Show(board, next) is { } guide)
        {
            (shown, isAlone) = (next, false);
            ForceGuideUI.Show(guide);
        }
        else
            PassOver();
    }

    /// <summary>More cards come only for the next guest. The player finds out himself how to serve the first one.</summary>
    void LetGo()
    {
        isAlone = true;
        ForceGuideUI.Pause(isFree: true);
    }

    /// <summary>The board is not as the step expects it. One of the next will do.</summary>
    void PassOver() => (shown, CurGuideStep) = (null, CurGuideStep + 1);

    /// <summary>Whether a tap on what the step shows would do something.</summary>
    static bool IsPossible(GameControl board, GuideConfig step) => TargetOf(step) switch
    {
        (GuideTargetType.Box, var place) when board.curSelectBoxIndex < 0 => !BoxControl.IsCommitBox(place) && board.Boxes[place].boxInfo.TopCard > 0,
        (GuideTargetType.Box, var place) => board.Level.CanMove(board.curSelectBoxIndex, place),
        (GuideTargetType.PutCardBtn, _) => board.Level.HasRoom(),
        _ => true,
    };

    /// <summary>Null when there is nothing to show.</summary>
    ForceGuideData? Show(GameControl board, GuideConfig step)
    {
        var (type, place) = TargetOf(step);
        var text = Lang.Text(step.guideTex, MissingIngredients(board.Level));
        var display = Display.mainPlayUI!;
        return type switch
        {
            GuideTargetType.Box when board.Boxes[place] is var box => new(new(box.Transform, box is CommitBox ? box.TouchArea : box.Outline), () => board.ClickBox(place)) { Text = text },
            GuideTargetType.CardArea when board.Boxes[MiddleTray] is var tray =>
                new(new(tray.Transform, RowAround(board, tray)), GoOn) { Text = text, OnElsewhere = GoOn, IsWithinReach = true, Hand = HasServed ? FirstMove : null },
            GuideTargetType.PutCardBtn => new(display.putCardRect, () => Deal(board, display)) { Text = text },
            GuideTargetType.ItemBtn => new(Helper(display.arrangeBtnRect), GoOn) { Second = Helper(display.magnetBtnRect), Text = text, OnElsewhere = GoOn },
            GuideTargetType.None => Greet(display.startGuideBtn),
            _ => null,
        };

        void GoOn() => GuideOver(type, place);

        GuideSpot FirstMove() => board.Boxes[FingerMove.Find(board.Level)?.From ?? MiddleTray] is var pile ? new(pile.Transform, pile.Outline) : default;

        static GuideSpot Helper(RectTransform button) => new(button) { IsRound = true };
    }

    /// <summary>The first guest says what he wants, and waits until the player is ready.</summary>
    ForceGuideData Greet(RectTransform button)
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

    /// <summary>The player has done what a step asks for. Whatever else he does leaves it as it is.</summary>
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
            Pay();
    }

    /// <summary>The first drink is done. Its coins need their counter, and the player watches them.</summary>
    static void Pay()
    {
        ForceGuideUI.Pause();
        Display.mainPlayUI?.ShowTools(true);
    }

    void ShowShop(GameControl board)
    {
        (hasShop, pause) = (true, TimeToLook);
        ForceGuideUI.ShowCup(false);
        Pay();
        board.ShowNextLock();
    }

    void Finish()
    {
        ForceComGuide_GM();
        GameFrameEntry.GetModule<UIModule>().Show<TipUI>(Lang.Text("guide_1007"), UITipType.SpecialTip);
        Tween.Call(LastWordsTime, static () => Display.mainPlayUI?.ShowCity()).OwnedBy(this);
    }

    /// <summary>From 100 on a number means a kind of target, below that a box, and below 0 the button that begins.</summary>
    static (GuideTargetType Type, int Place) TargetOf(GuideConfig step) => step.guideTarParam switch
    {
        >= 100 => ((GuideTargetType)step.guideTarParam, 0),
        < 0 => (GuideTargetType.None, 0),
        _ => (GuideTargetType.Box, step.guideTarParam),
    };

    /// <summary>The names of what the first guest still waits for.</summary>
    static object[] MissingIngredients(LevelModel level) =>
        level.Orders is [{ IsAny: false } order, ..] ? [.. order.Recipe.Except(order.comFormulationIDs).Select(static card => Lang.Text(Tables.dicFormulation[card].name))] : [];

    /// <summary>The trays beside it, too, in its own space.</summary>
    static Rect RowAround(GameControl board, Box tray)
    {
        var first = tray.index - tray.index % BoxControl.BoxesPerRow;
        Rect[] row = [.. board.Boxes.Skip(first).Take(BoxControl.BoxesPerRow).Select(Seen)];
        return Rect.FromMinMax(new(row.Min(static box => box.X), row.Min(static box => box.Y)), new(row.Max(static box => box.Right), row.Max(static box => box.Top)));

        Rect Seen(Box box) => box.Outline with { X = box.Outline.X + box.Transform.LocalPosition.X - tray.Transform.LocalPosition.X };
    }
}
