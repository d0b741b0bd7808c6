using System.Collections;
using System.Numerics;
using Zoqa.Container;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace Zoqa.Rooftop;

/// <summary>
/// The scene of the rooftop game. Turns taps into moves on the <see cref="StackBoard"/>, which changes immediately, and animates
/// the cards and guests afterwards.
/// </summary>
public sealed partial class StackNodeManager : Component, IPileBoard<StackContainer>, IPointerDownHandler, IPointerUpHandler
{
    const float CardUpValue = 0.4f;

    /// <summary>Seconds between a served tower and the pop-up with its reward, so that the happy guest can be seen.</summary>
    const float PauseBeforeReward = 0.5f;

    readonly List<StackContainer> places = [];
    readonly StackCustomer[] customers = new StackCustomer[StackBoard.Seats];
    StackContainer? selected, pressed;
    bool mustCheck, mustCheckEnd, hadBreak, isBusy;
    float quietFor;

    static IObjectPoolManager Pool => App.Make<IObjectPoolManager>();

    /// <summary>The parent of the trays and columns, in the order of their numbers.</summary>
    public Transform Containers { get; set; } = null!;

    public Card StackCardPrefab { get; set; } = null!;

    public StackCustomer StackCustomerPrefab { get; set; } = null!;

    public GameObject StackMagnetPrefab { get; set; } = null!;

    public GameObject StackBoomPrefab { get; set; } = null!;

    public Transform CustomerParent { get; set; } = null!;

    public Transform CustomerSpawnTrans { get; set; } = null!;

    public Transform CardParent { get; set; } = null!;

    public Transform DealBtnTrans { get; set; } = null!;

    public Transform TrashPointTrans { get; set; } = null!;

    [Runtime] public PileHand<StackContainer> Hand { get; private set; } = null!;

    /// <summary>Raised after each action of the player, and again when nothing moves any more.</summary>
    [Runtime] public Signal Changed { get; set; } = new();

    /// <summary>Whether nothing moves, and a guest waits at every tray.</summary>
    public bool IsAtRest => !isBusy && places.TrueForAll(static place => place.IsAtRest && place is not StackTray { HasGuest: false });

    /// <summary>Whether no pop-up covers the game, and no short break is running.</summary>
    static bool IsClear => !AdsManager.IsRunning
        && !Screens.UIList.Values.Any(static screen => screen is LevelPopUI or GetItemPopUI or StackGuideUI or TransitionUI);

    static StackActivityControl Game => StackActivityControl.I;

    static StackBoard Board => Game.Board;

    public StackContainer GetStackContainerByID(int id) => places.Find(place => place.ContainerID == id)!;

    /// <summary>The speech bubble of the guest behind a tray.</summary>
    public Transform OrderAt(int tray) => customers[StackBoard.SlotOf(tray)].stackOrder.Transform;

    /// <summary>Shows the saved game.</summary>
    public void Build()
    {
        StopRoutines();
        magnetLight?.Destroy();
        selected = null;
        isBusy = false;
        mustCheck = true;
        mustCheckEnd = false;
        hadBreak = false;
        Board.ShowTower();
        if (places.Count == 0)
            Containers.GameObject.GetComponentsInChildren(places);
        for (var i = 0; i < places.Count; i++)
            places[i].Build(i < StackBoard.Seats ? i + StackBoard.FirstTray : i - StackBoard.Seats + 1, SpawnCard, Recycle);
        for (var slot = 0; slot < StackBoard.Seats; slot++)
        {
            customers[slot]?.GameObject.Destroy();
            customers[slot] = StackCustomerPrefab.GameObject.Clone(CustomerParent).GetComponent<StackCustomer>()!;
            customers[slot].GameObject.SetActive(true);
            StartRoutine(Invite(slot));
        }
        Changed.Raise();
    }

    public StackContainer? Raised => selected;

    // Lower rows are in front, and their towers can cover the row behind. So raised cards go to the frontmost place where they
    // fit.
    public StackContainer? TouchedAt(Vector2 point)
    {
        if (PlacesAt(point) is not [.., var frontmost] touched)
            return null;
        return (frontmost == selected ? touched.Find(IsServedThroughPile) : touched.FindLast(Fits)) ?? frontmost;
    }

    /// <summary>
    /// Whether a tap on the raised pile is meant for the guest whose seat it covers. A guest who collects cards does not get more
    /// than they need, because the player probably wants to keep such a pile.
    /// </summary>
    bool IsServedThroughPile(StackContainer seat) => seat is StackTray && Fits(seat) && (Board.WantsTower(seat.ContainerID)
        || selected!.upNum + seat.cards.Count <= Game.GuestAt(StackBoard.SlotOf(seat.ContainerID))!.needCount);

    public StackContainer? TargetAt(Vector2 point) => PlacesAt(point).FindLast(Fits);

    public IEnumerable<(StackContainer Pile, Rect Area)> Targets => places.Where(Fits).Select(static place => (place, place.Area));

    public Rect RaisedArea => selected!.Held;

    public void Tap(StackContainer place) => ContainerClick(place);

