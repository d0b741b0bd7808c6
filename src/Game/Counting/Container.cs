using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Counting;

/// <summary>A tray on the screen with its pile of coins, or with what opens it.</summary>
public sealed class Container(string id, ContainerManager table) : BaseItem
{
    const float GrowGap = 0.03f, OpenTime = 0.35f;

    /// <summary>A higher pile closes up, so that it hides nothing above it.</summary>
    const float HighestPile = 11 * ParameterConst.ItemVerticalInterval;

    /// <summary>From the middle of a coin to its upper edge.</summary>
    const float CoinRadius = 62;

    /// <summary>How closely the top coin follows a finger, and how much later the lowest one does.</summary>
    const float FollowTime = 0.24f, TrailTime = 0.4f;

    /// <summary>How coins leave the player's hand.</summary>
    public static readonly CoinMove LetGo = new(0.25f, Height: 30, Flip: Vector3.One);

    readonly List<ContainerItem> items = [];
    Tween motion;
    int raised;
    Vector2? pulledBy;

    public string ContainerId => id;

    /// <summary>Its place on the table.</summary>
    public Vector2 Home { get; private set; }

    public bool IsUnlock { get; private set; }

    /// <summary>So many things are still to be seen here before the tray can be used again.</summary>
    public int Pending { get; set; }

    /// <summary>The raised coins are in the player's hand.</summary>
    public bool IsPulled => pulledBy != null;

    /// <summary>Holds its coins.</summary>
    public Transform Layer { get; private set; } = null!;

    public IReadOnlyList<ContainerItem> Items => items;

    /// <summary>What one would touch.</summary>
    public GameObject Top => items.Count == 0 ? gameObject : items[^1].gameObject;

    static ConfigMgr Tables => ConfigMgr.Instance;

    protected override void InitializeComponent() => Get<UIVideoBtn>("videoBtn").AddVideoPlayCallBack(success =>
    {
        if (success)
            table.OpenForBreak(id);
    });

