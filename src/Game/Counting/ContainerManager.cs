using System.Collections;
using System.Globalization;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Counting;

/// <summary>
/// The counting table on the screen. Turns taps into moves, which <see cref="CoinBoard"/> decides at once, and lets the coins
/// follow. A tray takes no taps until its own have arrived.
/// </summary>
public sealed class ContainerManager : IContainerManager, IPileBoard<Container>
{
    /// <summary>Nobody should have to wait for coins.</summary>
    const float Hurry = 2;

    /// <summary>The stars over better coins, in the table of effects.</summary>
    const int Burst = 3;

    /// <summary>From the middle of the deal button to where its purse opens.</summary>
    static readonly Vector2 mouth = new(-124, 50);

    /// <summary>A coin as it is seen from its edge.</summary>
    static readonly Vector3 upright = new(0, 1, 1), lying = new(1, 0, 1);

    /// <summary>The last tray first: from the upper right to the lower left.</summary>
    readonly List<Container> containers = [];

    readonly Stack<ContainerItem> idle = new();

    /// <summary>What is still to be seen, the oldest first.</summary>
    readonly List<List<CoinChange>> shows = [];

    GameObject coin = null!;
    RectTransform table = null!, sky = null!, purse = null!;
    Container? selected;
    bool isRunning, isOver;
    double clock;

    public bool IsSupplement => containers.Exists(static tray => tray.IsDealt);

    static CoinActivityControl Game => CoinActivityControl.I;

    static CoinBoard Board => Game.Board;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    public void Init(CoinActivityPlayUI screen)
    {
        OnDispose();
        (coin, purse) = (screen.Get("ContainerItem"), screen.Get<RectTransform>("SupplementBtn"));
        (table, isRunning) = (screen.Get<RectTransform>("ContainerItemParent"), true);
        foreach (var (i, place) in ParameterConst.Places().Index())
        {
            var tray = new Container((ParameterConst.Places().Count() - i).ToString(CultureInfo.InvariantCulture), this);
            tray.Instantiate(screen.Get("Container"), screen.Get<RectTransform>("ConatinerParent"));
            tray.Init(place, AddLayer(), Game.GetContainerDataById(tray.ContainerId));
            containers.Add(tray);
        }
        sky = AddLayer();
        screen.Get("board").GetOrAddComponent<PileHand<Container>>().Board = this;
        CheckEnd();

        RectTransform AddLayer()
        {
            var layer = screen.Get("ItemLayNode").Clone(table);
            layer.SetActive(true);
            return layer.RectTransform;
        }
    }

    public void OnDispose()
    {
        World.Current.Routines.StopAll(this);
        containers.Clear();
        idle.Clear();
        shows.Clear();
        (isRunning, isOver, selected) = (false, false, null);
    }

    public void LocalUpdate(float seconds)
    {
        if (!isRunning)
            return;
        seconds *= Hurry;
        clock += seconds;
        foreach (var tray in containers)
            tray.LocalUpdate(seconds);
    }

    public void SupplementItem()
    {
        if (!isOver && (shows.Count == 0 || IsSupplement))
            Deal();
    }

    public void OpenForBreak(string tray)
    {
        Game.UnlockContainerById(tray, ContainerUnlockType.Video);
        RefreshContainerUnlockState();
        CheckEnd();
    }

    public Container GetContainerById(int id) => containers[^id];

    Container? IPileBoard<Container>.Raised => selected;

    /// <summary>A pile lies before the row above.</summary>
    public Container? TouchedAt(Vector2 point)
    {
        var place = table.ScreenToLocal(point);
        return containers.FindLast(tray => tray.Room.Contains(place));
    }

    public Container? TargetAt(Vector2 point) => TouchedAt(point) is { } tray && Board.CanMove(selected!.ContainerId, tray.ContainerId) ? tray : null;