    public void Drag(Vector2 from, Vector2 to) => selected!.Pull(Camera.Main!.ScreenToWorld(from), Camera.Main.ScreenToWorld(to));

    public void ReturnRaised(bool staysRaised)
    {
        if (staysRaised)
            selected!.Raise(CardUpValue);
        else
        {
            PutDownSelected();
            AudioControl.I.PlayAudio(AudioDefine.putdown);
        }
    }

    /// <summary>
    /// Called when the player taps a column or tray: raises its cards, moves the raised ones there, or puts them down.
    /// </summary>
    public void ContainerClick(StackContainer place)
    {
        if (isBusy)
            return;
        AudioControl.PlayClickAudio();
        if (selected == null)
            OnPlaceTapped(place);
        else if (Fits(place))
            Move(selected, place);
        else
            Refuse(selected, place);
    }

    // A locked column grows while it is pressed.
    void IPointerDownHandler.OnPointerDown(PointerEvent e)
    {
        if (pressed == null && TouchedAt(e.Position) is { IsReady: false } column and not StackTray)
            (pressed = column).Swell(true);
    }

    void IPointerUpHandler.OnPointerUp(PointerEvent e)
    {
        pressed?.Swell(false);
        pressed = null;
    }

    protected override void Awake() => (Hand = GameObject.AddComponent<PileHand<StackContainer>>()).Board = this;

    protected override void Update()
    {
        quietFor = IsQuiet ? quietFor + Time.DeltaTime : 0;
        if (quietFor > PauseBeforeReward && Game.NextReward > 0 && IsClear)
            Screens.Show<StackActivityStageUI>(Game.NextReward);
        if (!IsAtRest)
            return;
        if (mustCheck)
        {
            mustCheck = false;
            mustCheckEnd = true;
            ShowCounts();
            ShowHints();
            Changed.Raise();
        }
        hadBreak |= mustCheckEnd && AdsManager.IsRunning;
        if (!mustCheckEnd || Game.NextReward > 0 || !IsClear)
            return;
        // After a short break, players can first use the prop that they may have got, before the game says that they are stuck.
        var mayHaveProp = hadBreak;
        mustCheckEnd = false;
        hadBreak = false;
        if (!mayHaveProp)
            CheckFailState();
    }

    /// <summary>
    /// Requests a check whether the game is over, which follows when nothing moves any more. Called when the player has closed a
    /// pop-up over the board.
    /// </summary>
    public void RequestCheck() => mustCheck = true;

    /// <summary>Called when the player sees the height of a tower. Opens the columns that it unlocks.</summary>
    public void ShowTower()
    {
        Board.ShowTower();
        RefreshPlaces();
    }

    /// <summary>
    /// If the board is stuck, opens the free column, or else shows what can still help. If nothing can, ends the game.
    /// </summary>
    void CheckFailState()
    {
        if (!Board.IsStuck)
            return;
        if (places.Find(OpensByTap) is { } free)
            OpenColumn(free);
        else if (Game.RevivesLeft > 0 || Game.HasUsefulProp)
            Screens.Show<StackActivityReviveUI>();
        else
            StartRoutine(End());
    }

    /// <summary>Says that no move is left, and then shows the result of the game.</summary>
    IEnumerator End()
    {
        isBusy = true;
        while (Screens.GetUI<TipUI>() != null)
            yield return null;
        MainLevelPlayUICtrl.I.ShowTip("StackActivityUI_NoMoves");
        while (Screens.GetUI<TipUI>() != null || AdsManager.IsRunning)
            yield return null;
        isBusy = false;
        Screens.Show<StackActivitySettleUI>();
    }

    /// <summary>Whether the column is locked and opens when the player taps it.</summary>
    static bool OpensByTap(StackContainer place) =>
        place is not StackTray && !place.IsReady && Tables.GetStackContainerConfigById(place.ContainerID) is { UnlockCondition: < 0 };

    List<StackContainer> PlacesAt(Vector2 screenPoint)
    {
        var point = Camera.Main!.ScreenToWorld(screenPoint);
        return places.FindAll(place => place.TouchArea.Contains(place.Transform.LocalPoint(point)));
    }

    /// <summary>Whether the raised cards can move to a place.</summary>
    bool Fits(StackContainer place) => selected != null && place.IsReady && Board.CanMove(selected.ContainerID, place.ContainerID);

    void OnPlaceTapped(StackContainer place)
    {
        if (place is StackTray { HasGuest: true })
        {
            var customer = customers[StackBoard.SlotOf(place.ContainerID)];
            customer.stackOrder.ShowNormalBubbleAnim();
            if (customer.Guest.WantsTower)
                MainLevelPlayUICtrl.I.ShowTip("StackActivityUI_Tower", customer.Guest.needCount);
            if (BoxControl.I.IsOpenCommitCardTip)
                Pulse(Board.TopOf(place.ContainerID));
        }
        else if (OpensByTap(place))
            OpenColumn(place);
        else if (!place.IsReady && place is not StackTray)
        {
            place.PlayNoCanAnim();
            MainLevelPlayUICtrl.I.ShowTip("StackActivityUI_Locked", Tables.GetStackContainerConfigById(place.ContainerID)!.UnlockCondition);
        }
        else if (place is { IsReady: true, IsReceiving: false, cards.Count: > 0 })
        {
            place.Raise(CardUpValue);
            Select(place);
            if (BoxControl.I.IsOpenUpCardTip)
                Pulse(place.cards[^1].funID);
        }
    }