    /// <summary>Shows the tray as it is saved.</summary>
    public void Init(Vector2 at, Transform layer, List<int> coins)
    {
        (Home, Layer, rectTransform.AnchoredPosition) = (at, layer, at);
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

    /// <summary>Coins are on their way to the tray.</summary>
    public bool IsReceiving => items.Exists(static item => item.IsFlying);

    /// <summary>Coins that were dealt are.</summary>
    public bool IsDealt => items.Exists(static item => item.IsComing);

    /// <summary>Only on top a coin shows more than its edge.</summary>
    public void ShowNumbers()
    {
        for (var i = 0; i < items.Count; i++)
            items[i].ShowNumber(i == items.Count - 1);
    }

    /// <summary>What belongs to the tray and its pile on the table.</summary>
    public Rect Room
    {
        get
        {
            var (reach, top) = (rectTransform.Size / 2, items.Count == 0 ? 0 : PlaceOf(items.Count - 1, items.Count).Y - Home.Y + CoinRadius);
            return Rect.FromMinMax(Home - reach, Home + reach with { Y = Math.Max(reach.Y, top) });
        }
    }

    /// <summary>Where on the table the raised coins belong, also in the player's hand.</summary>
    public Rect Held => Rect.FromMinMax(GoalOf(items.Count - raised) - new Vector2(CoinRadius), GoalOf(items.Count - 1) + new Vector2(CoinRadius));

    /// <summary>Shows whether the tray is open, and otherwise what it waits for.</summary>
    public void CheckUnlockCondition()
    {
        var (board, condition) = (CoinActivityControl.I.Board, Tables.GetContainerConfig(id)!.UnlockCondition);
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

    /// <summary>Raises the equal coins on top.</summary>
    public void SelectTopItems(int count)
    {
        raised = count;
        items[^1].ShowItemCount(count);
        Return(count);
        Arrange(AnimatioinConst.ContainerItemUpAniTime);
    }

    /// <summary>The raised coins follow a finger above all others, the lower ones a little later.</summary>
    public void Pull(Vector2 way, Transform sky)
    {
        if (!IsPulled)
            foreach (var coin in items[^raised..])
                coin.Lift(sky);
        pulledBy = way;
        Arrange(FollowTime);
    }

    /// <param name="shake">They did not fit, or stay here after all.</param>
    public void UnselectTopItems(bool shake)
    {
        var count = raised;
        raised = 0;
        items[^1].HideItemCount();
        Return(count);
        Arrange(AnimatioinConst.ContainerItemDownAniTime);
        if (shake)
            Shake();
    }

    /// <summary>The coins on top leave, the uppermost first.</summary>
    public List<ContainerItem> RemoveTopItems(int count)
    {
        (raised, pulledBy) = (0, null);
        items[^1].HideItemCount();
        var removed = items[^count..];
        items.RemoveRange(items.Count - count, count);
        removed.Reverse();
        ShowNumbers();
        Arrange(AnimatioinConst.ContainerItemDownAniTime);
        return removed;
    }

    /// <summary>Coins come from elsewhere, one after the other.</summary>
    public void AddItems(List<ContainerItem> coins, float gap, CoinMove how, Transform sky)
    {
        items.AddRange(coins);
        Arrange(AnimatioinConst.ContainerItemUpAniTime, coming: coins.Count);
        for (var i = 0; i < coins.Count; i++)
        {
            coins[i].ShowNumber(true);
            coins[i].Fly(PlaceOf(items.Count - coins.Count + i, items.Count), how with { Delay = i * gap }, sky, Layer);
        }
    }

    /// <summary>Shows how coins sink into each other, and how better ones come of them.</summary>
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

    /// <summary>Neither opens nor takes anything now.</summary>
    public void Shake()
    {
        motion.Kill(complete: true);
        motion = Tween.Value(0f, 4 * MathF.PI, 8 * AnimatioinConst.ContainerShockAniTime, angle => Shift(MathF.Sin(angle) * ParameterConst.ContainerShockDis))
            .OwnedBy(gameObject).OnComplete(() => Shift(0));
    }

    void Shift(float way)
    {
        rectTransform.AnchoredPosition = Home + new Vector2(way, 0);
        Layer.GameObject.RectTransform.AnchoredPosition = new(way, 0);
    }

    /// <summary>The trays that the player has chosen for his shop.</summary>
    void ShowSkin()
    {
        Get<Image>("unlockBgNode").Sprite = Tray(3);
        Get<Image>("lockBgNode").Sprite = Tray(4);

        static Sprite? Tray(int state) => BundleStore.Content.Sprite($"{AtlasConst.CoinActivityPlayUIAtlasName}/di_{CustomizationControl.I.Trays.resID:00}_{state}");
    }

    void PopOpen()
    {
        AudioControl.I.PlayAudio(AudioDefine.unlock);
        motion.Kill(complete: true);
        transform.LocalScale = new(0.7f);
        motion = transform.ScaleTo(1, OpenTime).Eased(Ease.OutBack);
    }

    /// <summary>Lets the coins slide to where they belong.</summary>
    /// <param name="coming">So many at the top are still on their way.</param>
    void Arrange(float seconds, int coming = 0)
    {
        for (var i = 0; i < items.Count - coming; i++)
            items[i].Slide(GoalOf(i), i < items.Count - raised || !IsPulled ? seconds : seconds + TrailTime * (items.Count - 1 - i) / raised);
    }

    /// <summary>The uppermost coins come back out of the player's hand.</summary>
    void Return(int count)
    {
        if (!IsPulled)
            return;
        pulledBy = null;
        for (var i = items.Count - count; i < items.Count; i++)
            items[i].Fly(GoalOf(i), LetGo, items[i].transform.Parent!, Layer);
        ShowNumbers();
    }

    /// <summary>Where a coin belongs now, raised or not.</summary>
    Vector2 GoalOf(int index) => PlaceOf(index, items.Count)
        + (index < items.Count - raised ? default : new Vector2(0, ParameterConst.ContainerOperateItemHeight) + (pulledBy ?? default));

    Vector2 PlaceOf(int index, int count) => Home + new Vector2(0,
        ParameterConst.ContainerAndItemVerticalOffset + index * Math.Min(ParameterConst.ItemVerticalInterval, HighestPile / Math.Max(1, count - 1)));
}
