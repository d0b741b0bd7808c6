using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Typography;

namespace Zoqa.Board;

/// <summary>A slot of the board on the screen: its tray, its lock and its pile of cards.</summary>
public class Box : CardPile
{
    const float GapAfterCoin = 0.05f;

    const int SortingOrdersPerRow = 1000;

    /// <summary>Height limit for the piles of each row, so that they cover neither the guests' seats nor the row above.</summary>
    static readonly float[] maxPileHeights = [0.5f, 0.72f, 0.72f];

    bool hadGroup;
    Card? numberedCard;

    public SpriteRenderer spriteRendererBg { get; set; } = null!;

    /// <summary>Covers the tray while the slot is locked.</summary>
    public GameObject spriteRendererLock { get; set; } = null!;

    /// <summary>The lock while the player can afford the slot.</summary>
    public SpriteRenderer affordable { get; set; } = null!;

    /// <summary>The lock while the player cannot afford the slot.</summary>
    public GameObject far { get; set; } = null!;

    /// <summary>The price on <see cref="affordable"/>, beside a coin.</summary>
    public TextRenderer coinUnlock { get; set; } = null!;

    /// <summary>The price on <see cref="far"/>, beside a coin.</summary>
    public TextRenderer coinUnlockGray { get; set; } = null!;

    /// <summary>Says what opens the slot if it has no price.</summary>
    public UILangText condition { get; set; } = null!;

    /// <summary>A glow around the pile, shown while the raised cards fit here.</summary>
    public SpriteRenderer hint { get; set; } = null!;

    /// <summary>The animations of the tray: it shakes (the default clip), bounces and appears.</summary>
    public Animation noCanAnim { get; set; } = null!;

    /// <summary>The mark on the top card of a complete group. Null for a guest's seat.</summary>
    public GameObject? ten { get; set; }

    /// <summary>The light that runs over the card marked by <see cref="ten"/>.</summary>
    public SpriteRenderer? sheen { get; set; }

    [Runtime] public int index { get; private set; }

    public BoxInfo boxInfo => Board.Level.Boxes[index];

    public override Rect TouchArea => Rect.FromMinMax(new(-0.93f, -1.18f), new(0.93f, 1.18f + Top.Y));

    /// <summary>The area of the tray and its pile, in local coordinates.</summary>
    public Rect Outline
    {
        get
        {
            var rise = new Vector2(0, Top.Y);
            return Rect.Around(rise / 2, hint.Sprite!.Size / Sprite.PixelsPerUnit + rise, new(0.5f));
        }
    }

    protected static GameControl Board => GameControl.I!;

    /// <summary>
    /// World position of the top card, or of the tray if it is empty. Ignores the movement of cards that the player is dragging.
    /// </summary>
    public Vector3 TopCardPosition => cardParent.TransformPoint(new(Top, 0));

    // Lower rows are drawn in front of upper ones.
    protected override (string Layer, int Order) Ground => (BoardLayer.Name, SortingOrdersPerRow * (1 + index / BoxControl.BoxesPerRow));

    /// <summary>The pictures of the open and of the locked tray.</summary>
    protected virtual (TrayPart Open, TrayPart Locked) Trays => (TrayPart.Board, TrayPart.BoardLocked);

    protected override PileShape Shape => PileShape.Of(cards, maxPileHeights[index / BoxControl.BoxesPerRow]);

    /// <summary>Shows a slot of the current level, without animation.</summary>
    public virtual void Build(int slot)
    {
        index = slot;
        hadGroup = true;
        GameObject.SetActive(Board.Shows(index));
        ShowHint(false);
        ShowChosenTray();
        ShowLockState();
        Fill(boxInfo.CardIDs, Board.SpawnCard, Board.Recycle);
    }

    public virtual void ShowChosenTray()
    {
        spriteRendererBg.OverrideSprite = BoxControl.I.TrayLook(Trays.Open);
        affordable.OverrideSprite = BoxControl.I.TrayLook(Trays.Locked);
    }

    /// <summary>
    /// Sets the outline colour of the texts on a locked slot. The counter is visible behind them, so the outline has to match its
    /// colour.
    /// </summary>
    public void SetInk(Color rim)
    {
        coinUnlockGray.RimColor = rim;
        UpdateConditionOutline();
    }

    public virtual void ShowLockState()
    {
        var isOpen = boxInfo.IsUnlock;
        spriteRendererBg.GameObject.SetActive(isOpen);
        spriteRendererLock.SetActive(!isOpen);
        var canPay = boxInfo.IsForSale && boxInfo.Price <= CharacterInfoControl.I.ChaAnimationCoin;
        affordable.GameObject.SetActive(canPay);
        far.SetActive(!canPay);
        ShowPrice(canPay ? coinUnlock : coinUnlockGray);
        var words = boxInfo.Price > 0 ? "" : ConditionOf(boxInfo.boxUnlockState);
        condition.GameObject.SetActive(words != "");
        condition.Show(words, [boxInfo.unlockParam]);
        UpdateConditionOutline();
    }

