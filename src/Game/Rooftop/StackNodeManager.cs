using System.Collections;
using System.Numerics;
using Zoqa.Container;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;
using Zoqa.MainMenu;

namespace Zoqa.Rooftop;

/// <summary>
/// The roof in the scene. Turns taps into moves, which <see cref="StackBoard"/> decides at once, and lets cards and guests follow.
/// </summary>
public sealed partial class StackNodeManager : Component, IPileBoard<StackContainer>, IPointerDownHandler, IPointerUpHandler
{
    const float CardUpValue = 0.4f;

    /// <summary>A guest is glad of his tower before its reward covers him.</summary>
    const float TimeForJoy = 0.5f;

    /// <summary>Equal cards from which on the player counts.</summary>
    const int WorthCounting = 5;

    readonly List<StackContainer> places = [];
    readonly StackCustomer[] customers = new StackCustomer[StackBoard.Seats];
    StackContainer? selected, pressed;
    bool mustCheck, mustTell, hadBreak, isBusy;
    float quietFor;

    static IObjectPoolManager Pool => App.Make<IObjectPoolManager>();

    /// <summary>Trays and columns, in the order of their numbers.</summary>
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

    /// <summary>Told whenever the player has done something, and when all has come to rest after it.</summary>
    [Runtime] public Signal Changed { get; set; } = new();

    /// <summary>Nothing moves, and every guest waits at his tray.</summary>
    public bool IsAtRest => !isBusy && places.TrueForAll(static place => place.IsAtRest && place is not StackTray { IsServed: false });

    /// <summary>Nothing lies over the roof that the player looks at first.</summary>
    static bool IsClear => !AdsManager.IsRunning && !Screens.UIList.Values.Any(static screen => screen is LevelPopUI or GetItemPopUI or StackGuideUI or TransitionUI);

    static StackActivityControl Game => StackActivityControl.I;

    static StackBoard Board => Game.Board;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    static ConfigMgr Tables => ConfigMgr.Instance;

    public StackContainer GetStackContainerByID(int id) => places.Find(place => place.ContainerID == id)!;

    /// <summary>What the guest behind a tray says.</summary>
    public Transform OrderAt(int tray) => customers[StackBoard.SlotOf(tray)].stackOrder.Transform;

    /// <summary>Shows the game as it is saved.</summary>
    public void Build()
    {
        StopRoutines();
        magnetLight?.Destroy();
        (selected, isBusy, mustCheck, mustTell, hadBreak) = (null, false, true, false, false);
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

    /// <summary>A lower row lies before the one above. But raised cards go where they fit, though a tower may stand before it.</summary>
    public StackContainer? TouchedAt(Vector2 point) => PlacesAt(point) is not [.., var first] touched ? null
        : first == selected ? first : touched.FindLast(Fits) ?? first;

    public StackContainer? TargetAt(Vector2 point) => PlacesAt(point).FindLast(Fits);

    public IEnumerable<(StackContainer Pile, Rect Room)> Targets => places.Where(Fits).Select(static place => (place, place.Room));

    public Rect Held => selected!.Held;

    public void Tap(StackContainer place) => ContainerClick(place);

    public void Pull(Vector2 from, Vector2 to) => selected!.Pull(Camera.Main!.ScreenToWorld(from), Camera.Main.ScreenToWorld(to));

    public void Return(bool staysRaised)
    {
        if (staysRaised)
            selected!.Raise(CardUpValue);
        else
        {
            PutDownSelected();
            AudioControl.I.PlayAudio(AudioDefine.putdown);
        }
    }

    /// <summary>Raises cards, puts them here, or puts them down again when they do not fit.</summary>
    public void ContainerClick(StackContainer place)
    {
        if (isBusy)
            return;
        AudioControl.PlayClickAudio();
        if (selected == null)
            Touch(place);
        else if (Fits(place))
            Move(selected, place);
        else
            Refuse(selected, place);
    }

    /// <summary>A locked column gives way under the finger.</summary>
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
        if (quietFor > TimeForJoy && Game.NextReward > 0 && IsClear)
            Screens.Show<StackActivityStageUI>(Game.NextReward);
        if (!IsAtRest)
            return;
        if (mustCheck)
        {
            (mustCheck, mustTell) = (false, true);
            ShowCounts();
            ShowHints();
            Changed.Raise();
        }
        hadBreak |= mustTell && AdsManager.IsRunning;
        if (!mustTell || Game.NextReward > 0 || !IsClear)
            return;
        // A break may have brought the prop that saves the game: the player may use it first.
        var mayGoOn = hadBreak;
        mustTell = hadBreak = false;
        if (!mayGoOn)
            CheckFailState();
    }

    /// <summary>The player has looked at what came over the board.</summary>
    public void CheckAgain() => mustCheck = true;

    /// <summary>Opens the columns that have waited for the tower which the player is shown.</summary>
    public void ShowTower()
    {
        Board.ShowTower();
        Follow();
    }

