/*
 * Runs the screen where the player takes decorations from a sack, hangs them on the tree and
 * collects points towards presents. Awake builds the box, the presents and the tree from the state
 * in Tree, then refreshes the sack's timer every second. Hang asks Tree to hang the chosen
 * decoration, and only on success does ShowNew redraw the tree and count up the points. While the
 * tutorial is still due, OpenLater starts a coroutine that calls the same LookIntoSack and Hang as
 * the buttons.
 */
using System.Collections;
using System.Globalization;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The tree with its decorations, the box with those that are left, and the presents that the player gets for points.
/// </summary>
public sealed class ChristmasTreeUI : ChristmasPlaceUI
{
    const float CountTime = 0.5f, TimeToLook = 1.5f;

    /// <summary>The width of the presents, which are to the left of their bar.</summary>
    const float PresentsWidth = 140;

    const string Full = "ChristmasDesoUI_Tip4";

    readonly List<ChristmasProRewardItem> presents = [];
    ChristmasBox box = null!;
    DressedTree tree = null!;
    /// <summary>
    /// The points on display, which trail Tree.Points while the count runs.
    /// </summary>
    int shownPoints;
    /// <summary>
    /// True only while the tutorial may have a guide open, so that CloseBefore knows whether to end
    /// it.
    /// </summary>
    bool isTeaching;

    static ChristmasTreeControl Tree => Festival.Tree;

    public override void Dispose()
    {
        foreach (var present in presents)
            present.Dispose();
        base.Dispose();
    }

    protected override void Awake()
    {
        CloseBy("btn_close");
        Get<Button>("btnTip").AddClick(static () =>
        {
            if (Tree.IsFull)
                MainLevelPlayUICtrl.I.ShowTip(Full);
            else
                Screens.Show<ChristmasTreeTipPopUI>();
        });
        Get<Button>("FreeDescoBtn").AddClick(LookIntoSack);
        Get<Button>("BtnDescode").AddClick(Hang);
        foreach (var part in (string[])["btnTip", "box"])
            Get(part).SetActive(Tree.IsOpen);
        Get("over").SetActive(!Tree.IsOpen);
        // A full tree comes first; then a box with decorations but none chosen gives Tip6, and
        // what remains, such as an empty box, gives Tip5.
        Get<Button>("BtnDescodeGray").AddClick(() => MainLevelPlayUICtrl.I.ShowTip(
            Tree.IsFull ? Full : box is { Chosen: null, IsEmpty: false } ? "ChristmasDesoUI_Tip6" : "ChristmasDesoUI_Tip5"));
        OpenBox();
        AddPresents();
        // Needs the presents from AddPresents, because it refreshes them along with the bar.
        ShowPoints(Tree.Points);
        tree = new(Get("objDesco").Transform);
        tree.Refresh();
        base.Awake();
        EverySecond(ShowTime);
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        Get("objProEff").SetActive(true);
        if (Tree is { IsTaught: false, HasNews: true })
            World.Current.Routines.Start(ShowTutorial(), this);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        if (isTeaching)
            ForceGuideUI.End();
    }

    void ShowTime()
    {
        // The order matters: with nothing more to get, the state is AlreadyGet even if UntilGift
        // is 0.
        Get<StateComponent>("timeDescoState").SetState(!Tree.HasMore ? "AlreadyGet" : Tree.UntilGift == 0 ? "WaitGet" : "WaitTimeCount");
        Get<Text>("txt_refreshTime").SetLang("MidAutumnLanternUI_refresh", ExtesionMethod.GetMinSecStr_H(Tree.UntilGift, true));
    }

    void OpenBox()
    {
        // The callback reads the box field, so it must not run before the constructor has returned
        // and the field is set.
        box = new(() =>
        {
            var canHang = box.Chosen is { } chosen && ChristmasTreeControl.CountInBox(chosen.Id) > 0;
            Get<StateComponent>("descoBtnState").SetState(canHang ? "Can" : "Cannot");
        });
        Get<DynamicList>("dynamicList").InitRendererList<ChristmasDescoItem>(box);
        box.Sort();
        box.Choose(null);
        var view = Get<ScrollRect>("DescoScrollViewRect");
        var bar = Get<ScrollViewHorBar>("descoHandleBar");
        bar.UpdateBar(0);
        // Bar and view drive each other: dragging the bar scrolls the view, and scrolling the view
        // moves the bar.
        bar.ScrollEvent += view.ScrollHorizontally;
        view.ValueChanged += position => bar.UpdateBar(position.X);
        Listen(GlobalEventType.Item_ItemChange, args =>
        {
            // A positive long as the second argument sorts the box again; any other change only
            // refreshes it softly.
            if (args is [_, > 0L])
                box.Sort();
            else
                box.RefreshSoft();
        });
    }

    void AddPresents()
    {
        var bar = Get<RectTransform>("objRewardPro");
        foreach (var row in Tables.dicChristmasTreeProReward.Values)
        {
            var present = new ChristmasProRewardItem(row);
            present.Instantiate(bar);
            // Anchored to the middle of the bar's bottom edge, so that HeightOf counts upwards
            // from there.
            present.rectTransform.AnchorMin = present.rectTransform.AnchorMax = new(0.5f, 0);
            present.rectTransform.AnchoredPosition = new(0, HeightOf(row.points));
            presents.Add(present);
        }
    }

