using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Counting;

/// <summary>A tray on the screen with its pile of coins. A locked tray shows what opens it.</summary>
public sealed class Container(string id, ContainerManager table) : BaseItem
{
    const float GrowGap = 0.03f, OpenTime = 0.35f;

    /// <summary>
    /// Maximum height of a pile. If there are too many coins, they move closer together, so that the pile does not cover the row
    /// above.
    /// </summary>
    const float MaxPileHeight = 11 * ParameterConst.ItemVerticalInterval;

    /// <summary>Distance from the middle of a coin to its upper edge.</summary>
    const float CoinRadius = 62;

    /// <summary>Seconds by which the top coin lags behind a finger, and additional seconds for the lowest one.</summary>
    const float FollowTime = 0.24f, TrailTime = 0.4f;

    /// <summary>How coins move when the player lets go of them.</summary>
    public static readonly CoinMove LetGo = new(0.25f, Height: 30, Flip: Vector3.One);

    readonly List<ContainerItem> items = [];
    Tween motion;
    int raised;
    Vector2? pulledBy;

    public string ContainerId => id;

    /// <summary>The tray's position on the table.</summary>
    public Vector2 Home { get; private set; }

    public bool IsUnlock { get; private set; }

    /// <summary>Number of animations that have to end before the tray can be used again.</summary>
    public int Pending { get; set; }

    /// <summary>Whether the player is dragging the raised coins.</summary>
    public bool IsPulled => pulledBy != null;

    /// <summary>The parent of the tray's coins.</summary>
    public Transform Layer { get; private set; } = null!;

    public IReadOnlyList<ContainerItem> Items => items;

    /// <summary>The object to tap: the top coin, or the tray itself if it is empty.</summary>
    public GameObject Top => items.Count == 0 ? gameObject : items[^1].gameObject;

    protected override void InitializeComponent() => Get<UIVideoBtn>("videoBtn").AddVideoPlayCallBack(success =>
    {
        if (success)
            table.OpenForBreak(id);
    });

    /// <summary>Shows the tray with its saved coins.</summary>
    public void Init(Vector2 at, Transform layer, List<int> coins)
    {
        Home = at;
        Layer = layer;
        rectTransform.AnchoredPosition = at;
        ShowSkin();
        CheckUnlockCondition();
        foreach (var coin in coins)
            items.Add(table.SpawnItem(coin, PlaceOf(items.Count, coins.Count), layer));
        ShowNumbers();
    }

    public void LocalUpdate(float seconds)
    {
        foreach (var item in items)
            if (item.IsMoving)
                item.Travel(seconds);
    }

    /// <summary>Whether coins are flying to the tray.</summary>
    public bool IsReceiving => items.Exists(static item => item.IsFlying);

    /// <summary>Whether newly dealt coins are flying to the tray.</summary>
    public bool IsDealt => items.Exists(static item => item.IsComing);

    /// <summary>Shows the value of the top coin, because the other coins are covered, and the number of coins.</summary>
    public void ShowNumbers()
    {
        for (var i = 0; i < items.Count; i++)
            items[i].ShowNumber(i == items.Count - 1);
        ShowCount();
    }

    /// <summary>
    /// Shows the number of equal coins on a long pile, on the raised one, and on those that match it. It is golden if both piles
    /// together are enough to merge.
    /// </summary>
    public void ShowCount()
    {
        items.ForEach(static item => item.ShowItemCount(0));
        if (items.Count == 0 || IsReceiving)
            return;
        var count = items.Count - 1 - items.FindLastIndex(item => item.ItemId != items[^1].ItemId);
        var matching = table.CountMatching(this);
        if (raised > 0 || matching > 0 || count >= CardPile.MinShownCount)
            items[^1].ShowItemCount(count, isGolden: count + matching >= CoinBoard.GroupSize);
    }

