using System.Collections;
using System.Globalization;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;

namespace Zoqa.Board;

/// <summary>
/// The board on the screen. Turns taps into moves, which <see cref="BoardRules"/> decides at once, and lets the cards follow.
/// </summary>
public sealed partial class GameControl : Component, IPileBoard<Box>
{
    const int Nothing = -1;

    static GameControl? live;

    readonly List<Box> boxes = [];
    readonly Stack<Card> idleCards = new();
    float[] rows = [];
    bool mustCheck;

    /// <summary>Null while the board is not on the screen.</summary>
    public static GameControl? I => live?.GameObject.World == World.Current ? live : null;

    /// <summary>The boxes are its descendants, in the order of their numbers.</summary>
    public Transform boxParent { get; set; } = null!;

    /// <summary>All cards are copies of it.</summary>
    public Card card { get; set; } = null!;

    /// <summary>New cards come from here.</summary>
    public Transform putCard { get; set; } = null!;

    public ArrangeShow arrangeShow { get; set; } = null!;

    public MagnetShow magnetShow { get; set; } = null!;

    /// <summary>The box whose cards are raised, or -1.</summary>
    [Runtime] public int curSelectBoxIndex { get; private set; } = Nothing;

    [Runtime] public bool isDealing { get; private set; }

    /// <summary>No deal finds a place. It is known when the board has come to rest.</summary>
    [Runtime] public bool IsFull { get; private set; }

    public float CardUpValue { get; private set; }

    public float CardUpT { get; private set; }

    public float CardDownT { get; private set; }

    public float MoveCurH { get; private set; }

    float moveTime, moveGap, longestMove;

    public IReadOnlyList<Box> Boxes => boxes;

    protected override void Awake()
    {
        live = this;
        Hand = GameObject.AddComponent<PileHand<Box>>();
        Hand.Board = this;
        boxParent.GameObject.GetComponentsInChildren(boxes, includeInactive: true);
        rows = [.. Enumerable.Range(1, BoxControl.FirstcommitBoxIndex / BoxControl.BoxesPerRow).Select(row => boxes[row * BoxControl.BoxesPerRow - 1].Transform.LocalPosition.Y)];
        var settings = ConfigMgr.Instance.settingConfig;
        (CardUpValue, CardUpT, CardDownT) = (Number(settings.cardUpValue, 0.4f), Number(settings.cardUpT, 0.25f), Number(settings.cardDownT, 0.25f));
        (moveTime, moveGap, longestMove) = (Number(settings.cardMoveT_M, 1), Number(settings.cardMoveGap_M, 0), Number(settings.cardMoveMaxT, 1));
        MoveCurH = Number(settings.moveCurH, 2);
    }

    protected override void OnEnable()
    {
        BoxControl.I.Opened += OnOpened;
        MsgDispatcher.AddEventListener(GlobalEventType.RefreshPersonalizeBox, WearTrays);
    }

    protected override void OnDisable()
    {
        BoxControl.I.Opened -= OnOpened;
        MsgDispatcher.RemoveEventListener(GlobalEventType.RefreshPersonalizeBox, WearTrays);
    }

    protected override void OnDestroy() => live = null;

    /// <summary>The board is looked at once it has come to rest, not before.</summary>
    protected override void Update()
    {
        // A break may bring what saves it.
        if (!mustCheck || AdsManager.IsRunning || !CheckCanUseProp())
            return;
        (mustCheck, IsFull, hasDealt) = (false, !Level.HasRoom(), false);
        MsgDispatcher.SendMessage(GlobalEventType.RefreshBoxStateShow);
        if (!CheckCanMove(true))
            return;
        PointAtWayOut();
        DeleteCarControl.I.CheckNeedPopClearRemindUI();
        if (mustDeal)
            PutCards();
    }

    /// <summary>The level that is on the board.</summary>
    [Runtime] public LevelModel Level { get; private set; } = LevelModelChangeCtrl.I.Current;

    /// <summary>Shows the board of a level as it stands.</summary>
    public void Build(LevelModel level)
    {
        Level = level;
        Show(true);
        Stop();
        mustCheck = true;
        for (var i = 0; i < boxes.Count; i++)
        {
            if (!BoxControl.IsCommitBox(i))
                boxes[i].Transform.LocalPosition = boxes[i].Transform.LocalPosition with { Y = (level.Kind.Rows ?? rows)[i / BoxControl.BoxesPerRow] };
            boxes[i].Build(i);
        }
        customers.Build();
    }

    /// <summary>Nobody plays: board and customers are gone until the next level begins.</summary>
    public void Leave()
    {
        Stop();
        Show(false);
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

    /// <summary>How long each of several cards flies, and how soon after the one before. Many hurry.</summary>
    public (float Time, float Gap) GetCurMoveT(int cards)
    {
        var hurry = Math.Min(1, longestMove / (moveTime + moveGap * (cards - 1)));
        return (moveTime * hurry, moveGap * hurry);
    }

    /// <summary>Nothing moves on the board.</summary>
    public bool CheckAllBoxCardWaitMove()
    {
        if (isDealing || flyingAway.Count > 0 || PropControl.I.ItemIsUsing)
            return false;
        foreach (var box in boxes)
            if (!box.AllCardIsWaitMove())
                return false;
        return true;
    }

    /// <summary>A guest still takes what he was served; at a party the cup or the bin does.</summary>
    public bool IsServing => (Level.Seats == 0 && flyingAway.Count > 0) || boxes.Skip(BoxControl.FirstcommitBoxIndex).Any(static box => !box.AllCardIsWaitMove());

    /// <summary>Whether a prop may act now.</summary>
    public bool CheckCanUseProp() => CheckAllBoxCardWaitMove() && !Level.IsEnding;

    /// <summary>The board has changed: it is looked at once it has come to rest.</summary>
    public void CheckAtRest() => mustCheck = true;

    /// <summary>Whether the board is not lost.</summary>
    /// <param name="showFail">Offers help when it is.</param>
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
        onTheWay.Clear();
        (curSelectBoxIndex, isDealing, mustDeal, mustCheck, CoinsOnTheWay) = (Nothing, false, false, false, 0);
    }

    void WearTrays(object[] args) => boxes.ForEach(static box => box.WearTray());

    void Show(bool isPlayed)
    {
        GameObject.SetActive(isPlayed);
        customers.GameObject.SetActive(isPlayed);
    }

    static float Number(string text, float otherwise) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : otherwise;
}