    /// <summary>
    /// The cast prevents integer division: 30 of 120 points on a bar 400 high gives 100, not 0.
    /// </summary>
    float HeightOf(int points) => (float)points / Tree.MaxPoints * Get<RectTransform>("RewardProValue").Size.Y;

    void ShowPoints(int points)
    {
        shownPoints = points;
        // Integer division rounds down, so 2 of 3 points show as 66% and 100% appears only at the
        // maximum.
        Get<Text>("texProTitle").Value = $"{LangConfigHelper.ChristmasDesoUI_ProT}{100 * points / Tree.MaxPoints}%";
        Get<Text>("texPro").Value = points.ToString(CultureInfo.InvariantCulture);
        Get<RectTransform>("RewardProValue").AnchoredPosition = new(0, HeightOf(points));
        presents.ForEach(static present => present.Refresh());
    }

    void LookIntoSack()
    {
        if (Tree.TakeGift() == null)
            MainLevelPlayUICtrl.I.ShowTip("ChristmasSignUI_Tip1");
        ShowTime();
    }

    void Hang()
    {
        if (box.Chosen is not { } chosen)
            return;
        if (Tree.Hang(chosen.Id))
            ShowNew();
        // After the last decoration of this kind is hung, the choice moves on; otherwise it stays,
        // so the player can hang the same kind again.
        if (ChristmasTreeControl.CountInBox(chosen.Id) == 0)
            box.ChooseNext();
        ShowTime();
    }

    void ShowNew()
    {
        AudioControl.I.PlayAudio(AudioDefine.decorate);
        tree.Refresh(isAnimated: true);
        // ShowPoints updates shownPoints at each step, so hanging another decoration during the
        // count continues from the number on display.
        Tween.Value(shownPoints, Tree.Points, CountTime, ShowPoints).OwnedBy(this);
    }

    /// <summary>The tutorial: points at the sack, the box, the tree and the presents.</summary>
    IEnumerator ShowTutorial()
    {
        // Marked before the first step, so leaving the screen halfway does not depend on reaching
        // the end.
        Tree.MarkTutorialShown();
        isTeaching = true;
        if (Tree is { HasMore: true, UntilGift: 0 })
        {
            yield return Point(Get("FreeDescoBtn").Transform, "XmasGuide_1000");
            LookIntoSack();
        }
        // The decoration from the sack appears in the box after the player has seen it, even if they took it before the tutorial.
        var list = Get<DynamicList>("dynamicList");
        Get("imgMask").SetActive(true);
        // The mask is up while this waits for the item display to close and the first list entry
        // to exist, which the next step points at.
        yield return Wait.For(() => !ItemhControl.IsShowing && list.GetItem(0) != null);
        Get("imgMask").SetActive(false);
        yield return Point(((ChristmasDescoItem)list.GetItem(0)!).Button, "XmasGuide_1001");
        // Hang returns at once without a choice, so the first decoration is chosen here in code.
        box.Choose(box.datas[0]);
        yield return Point(Get("BtnDescode").Transform, "XmasGuide_1002");
        Hang();
        Get("imgMask").SetActive(true);
        yield return Wait.UnscaledSeconds(TimeToLook);
        Get("imgMask").SetActive(false);
        var bar = Get<RectTransform>("objRewardPro");
        // Widens the spot by 140 to the left to include the presents, and adds 70 to its height: a
        // bar with X -20 and width 40 becomes X -160 and width 180.
        var presents = new Rect(bar.Rect.X - PresentsWidth, bar.Rect.Y, bar.Rect.Width + PresentsWidth, bar.Rect.Height + PresentsWidth / 2);
        yield return Point(new(bar, presents), "XmasGuide_1003", isOnlyTold: true);
        // Cleared before the open-ended wait below, during which no guide of this tutorial is
        // open.
        isTeaching = false;
        // A player with more decorations first hangs them all up, and then hears where to find others.
        if (!box.IsEmpty)
        {
            yield return Wait.For(() => box.IsEmpty);
            yield return Wait.UnscaledSeconds(TimeToLook);
            yield return Wait.For(static () => !ItemhControl.IsShowing);
        }
        if (Tree.HasMore)
            Screens.Show<ChristmasTreeTipPopUI>();
    }

    /// <param name="isOnlyTold">Whether there is nothing to do, so that a tap anywhere continues.</param>
    static IEnumerator Point(GuideSpot spot, string text, bool isOnlyTold = false)
    {
        // The guide's callback sets this flag, and the coroutine waits for it before it ends the
        // guide, so steps never overlap.
        var isDone = false;
        Action finish = () => isDone = true;
        ForceGuideUI.Show(new(spot, finish) { Text = Lang.Text(text), OnElsewhere = isOnlyTold ? finish : null });
        yield return Wait.For(() => isDone);
        ForceGuideUI.End();
    }
}