    /// <summary>A stuck game goes on when the can helps, and is over when it has helped often enough.</summary>
    void CheckFailState()
    {
        if (!Board.IsStuck)
            return;
        if (Game.RevivesLeft > 0)
            Screens.Show<StackActivityReviveUI>();
        else
            Screens.Show<StackActivitySettleUI>();
    }

    /// <summary>A tap opens it.</summary>
    static bool IsGift(StackContainer place) => place is not StackTray && !place.IsReady && Tables.GetStackContainerConfigById(place.ContainerID) is { UnlockCondition: < 0 };

    List<StackContainer> PlacesAt(Vector2 screenPoint)
    {
        var point = Camera.Main!.ScreenToWorld(screenPoint);
        return places.FindAll(place => place.TouchArea.Contains(place.Transform.LocalPoint(point)));
    }

    /// <summary>The raised cards can be put there.</summary>
    bool Fits(StackContainer place) => selected != null && place.IsReady && Board.CanMove(selected.ContainerID, place.ContainerID);

    void Touch(StackContainer place)
    {
        if (place is StackTray { IsServed: true })
        {
            customers[StackBoard.SlotOf(place.ContainerID)].stackOrder.ShowNormalBubbleAnim();
            if (BoxControl.I.IsOpenCommitCardTip)
                Pulse(Board.TopOf(place.ContainerID));
        }
        else if (IsGift(place))
            Open(place);
        else if (place is { IsReady: true, IsReceiving: false, cards.Count: > 0 })
        {
            place.Raise(CardUpValue);
            Select(place);
            if (BoxControl.I.IsOpenUpCardTip)
                Pulse(place.cards[^1].funID);
        }
    }

    /// <summary>Shows where cards of a kind lie, beside the raised ones.</summary>
    void Pulse(int id)
    {
        foreach (var place in places)
            if (place is not StackTray)
                foreach (var card in place.cards.SkipLast(place.upNum))
                    if (card.funID == id)
                        card.PlayTip();
    }

    void Open(StackContainer place)
    {
        AudioControl.I.PlayAudio(AudioDefine.unlock);
        Game.UnlockVideoContainer(place.ContainerID);
        Follow();
    }

    /// <summary>The raised cards go down again. Who waits for a tower says how tall it has to be.</summary>
    void Refuse(StackContainer from, StackContainer place)
    {
        PutDownSelected();
        if (place is not StackTray tray)
            (place.IsReady ? place : from).PlayNoCanAnim();
        else if (tray.IsServed && Board.WantsTower(tray.ContainerID))
            customers[StackBoard.SlotOf(tray.ContainerID)].stackOrder.AskForTaller();
        else if (tray.IsServed)
            tray.PlayNoCanAnim();
        AudioControl.I.PlayAudio(place == from ? AudioDefine.putdown : AudioDefine.wrongClick);
    }

    void PutDownSelected()
    {
        if (selected == null)
            return;
        mustTell = true;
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
    /// The places where the raised cards fit glow, if the player wants to be shown them; without any a tower that is tall enough,
    /// and the tray that waits for it. A guest who comes changes them.
    /// </summary>
    void ShowHints()
    {
        foreach (var place in places)
            place.ShowHint(BoxControl.I.IsOpenUpCardTip && (selected == null ? place.IsReady && Board.IsPartOfTower(place.ContainerID)
                : Fits(place) && (place.cards.Count > 0 || place is StackTray)));
    }

    void Move(StackContainer from, StackContainer to)
    {
        var delivery = Board.Move(from.ContainerID, to.ContainerID);
        from.PutTopCardsTo(to, GetMoveTiming(from.upNum), ArcHeight);
        if (to is StackTray tray)
        {
            customers[StackBoard.SlotOf(tray.ContainerID)].stackOrder.ShowCollected(delivery?.Tower > 0, delivery == null ? tray.cards[^1].funID : 0);
            if (delivery != null)
                StartRoutine(Serve(tray));
        }
        Follow();
        Select(null);
    }

    /// <summary>Sizes and locks follow what has been decided.</summary>
    void Follow()
    {
        foreach (var place in places)
        {
            place.Fit();
            place.ShowLockState();
        }
        mustCheck = true;
    }

    /// <summary>Long runs tell how long they are, and always the two longest and one that a guest waits for.</summary>
    void ShowCounts()
    {
        var longest = Board.OpenColumns.OrderByDescending(Board.RunLength).Take(2).ToList();
        foreach (var place in places)
            if (place is not StackTray && place != selected)
                place.ShowCardCountText(Board.RunLength(place.ContainerID) >= WorthCounting || longest.Contains(place.ContainerID) || Board.IsTower(place.ContainerID));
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
        var (tray, guest) = ((StackTray)places[slot], Game.GuestAt(slot)!);
        tray.IsServed = false;
        tray.ShowOrder(guest.WantsTower);
        yield return customers[slot].MoveIn(guest, CustomerSpawnTrans.LocalPosition, new(tray.Transform.LocalPosition.X, CustomerSpawnTrans.LocalPosition.Y, 0));
        customers[slot].stackOrder.ShowCollected(guest.WantsTower, Board.TopOf(tray.ContainerID));
        tray.IsServed = true;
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
