using System.Collections;
using System.Globalization;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Counting;

/// <summary>
/// The counting table on the screen. Turns taps into moves, which <see cref="CoinBoard"/> carries out immediately, and animates
/// the coins. A tray accepts no taps until its coins have arrived.
/// </summary>
public sealed class ContainerManager : IContainerManager, IPileBoard<Container>
{
    const float ClockSpeedup = 2;

    /// <summary>Number of the effect for better coins, in the table of effects.</summary>
    const int MergeEffect = 3;

    /// <summary>Offset from the middle of the deal button to the opening of its purse.</summary>
    static readonly Vector2 purseOpening = new(-124, 50);

    /// <summary>Scales that make a coin look as if it is seen edge-on, as a vertical and as a horizontal line.</summary>
    static readonly Vector3 upright = new(0, 1, 1), lying = new(1, 0, 1);

    /// <summary>The trays, beginning with the last one: from the upper right to the lower left.</summary>
    readonly List<Container> containers = [];

    readonly Stack<ContainerItem> idle = new();

    /// <summary>The changes whose animations have not ended, oldest first.</summary>
    readonly List<List<CoinChange>> runningChanges = [];

    GameObject coin = null!;
    RectTransform table = null!, foreground = null!, purse = null!;
    Container? selected;
    bool isRunning, isOver;
    double clock;

    public bool IsSupplement => containers.Exists(static tray => tray.IsDealt);

    static CoinActivityControl Game => CoinActivityControl.I;

    static CoinBoard Board => Game.Board;

    public void Init(CoinActivityPlayUI screen)
    {
        OnDispose();
        coin = screen.Get("ContainerItem");
        purse = screen.Get<RectTransform>("SupplementBtn");
        table = screen.Get<RectTransform>("ContainerItemParent");
        isRunning = true;
        foreach (var (i, place) in ParameterConst.Places().Index())
        {
            var tray = new Container((ParameterConst.Places().Count() - i).ToString(CultureInfo.InvariantCulture), this);
            tray.Instantiate(screen.Get("Container"), screen.Get<RectTransform>("ConatinerParent"));
            tray.Init(place, AddLayer(), Game.GetContainerDataById(tray.ContainerId));
            containers.Add(tray);
        }
        foreground = AddLayer();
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
        runningChanges.Clear();
        isRunning = false;
        isOver = false;
        selected = null;
    }

    public void LocalUpdate(float seconds)
    {
        if (!isRunning)
            return;
        seconds *= ClockSpeedup;
        clock += seconds;
        foreach (var tray in containers)
            tray.LocalUpdate(seconds);
    }

    public void SupplementItem()
    {
        if (!isOver && (runningChanges.Count == 0 || IsSupplement))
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

    // A pile covers the row above it, and the lower row comes later in the list.
    public Container? TouchedAt(Vector2 point)
    {
        var place = table.ScreenToLocal(point);
        return containers.FindLast(tray => tray.Area.Contains(place));
    }

    public Container? TargetAt(Vector2 point) => TouchedAt(point) is { } tray && Board.CanMove(selected!.ContainerId, tray.ContainerId) ? tray : null;

    public IEnumerable<(Container Pile, Rect Area)> Targets =>
        containers.Where(tray => Board.CanMove(selected!.ContainerId, tray.ContainerId)).Select(static tray => (tray, tray.Area));

    public Rect RaisedArea => selected!.Held;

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

    public void Drag(Vector2 from, Vector2 to) => selected!.Pull(table.ScreenToLocal(to) - table.ScreenToLocal(from), foreground);

    public void ReturnRaised(bool staysRaised)
    {
        if (staysRaised || DailyCoinGuideControl.I.KeepsRaised)
            selected!.SelectTopItems(Board.RunLength(selected.ContainerId));
        else
            PutDown(shake: false);
    }

    public void DebugContainerLog()
    {
        var trays = containers.Where(static tray => tray.IsUnlock).Select(static tray =>
        {
            var shown = tray.Items.Select(static item => item.ItemId);
            var saved = Game.GetContainerDataById(tray.ContainerId);
            return $"{tray.ContainerId}: {shown.ListToString()} {saved.ListToString()}";
        });
        CLog.Error($"{string.Join("; ", trays)}; {Board.GameState}");
    }

    /// <summary>Waits for some seconds of the table's clock, which runs faster than the usual one.</summary>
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

    /// <summary>Returns the number of raised coins, if they match the pile on a tray; otherwise 0.</summary>
    internal int CountMatching(Container tray) =>
        selected != null && tray.Items.Count > 0 && Board.CanMove(selected.ContainerId, tray.ContainerId)
            ? Board.RunLength(selected.ContainerId) : 0;

    /// <summary>Plays the sound and the effect for better coins.</summary>
    internal void Celebrate(Vector2 place)
    {
        AudioControl.I.PlayAudio(AudioDefine.ingredient);
        GameFrameEntry.GetModule<EffectModule>().Show(MergeEffect, new(place, 0), parent: foreground);
    }

    void Deal()
    {
        var dealt = Board.Deal(out var changes);
        if (dealt.Count == 0)
        {
            MainLevelPlayUICtrl.I.ShowTip(LangKeyConst.LimitedInfo, CoinBoard.Capacity);
            containers.ForEach(PulseMatches);
            return;
        }
        PutDown(shake: false);
        AudioControl.I.PlayAudio(AudioDefine.flutter);
        List<Container> trays = [.. dealt.Keys.Select(Find)];
        var start = purse.AnchoredPosition + purseOpening;
        var flight = new CoinMove(AnimatioinConst.SupplementAniTime, Height: ParameterConst.BezierNormalHeight, IsNew: true);
        foreach (var tray in trays)
        {
            // The coin that opens the tray may still be flying.
            if (!tray.IsUnlock)
                tray.CheckUnlockCondition();
            List<ContainerItem> coins = [.. dealt[tray.ContainerId].Select(value => SpawnItem(value, start, foreground))];
            tray.AddItems(coins, AnimatioinConst.SupplementDelayItemTime, flight, foreground);
        }
        StartAnimation(trays, changes);
    }

    /// <summary>Raises the coins of a tray, puts raised ones there, or lowers them again if they do not fit.</summary>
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
        ShowCounts();
        PulseMatches(tray);
    }