    /// <summary>Whether no card of this slot is moving.</summary>
    public virtual bool AllCardIsWaitMove() => IsAtRest;

    public void ShowHint(bool show)
    {
        hint.GameObject.SetActive(show);
        hint.Size = Outline.Size;
        hint.Transform.LocalPosition = new(Outline.Center, 0);
        ShowCount();
    }

    /// <summary>Raises the equal cards on top.</summary>
    public void TopCardUp() => RaiseTop(boxInfo.RunLength, Board.CardUpValue, Board.CardUpT);

    public void TopCardDown() => LowerTop(Board.CardDownT);

    /// <summary>Shakes the tray, because the raised cards do not fit.</summary>
    public void PlayNoCanAnim() => noCanAnim.Play();

    /// <summary>Gives the condition the outline colour of the price, which depends on the visible lock.</summary>
    void UpdateConditionOutline()
    {
        var price = affordable.GameObject.ActiveSelf ? coinUnlock : coinUnlockGray;
        condition.GameObject.GetComponent<TextRenderer>()!.RimColor = price.RimColor;
    }

    static string ConditionOf(BoxUnlockState state) => state switch
    {
        BoxUnlockState.VideoUnlock or BoxUnlockState.VideoUnlockReceive => "boxUnlock_FreeTip",
        BoxUnlockState.PassUnlock => "BoxUnlock_Visit",
        BoxUnlockState.ComOrderUnlock => "BoxUnlock_Tip",
        BoxUnlockState.CityEvenChalUnlock or BoxUnlockState.MidAutumnGradeUnlock => "EventBoxUnlockTip",
        _ => "",
    };

    /// <summary>Shows the price, and centres it together with its coin.</summary>
    void ShowPrice(TextRenderer price)
    {
        var group = price.Transform.Parent!;
        group.GameObject.SetActive(boxInfo.Price > 0);
        price.Value = boxInfo.unlockParam.ToBigNumExtension();
        var coin = group.GetChild(0);
        var coinWidth = coin.GameObject.GetComponent<SpriteRenderer>()!.Bounds.Width * coin.LocalScale.X;
        var width = coinWidth + GapAfterCoin + price.Bounds.Width;
        coin.LocalPosition = coin.LocalPosition with { X = (coinWidth - width) / 2 };
        price.Transform.LocalPosition = price.Transform.LocalPosition with { X = (width - price.Bounds.Width) / 2 };
    }

    /// <summary>Marks a complete group once its cards have landed, and plays a sound if it is new.</summary>
    protected override void OnArranged()
    {
        ShowCount();
        if (ten == null)
            return;
        var hasGroup = EqualCardsOnTop() >= BoardRules.GroupSize;
        var isAtRest = IsAtRest;
        ten.SetActive(hasGroup && isAtRest && upNum == 0);
        if (ten.ActiveSelf)
        {
            var top = cards[^1];
            ten.Transform.LocalPosition = top.Place;
            sheen!.SortingLayer = top.icon.SortingLayer;
            sheen.SortingOrder = top.icon.SortingOrder + 1;
        }
        if (!isAtRest)
            return;
        if (hasGroup && !hadGroup)
            AudioControl.I.PlayAudio(AudioDefine.star);
        hadGroup = hasGroup;
    }

    /// <summary>
    /// Shows the number of equal cards on long piles, and on every pile that the raised cards fit. The player should know it
    /// because a guest needs ten cards, and any others are lost.
    /// </summary>
    void ShowCount()
    {
        var run = upNum == 0 && IsAtRest ? EqualCardsOnTop() : 0;
        var isShown = run > 0 && (hint.GameObject.ActiveSelf || (ten != null && run >= MinShownCount));
        var top = isShown ? cards[^1] : null;
        // Other cards may cover the old one by now.
        if (numberedCard != top)
            numberedCard?.ShowNum(0);
        numberedCard = top;
        top?.ShowNum(run, isGolden: run >= BoardRules.GroupSize);
    }

    /// <summary>
    /// Counts the equal cards on top of the pile on the screen. <see cref="BoxInfo.RunLength"/> also includes cards that have not
    /// left the deal button yet.
    /// </summary>
    int EqualCardsOnTop()
    {
        var run = 0;
        while (run < cards.Count && cards[^(run + 1)].funID == cards[^1].funID)
            run++;
        return run;
    }
}
