using System.Collections;
using System.Globalization;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Board;

/// <summary>
/// The board on the screen. Turns taps into moves, which <see cref="BoardRules"/> carries out immediately, and animates the
/// cards.
/// </summary>
public sealed partial class GameControl : Component, IPileBoard<Box>
{
    const int Nothing = -1;

    static GameControl? live;

    readonly List<Box> boxes = [];
    readonly Stack<Card> idleCards = new();
    float[] rowHeights = [];
    bool mustCheck;

    /// <summary>The board in the current scene; null if there is none.</summary>
    public static GameControl? I => live?.GameObject.World == World.Current ? live : null;

    /// <summary>The parent of all slots, in the order of their numbers.</summary>
    public Transform boxParent { get; set; } = null!;

    /// <summary>The template for all cards.</summary>
    public Card card { get; set; } = null!;

    /// <summary>The deal button, from which new cards come.</summary>
    public Transform putCard { get; set; } = null!;

    public ArrangeShow arrangeShow { get; set; } = null!;

    public MagnetShow magnetShow { get; set; } = null!;

    /// <summary>The number of the slot whose cards are raised; -1 if there is none.</summary>
    [Runtime] public int curSelectBoxIndex { get; private set; } = Nothing;

    [Runtime] public bool isDealing { get; private set; }

    /// <summary>Whether there is no room for new cards. Updated whenever the cards have stopped moving.</summary>
    [Runtime] public bool IsFull { get; private set; }

    /// <summary>How far raised cards move up, in world units.</summary>
    public float CardUpValue { get; private set; }

    /// <summary>Seconds in which cards are raised.</summary>
    public float CardUpT { get; private set; }

    /// <summary>Seconds in which raised cards are lowered.</summary>
    public float CardDownT { get; private set; }

    /// <summary>Height of the arc in which cards fly, in world units.</summary>
    public float MoveCurH { get; private set; }

    float moveTime, moveGap, maxMoveTime;

    public IReadOnlyList<Box> Boxes => boxes;

    protected override void Awake()
    {
        live = this;
        Hand = GameObject.AddComponent<PileHand<Box>>();
        Hand.Board = this;
        boxParent.GameObject.GetComponentsInChildren(boxes, includeInactive: true);
        var trays = boxes.Take(BoxControl.FirstcommitBoxIndex);
        rowHeights = [.. trays.Chunk(BoxControl.BoxesPerRow).Select(static row => row[^1].Transform.LocalPosition.Y)];
        var settings = Settings;
        CardUpValue = Number(settings.cardUpValue, 0.4f);
        CardUpT = Number(settings.cardUpT, 0.25f);
        CardDownT = Number(settings.cardDownT, 0.25f);
        moveTime = Number(settings.cardMoveT_M, 1);
        moveGap = Number(settings.cardMoveGap_M, 0);
        maxMoveTime = Number(settings.cardMoveMaxT, 1);
        MoveCurH = Number(settings.moveCurH, 2);
    }

    protected override void OnEnable()
    {
        BoxControl.I.Opened += OnOpened;
        MsgDispatcher.AddEventListener(GlobalEventType.RefreshPersonalizeBox, ShowChosenTrays);
    }

    protected override void OnDisable()
    {
        BoxControl.I.Opened -= OnOpened;
        MsgDispatcher.RemoveEventListener(GlobalEventType.RefreshPersonalizeBox, ShowChosenTrays);
    }

    protected override void OnDestroy() => live = null;

    /// <summary>Checks a changed board for moves and room, as soon as the cards have stopped moving.</summary>
    protected override void Update()
    {
        // The reward for a break may save a lost board.
        if (!mustCheck || AdsManager.IsRunning || !CheckCanUseProp())
            return;
        mustCheck = false;
        hasDealt = false;
        IsFull = !Level.HasRoom();
        MsgDispatcher.SendMessage(GlobalEventType.RefreshBoxStateShow);
        if (!CheckCanMove(true))
            return;
        SuggestSlotIfJammed();
        DeleteCarControl.I.CheckNeedPopClearRemindUI();
        if (mustDeal)
            PutCards();
    }