    /// <summary>Makes the top coins pulse on all piles that match the top of a tray.</summary>
    void PulseMatches(Container tray)
    {
        foreach (var other in containers)
            if (other is { Pending: 0, Items: [.., var top] } && Board.CanMove(tray.ContainerId, other.ContainerId))
                top.Pulse();
    }

    void PutDown(bool shake)
    {
        selected?.UnselectTopItems(shake);
        selected = null;
        ShowCounts();
    }

    void ShowCounts() => containers.ForEach(static tray => tray.ShowCount());

    void Move(Container from, Container to)
    {
        AudioControl.PlayClickAudio();
        selected = null;
        var isDragged = from.IsPulled;
        var way = Vector2.Abs(to.Home - from.Home);
        var coins = from.RemoveTopItems(Board.RunLength(from.ContainerId));
        var changes = Board.Move(from.ContainerId, to.ContainerId);
        // Dragged coins land together and in the same order.
        if (isDragged)
            to.AddItems([.. coins.AsEnumerable().Reverse()], 0, Container.LetGo, foreground);
        else
        {
            var flip = way.X > way.Y ? upright : lying;
            var flight = new CoinMove(AnimatioinConst.ItemMoveAniTime, Height: ParameterConst.BezierNormalHeight, Flip: flip);
            to.AddItems(coins, AnimatioinConst.ItemMoveDelayTime, flight, foreground);
        }
        StartAnimation([to], changes);
    }

    /// <summary>
    /// Plays the animations for moves that <see cref="CoinBoard"/> has carried out. The trays are locked until these have ended.
    /// </summary>
    void StartAnimation(List<Container> receiving, List<CoinChange> changes)
    {
        isOver = Board.GameState != CoinActivityGameState.Gaming;
        receiving.ForEach(static tray => tray.Pending++);
        changes.ForEach(change => Find(change.Tray).Pending++);
        runningChanges.Add(changes);
        ShowCounts();
        World.Current.Routines.Start(Animate(receiving, changes), this);
    }

    IEnumerator Animate(List<Container> receiving, List<CoinChange> changes)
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
            // Older changes may still be visible in the same trays.
            while ((isDeal || wave.Key > 0) && runningChanges[0] != changes)
                yield return null;
            if (wave.First() is { Made: 0, Value: var outdated })
                MainLevelPlayUICtrl.I.ShowTip("CoinActivity_PlayUI_outdated", outdated);
            var animations = wave.GroupBy(static change => change.Tray)
                .Select(changesOfTray => World.Current.Routines.Start(PlayChanges(Find(changesOfTray.Key), changesOfTray), this)).ToList();
            while (animations.Exists(static animation => !animation.IsDone))
                yield return null;
        }
        runningChanges.Remove(changes);
        RefreshContainerUnlockState();
        // A short break may open another tray.
        while (AdsManager.IsRunning)
            yield return null;
        CheckEnd();
    }

    static IEnumerator PlayChanges(Container tray, IEnumerable<CoinChange> changes)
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

    /// <summary>If no move is left, opens the screen that follows, as soon as all animations have ended.</summary>
    void CheckEnd()
    {
        var state = Board.GameState;
        isOver = state != CoinActivityGameState.Gaming;
        if (!isOver || runningChanges.Count > 0)
            return;
        if (state == CoinActivityGameState.Revive)
            Screens.Show<CoinActivityReviveUI>();
        else
            Screens.Show<CoinActivitySettleUI>();
    }

    Container Find(string id) => containers.Find(tray => tray.ContainerId == id)!;
}