    public IEnumerable<(Container Pile, Rect Room)> Targets =>
        containers.Where(tray => Board.CanMove(selected!.ContainerId, tray.ContainerId)).Select(static tray => (tray, tray.Room));

    public Rect Held => selected!.Held;

    public void Tap(Container tray)
    {
        if (isOver || tray.Pending > 0 || IsSupplement)
            return;
        if (!tray.IsUnlock)
        {
            tray.Shake();
            return;
        }
        ContainerClick(tray);
        DailyCoinGuideControl.I.GuideOver();
    }

    public void Pull(Vector2 from, Vector2 to) => selected!.Pull(table.ScreenToLocal(to) - table.ScreenToLocal(from), sky);

    public void Return(bool staysRaised)
    {
        if (staysRaised || DailyCoinGuideControl.I.KeepsRaised)
            selected!.SelectTopItems(Board.RunLength(selected.ContainerId));
        else
            PutDown(shake: false);
    }

    public void DebugContainerLog() => CLog.Error($"{string.Join("; ", containers.Where(static tray => tray.IsUnlock).Select(static tray =>
        $"{tray.ContainerId}: {tray.Items.Select(static item => item.ItemId).ListToString()} {Game.GetContainerDataById(tray.ContainerId).ListToString()}"))}; {Board.GameState}");

    /// <summary>Seconds of the table, which are shorter than others.</summary>
    internal IEnumerator Pause(float seconds)
    {
        for (var end = clock + seconds; clock < end;)
            yield return null;
    }

    internal ContainerItem SpawnItem(int value, Vector2 place, Transform layer)
    {
        if (!idle.TryPop(out var item))
            (item = new()).Instantiate(coin, layer);
        item.gameObject.SetActive(true);
        item.transform.SetParent(layer, keepWorldPlace: false);
        item.transform.SetAsLastSibling();
        item.Init(value, place);
        return item;
    }

    internal void Recycle(ContainerItem item)
    {
        item.gameObject.SetActive(false);
        idle.Push(item);
    }

    /// <summary>Better coins have come.</summary>
    internal void Celebrate(Vector2 place)
    {
        AudioControl.I.PlayAudio(AudioDefine.ingredient);
        GameFrameEntry.GetModule<EffectModule>().Show(Burst, new(place, 0), parent: sky);
    }

    void Deal()
    {
        var dealt = Board.Deal(out var changes);
        if (dealt.Count == 0)
        {
            MainLevelPlayUICtrl.I.ShowTip(LangKeyConst.LimitedInfo, CoinBoard.Capacity);
            containers.ForEach(Beckon);
            return;
        }
        PutDown(shake: false);
        AudioControl.I.PlayAudio(AudioDefine.flutter);
        List<Container> trays = [.. dealt.Keys.Select(Find)];
        foreach (var tray in trays)
        {
            // What opens it may still be on its way.
            if (!tray.IsUnlock)
                tray.CheckUnlockCondition();
            tray.AddItems([.. dealt[tray.ContainerId].Select(value => SpawnItem(value, purse.AnchoredPosition + mouth, sky))], AnimatioinConst.SupplementDelayItemTime,
                new(AnimatioinConst.SupplementAniTime, Height: ParameterConst.BezierNormalHeight, IsNew: true), sky);
        }
        Follow(trays, changes);
    }

    /// <summary>Raises coins, puts them into this tray, or puts them down again when they do not fit.</summary>
    void ContainerClick(Container tray)
    {
        if (selected == null)
            Select(tray);
        else if (selected != tray && Board.CanMove(selected.ContainerId, tray.ContainerId))
            Move(selected, tray);
        else
        {
            AudioControl.I.PlayAudio(selected == tray ? AudioDefine.putdown : AudioDefine.wrongClick);
            if (selected != tray)
                AudioControl.I.PlayVibrative(AudioControl.I.vibrativeTime, AudioControl.I.vibrativeType);
            PutDown(shake: true);
        }
    }

    void Select(Container tray)
    {
        if (tray.Items.Count == 0)
            return;
        AudioControl.PlayClickAudio();
        selected = tray;
        tray.SelectTopItems(Board.RunLength(tray.ContainerId));
        Beckon(tray);
    }

    /// <summary>Points out the piles that match the coins on top of a tray.</summary>
    void Beckon(Container tray)
    {
        foreach (var other in containers)
            if (other is { Pending: 0, Items: [.., var top] } && Board.CanMove(tray.ContainerId, other.ContainerId))
                top.Beckon();
    }

    void PutDown(bool shake)
    {
        selected?.UnselectTopItems(shake);
        selected = null;
    }

    void Move(Container from, Container to)
    {
        AudioControl.PlayClickAudio();
        selected = null;
        var (isBrought, way) = (from.IsPulled, Vector2.Abs(to.Home - from.Home));
        var coins = from.RemoveTopItems(Board.RunLength(from.ContainerId));
        var changes = Board.Move(from.ContainerId, to.ContainerId);
        // Those that a finger has brought lie down as they are.
        if (isBrought)
            to.AddItems([.. coins.AsEnumerable().Reverse()], 0, Container.LetGo, sky);
        else
            to.AddItems(coins, AnimatioinConst.ItemMoveDelayTime, new(AnimatioinConst.ItemMoveAniTime, Height: ParameterConst.BezierNormalHeight, Flip: way.X > way.Y ? upright : lying), sky);
        Follow([to], changes);
    }

    /// <summary>Lets the scene follow what has been decided. Until it has, the trays wait.</summary>
    void Follow(List<Container> receiving, List<CoinChange> changes)
    {
        isOver = Board.GameState != CoinActivityGameState.Gaming;
        receiving.ForEach(static tray => tray.Pending++);
        changes.ForEach(change => Find(change.Tray).Pending++);
        shows.Add(changes);
        World.Current.Routines.Start(Show(receiving, changes), this);
    }

    IEnumerator Show(List<Container> receiving, List<CoinChange> changes)
    {
        var isDeal = IsSupplement;
        while (IsSupplement || receiving.Exists(static tray => tray.IsReceiving))
            yield return null;
        foreach (var tray in receiving)
        {
            tray.ShowNumbers();
            tray.Pending--;
        }
        foreach (var wave in changes.GroupBy(static change => change.Wave))
        {
            // It may reach trays in which something older is still to be seen.
            while ((isDeal || wave.Key > 0) && shows[0] != changes)
                yield return null;
            var parts = wave.GroupBy(static change => change.Tray).Select(part => World.Current.Routines.Start(Change(Find(part.Key), part), this)).ToList();
            while (parts.Exists(static part => !part.IsDone))
                yield return null;
        }
        shows.Remove(changes);
        RefreshContainerUnlockState();
        // A break may open another tray.
        while (AdsManager.IsRunning)
            yield return null;
        CheckEnd();
    }

    static IEnumerator Change(Container tray, IEnumerable<CoinChange> changes)
    {
        foreach (var change in changes)
        {
            yield return tray.Change(change);
            tray.Pending--;
        }
    }

    void RefreshContainerUnlockState()
    {
        foreach (var tray in containers)
            tray.CheckUnlockCondition();
        MsgDispatcher.SendMessage(GlobalEventType.RefreshPlayUIInfo);
    }

    /// <summary>Once everything has come to rest, the player hears how it stands.</summary>
    void CheckEnd()
    {
        var state = Board.GameState;
        isOver = state != CoinActivityGameState.Gaming;
        if (!isOver || shows.Count > 0)
            return;
        if (state == CoinActivityGameState.Revive)
            Screens.Show<CoinActivityReviveUI>();
        else
            Screens.Show<CoinActivitySettleUI>();
    }

    Container Find(string id) => containers.Find(tray => tray.ContainerId == id)!;
}