    [Runtime] public LevelModel Level { get; private set; } = LevelModelChangeCtrl.I.Current;

    /// <summary>Shows the board and the guests of a level, without moving any cards.</summary>
    public void Build(LevelModel level)
    {
        Level = level;
        SetVisible(true);
        Stop();
        mustCheck = true;
        var heights = level.Kind.Rows ?? rowHeights;
        for (var i = 0; i < boxes.Count; i++)
        {
            var place = boxes[i].Transform;
            if (!BoxControl.IsCommitBox(i))
                place.LocalPosition = place.LocalPosition with { Y = heights[i / BoxControl.BoxesPerRow] };
            boxes[i].Build(i);
        }
        customers.Build();
    }

    /// <summary>Hides the board and the guests until the next level begins.</summary>
    public void HideLevel()
    {
        Stop();
        SetVisible(false);
    }

    public Card SpawnCard(int id)
    {
        if (!idleCards.TryPop(out var spawned))
            spawned = card.GameObject.Clone(Transform).GetComponent<Card>()!;
        spawned.GameObject.SetActive(true);
        spawned.SetData(id);
        return spawned;
    }

    public void Recycle(Card used)
    {
        used.GameObject.SetActive(false);
        used.Transform.SetParent(Transform);
        idleCards.Push(used);
    }

    /// <summary>
    /// Returns the flight time of a card and the time between two cards, in seconds. Both are shorter if many cards move.
    /// </summary>
    public (float Time, float Gap) GetCurMoveT(int cards)
    {
        var factor = Math.Min(1, maxMoveTime / (moveTime + moveGap * (cards - 1)));
        return (moveTime * factor, moveGap * factor);
    }

    /// <summary>Whether nothing moves on the board.</summary>
    public bool CheckAllBoxCardWaitMove()
    {
        if (isDealing || flyingAway.Count > 0 || PropControl.I.ItemIsUsing)
            return false;
        foreach (var box in boxes)
            if (!box.AllCardIsWaitMove())
                return false;
        return true;
    }

    /// <summary>
    /// Whether cards are still on their way to a guest; in a level without guests, to the bin or another place beside the slots.
    /// </summary>
    public bool IsServing => (Level.Seats == 0 && flyingAway.Count > 0)
        || boxes.Skip(BoxControl.FirstcommitBoxIndex).Any(static seat => !seat.AllCardIsWaitMove());

    /// <summary>Whether the player can use a prop now.</summary>
    public bool CheckCanUseProp() => CheckAllBoxCardWaitMove() && !Level.IsEnding;

    /// <summary>
    /// Requests a check for moves and room, which follows as soon as the cards have stopped moving. Call this after each change.
    /// </summary>
    public void RequestCheck() => mustCheck = true;

    /// <summary>Whether the player can continue.</summary>
    /// <param name="showFail">Whether to offer help if the board is lost.</param>
    public bool CheckCanMove(bool showFail)
    {
        if (!Level.IsLost())
            return true;
        if (showFail)
            ILevelScreen.Current.ShowFailRemind();
        return false;
    }

    void Stop()
    {
        StopRoutines();
        arrangeShow.Stop();
        magnetShow.Stop();
        flyingAway.ForEach(flying => Recycle(flying.Card));
        flyingAway.Clear();
        curSelectBoxIndex = Nothing;
        isDealing = false;
        mustDeal = false;
        mustCheck = false;
        CoinsOnTheWay = 0;
    }

    void ShowChosenTrays(object[] args) => boxes.ForEach(static box => box.ShowChosenTray());

    void SetVisible(bool isVisible)
    {
        GameObject.SetActive(isVisible);
        customers.GameObject.SetActive(isVisible);
    }

    static float Number(string text, float fallback) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : fallback;
}