    /// <summary>The area of the tray and its pile on the table.</summary>
    public Rect Area
    {
        get
        {
            var reach = rectTransform.Size / 2;
            var top = items.Count == 0 ? 0 : PlaceOf(items.Count - 1, items.Count).Y - Home.Y + CoinRadius;
            return Rect.FromMinMax(Home - reach, Home + reach with { Y = Math.Max(reach.Y, top) });
        }
    }

    /// <summary>The area of the raised coins on the table, also while the player drags them.</summary>
    public Rect Held => Rect.FromMinMax(GoalOf(items.Count - raised) - new Vector2(CoinRadius), GoalOf(items.Count - 1) + new Vector2(CoinRadius));

    /// <summary>Shows whether the tray is open, or otherwise what opens it.</summary>
    public void CheckUnlockCondition()
    {
        var board = CoinActivityControl.I.Board;
        var condition = Tables.GetContainerConfig(id)!.UnlockCondition;
        var wasLocked = Get("lockBgNode").ActiveSelf;
        IsUnlock = board.IsOpen(id);
        Get("unlockBgNode").SetActive(IsUnlock);
        Get("lockBgNode").SetActive(!IsUnlock);
        Get("videoLockNode").SetActive(!IsUnlock && condition < 0);
        var isNext = condition == board.NextCondition;
        Get("conditionLockNode").SetActive(!IsUnlock && condition > 0 && !isNext);
        var text = Get<Text>("unlockCondition");
        text.GameObject.SetActive(!IsUnlock && (condition < 0 || isNext));
        if (condition < 0)
        {
            text.SetLang("CoinActivity_PlayUI_video");
            Get<UIVideoBtn>("videoBtn").ResetVideoBtnData(VideoPlaces.CoinTray);
        }
        else
            text.SetLang("CoinActivity_PlayUI_merge", condition);
        if (wasLocked && IsUnlock)
            PopOpen();
    }

    /// <summary>Raises the coins on top.</summary>
    public void SelectTopItems(int count)
    {
        raised = count;
        Return(count);
        Arrange(AnimatioinConst.ContainerItemUpAniTime);
    }

    /// <summary>Moves the raised coins with a finger, in front of everything else. The lower ones lag behind.</summary>
    public void Pull(Vector2 way, Transform foreground)
    {
        if (!IsPulled)
            foreach (var coin in items[^raised..])
                coin.Lift(foreground);
        pulledBy = way;
        Arrange(FollowTime);
    }

    /// <summary>Lowers the raised coins again.</summary>
    /// <param name="shake">Whether to shake the tray, to show that the coins have not moved to another one.</param>
    public void UnselectTopItems(bool shake)
    {
        var count = raised;
        raised = 0;
        Return(count);
        Arrange(AnimatioinConst.ContainerItemDownAniTime);
        if (shake)
            Shake();
    }

    /// <summary>Removes the coins on top, and returns them with the uppermost first.</summary>
    public List<ContainerItem> RemoveTopItems(int count)
    {
        raised = 0;
        pulledBy = null;
        items[^1].ShowItemCount(0);
        var removed = items[^count..];
        items.RemoveRange(items.Count - count, count);
        removed.Reverse();
        ShowNumbers();
        Arrange(AnimatioinConst.ContainerItemDownAniTime);
        return removed;
    }

    /// <summary>Moves coins to the tray, one after another.</summary>
    public void AddItems(List<ContainerItem> coins, float gap, CoinMove how, Transform foreground)
    {
        items.AddRange(coins);
        Arrange(AnimatioinConst.ContainerItemUpAniTime, coming: coins.Count);
        for (var i = 0; i < coins.Count; i++)
        {
            coins[i].ShowNumber(true);
            coins[i].Fly(PlaceOf(items.Count - coins.Count + i, items.Count), how with { Delay = i * gap }, foreground, Layer);
        }
    }