    /// <summary>Makes all cards of an ingredient pulse, except the raised ones.</summary>
    void Pulse(int id)
    {
        foreach (var place in places)
            if (place is not StackTray)
                foreach (var card in place.cards.SkipLast(place.upNum))
                    if (card.funID == id)
                        card.PlayTip();
    }

    void OpenColumn(StackContainer place)
    {
        AudioControl.I.PlayAudio(AudioDefine.unlock);
        Game.UnlockVideoContainer(place.ContainerID);
        RefreshPlaces();
    }

    /// <summary>
    /// Puts the raised cards down, because they do not fit. If a guest wants a taller tower, shows its height again.
    /// </summary>
    void Refuse(StackContainer from, StackContainer place)
    {
        PutDownSelected();
        if (place is not StackTray tray)
            (place.IsReady ? place : from).PlayNoCanAnim();
        else if (tray.HasGuest && Board.WantsTower(tray.ContainerID))
            customers[StackBoard.SlotOf(tray.ContainerID)].stackOrder.AskForTaller();
        else if (tray.HasGuest)
            tray.PlayNoCanAnim();
        AudioControl.I.PlayAudio(place == from ? AudioDefine.putdown : AudioDefine.wrongClick);
    }

    void PutDownSelected()
    {
        if (selected == null)
            return;
        selected.Lower();
        Select(null);
        ShowCounts();
    }

    void Select(StackContainer? place)
    {
        selected = place;
        ShowHints();
        Changed.Raise();
    }

    /// <summary>
    /// If the player wants hints, highlights the places where the raised cards fit. If no cards are raised, highlights towers
    /// that are tall enough, and the trays that wait for them.
    /// </summary>
    void ShowHints()
    {
        foreach (var place in places)
            place.ShowHint(BoxControl.I.IsOpenUpCardTip && (selected == null ? IsReadyTower(place) : Fits(place) && !IsEmptyColumn(place)));

        static bool IsReadyTower(StackContainer place) => place.IsReady && Board.IsPartOfTower(place.ContainerID);

        static bool IsEmptyColumn(StackContainer place) => place is not StackTray && place.cards.Count == 0;
    }

    void Move(StackContainer from, StackContainer to)
    {
        var delivery = Board.Move(from.ContainerID, to.ContainerID);
        from.PutTopCardsTo(to, GetMoveTiming(from.upNum), ArcHeight);
        if (to is StackTray tray)
        {
            customers[StackBoard.SlotOf(tray.ContainerID)].stackOrder.ShowCollected(tray.cards[^1].funID);
            if (delivery != null)
                StartRoutine(Serve(tray));
        }
        RefreshPlaces();
        Select(null);
    }

    /// <summary>Updates the card sizes and the locks after a change of the board.</summary>
    void RefreshPlaces()
    {
        foreach (var place in places)
        {
            place.Fit();
            place.ShowLockState();
        }
        mustCheck = true;
    }

    /// <summary>
    /// Shows the number of equal cards on long piles, on the two longest, and on towers that a guest waits for.
    /// </summary>
    void ShowCounts()
    {
        var longest = Board.OpenColumns.OrderByDescending(Board.RunLength).Take(2).ToList();
        foreach (var place in places)
            if (place is not StackTray && place != selected)
                place.ShowCardCountText(ShowsCount(place.ContainerID));

        bool ShowsCount(int column) => Board.RunLength(column) >= CardPile.MinShownCount || longest.Contains(column) || Board.IsTower(column);
    }

    IEnumerator Serve(StackTray tray)
    {
        var guest = customers[StackBoard.SlotOf(tray.ContainerID)];
        yield return tray.Finish(Recycle);
        yield return guest.MoveOut(CustomerSpawnTrans.LocalPosition);
        yield return Invite(StackBoard.SlotOf(tray.ContainerID));
    }

    IEnumerator Invite(int slot)
    {
        var tray = (StackTray)places[slot];
        var guest = Game.GuestAt(slot)!;
        tray.HasGuest = false;
        tray.ShowOrder(guest.WantsTower);
        var stairs = CustomerSpawnTrans.LocalPosition;
        yield return customers[slot].MoveIn(guest, stairs, new(tray.Transform.LocalPosition.X, stairs.Y, 0));
        customers[slot].stackOrder.ShowCollected(Board.TopOf(tray.ContainerID));
        tray.HasGuest = true;
        ShowHints();
        mustCheck = true;
    }

    Card SpawnCard(int id)
    {
        var spawned = Pool.Spawn(StackCardPrefab.GameObject).GetComponent<Card>()!;
        spawned.Transform.SetParent(CardParent);
        spawned.SetData(id);
        return spawned;
    }

    void Recycle(Card used)
    {
        used.Transform.SetParent(CardParent);
        Pool.Recycle(used.GameObject, reparent: false);
    }
}