    /// <summary>Plays a change: the old coins sink into each other, and the new ones appear.</summary>
    public IEnumerator Change(CoinChange change)
    {
        var step = change.Made > 0 ? Tables.GetDailyCoinMergeAniTime : AnimatioinConst.EliminateAniTime;
        for (var i = 0; i < change.Count; i++)
        {
            var lowest = items[change.At];
            items.RemoveAt(change.At);
            ShowNumbers();
            Arrange(step);
            yield return table.Pause(step);
            table.Recycle(lowest);
            AudioControl.I.PlayAudio(AudioDefine.remove, 0.1f);
        }
        if (change.Made == 0)
            yield break;
        var height = items.Count + change.Made;
        for (var i = 0; i < change.Made; i++)
        {
            var made = table.SpawnItem(change.Value, PlaceOf(change.At + i, height), Layer);
            made.Grow(i * GrowGap, AnimatioinConst.ItemMergeSpawnAniTime);
            items.Insert(change.At + i, made);
        }
        for (var i = 0; i < items.Count; i++)
            items[i].transform.SiblingIndex = i;
        ShowNumbers();
        Arrange(AnimatioinConst.ItemMergeSpawnAniTime);
        table.Celebrate(PlaceOf(change.At + change.Made, items.Count));
        yield return table.Pause(AnimatioinConst.ItemMergeSpawnAniTime + GrowGap * change.Made);
    }

    /// <summary>Shakes the tray, because it cannot be opened or used now.</summary>
    public void Shake()
    {
        motion.Kill(complete: true);
        motion = Tween.Value(0f, 4 * MathF.PI, 8 * AnimatioinConst.ContainerShockAniTime, Shift)
            .OwnedBy(gameObject).OnComplete(() => MoveSideways(0));

        void Shift(float angle) => MoveSideways(MathF.Sin(angle) * ParameterConst.ContainerShockDis);
    }

    void MoveSideways(float way)
    {
        rectTransform.AnchoredPosition = Home + new Vector2(way, 0);
        Layer.GameObject.RectTransform.AnchoredPosition = new(way, 0);
    }

    /// <summary>Shows the design of the trays that the player has chosen for the shop.</summary>
    void ShowSkin()
    {
        Get<Image>("unlockBgNode").Sprite = Tray(3);
        Get<Image>("lockBgNode").Sprite = Tray(4);

        static Sprite? Tray(int state) =>
            BundleStore.Content.Sprite($"{AtlasConst.CoinActivityPlayUIAtlasName}/di_{CustomizationControl.I.Trays.resID:00}_{state}");
    }

    void PopOpen()
    {
        AudioControl.I.PlayAudio(AudioDefine.unlock);
        motion.Kill(complete: true);
        transform.LocalScale = new(0.7f);
        motion = transform.ScaleTo(1, OpenTime).Eased(Ease.OutBack);
    }

    /// <summary>Moves the coins to their positions.</summary>
    /// <param name="coming">Number of coins at the top that are still flying to the tray.</param>
    void Arrange(float seconds, int coming = 0)
    {
        for (var i = 0; i < items.Count - coming; i++)
        {
            var isDragged = IsPulled && i >= items.Count - raised;
            items[i].Slide(GoalOf(i), isDragged ? seconds + TrailTime * (items.Count - 1 - i) / raised : seconds);
        }
    }

    /// <summary>Moves dragged coins back to the pile.</summary>
    void Return(int count)
    {
        if (!IsPulled)
            return;
        pulledBy = null;
        for (var i = items.Count - count; i < items.Count; i++)
            items[i].Fly(GoalOf(i), LetGo, items[i].transform.Parent!, Layer);
        ShowNumbers();
    }

    /// <summary>Returns the current position of a coin, including the offset of raised ones.</summary>
    Vector2 GoalOf(int index) => PlaceOf(index, items.Count)
        + (index < items.Count - raised ? default : new Vector2(0, ParameterConst.ContainerOperateItemHeight) + (pulledBy ?? default));

    /// <summary>Returns the position of a coin in a pile of a given number of coins.</summary>
    Vector2 PlaceOf(int index, int count)
    {
        var gap = Math.Min(ParameterConst.ItemVerticalInterval, MaxPileHeight / Math.Max(1, count - 1));
        return Home + new Vector2(0, ParameterConst.ContainerAndItemVerticalOffset + index * gap);
    }
}
