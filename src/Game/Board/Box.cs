using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Typography;

namespace Zoqa.Board;

/// <summary>One slot of the board on the screen: its tray, its lock and its pile of cards.</summary>
public class Box : CardPile
{
    const float CoinToPrice = 0.05f;

    const int OrdersPerRow = 1000;

    /// <summary>No pile hides what lies behind it: the customers' boxes, or the lower edges of the row above.</summary>
    static readonly float[] highestPile = [0.5f, 0.72f, 0.72f];

    bool hadTen;
    Card? counted;

    public SpriteRenderer spriteRendererBg { get; set; } = null!;

    /// <summary>Covers the tray while the slot is locked.</summary>
    public GameObject spriteRendererLock { get; set; } = null!;

    /// <summary>The lock as it looks once the coins are enough, and before.</summary>
    public SpriteRenderer affordable { get; set; } = null!;

    /// <inheritdoc cref="affordable"/>
    public GameObject far { get; set; } = null!;

    /// <summary>The price, with a coin beside it, on each of the two.</summary>
    public TextRenderer coinUnlock { get; set; } = null!;

    /// <inheritdoc cref="coinUnlock"/>
    public TextRenderer coinUnlockGray { get; set; } = null!;

    /// <summary>Says below a price without a plate how long the slot stays open.</summary>
    public TextRenderer lasts { get; set; } = null!;

    /// <summary>Stands in place of the price when something else opens the slot.</summary>
    public UILangText condition { get; set; } = null!;

    /// <summary>Glows around the pile while the raised cards fit.</summary>
    public SpriteRenderer hint { get; set; } = null!;

    /// <summary>Shakes the tray, lets it land, and lets it come up.</summary>
    public Animation noCanAnim { get; set; } = null!;

    /// <summary>Lies on the top card while a complete group rests there, beside its number. A customer's box has none.</summary>
    public GameObject? ten { get; set; }

    /// <summary>The light that runs over that card.</summary>
    public SpriteRenderer? sheen { get; set; }

    [Runtime] public int index { get; private set; }

    public BoxInfo boxInfo => Board.Level.Boxes[index];

    public override Rect TouchArea => Rect.FromMinMax(new(-0.93f, -1.18f), new(0.93f, 1.18f + Top.Y));

    /// <summary>The tray with its pile, in its own space.</summary>
    public Rect Outline
    {
        get
        {
            var rise = new Vector2(0, Top.Y);
            return Rect.Around(rise / 2, hint.Sprite!.Size / Sprite.PixelsPerUnit + rise, new(0.5f));
        }
    }

    protected static GameControl Board => GameControl.I!;

    /// <summary>The middle of the top card where it belongs, or of the empty slot.</summary>
    public Vector3 TopCardPosition => cardParent.TransformPoint(new(Top, 0));

    /// <summary>A lower row lies before the one above.</summary>
    protected override (string Layer, int Order) Ground => (BoardLayer.Name, OrdersPerRow * (1 + index / BoxControl.BoxesPerRow));

    /// <summary>Its tray, open and locked.</summary>
    protected virtual (TrayPart Open, TrayPart Locked) Trays => (TrayPart.Board, TrayPart.BoardLocked);

    protected override PileShape Shape => PileShape.Of(cards, highestPile[index / BoxControl.BoxesPerRow]);

    /// <summary>Shows the slot as it is, with everything in its place.</summary>
    public virtual void Build(int slot)
    {
        (index, hadTen) = (slot, true);
        GameObject.SetActive(Board.Shows(index));
        ShowHint(false);
        WearTray();
        ShowLockState();
        Fill(boxInfo.CardIDs, Board.SpawnCard, Board.Recycle);
    }

    /// <summary>Shows the trays that the player has chosen for his shop.</summary>
    public virtual void WearTray()
    {
        spriteRendererBg.OverrideSprite = BoxControl.I.TrayLook(Trays.Open);
        affordable.OverrideSprite = BoxControl.I.TrayLook(Trays.Locked);
    }

    /// <summary>The table shows through a closed slot: the words there have a rim of a colour that goes with it.</summary>
    public void SetInk(Color rim)
    {
        coinUnlockGray.RimColor = lasts.RimColor = rim;
        InkCondition();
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
        InkCondition();
    }

    public virtual bool AllCardIsWaitMove() => IsAtRest;

    public void ShowHint(bool show)
    {
        hint.GameObject.SetActive(show);
        (hint.Size, hint.Transform.LocalPosition) = (Outline.Size, new(Outline.Center, 0));
        ShowCount();
    }

    /// <summary>Raises the equal cards on top.</summary>
    public void TopCardUp() => RaiseTop(boxInfo.RunLength, Board.CardUpValue, Board.CardUpT);

    public void TopCardDown() => LowerTop(Board.CardDownT);

    /// <summary>Tells the player kindly that this does not fit.</summary>
    public void PlayNoCanAnim() => noCanAnim.Play();

    /// <summary>A slot that can be opened has a plate for its words.</summary>
    void InkCondition() => condition.GameObject.GetComponent<TextRenderer>()!.RimColor = (affordable.GameObject.ActiveSelf ? coinUnlock : coinUnlockGray).RimColor;

    static string ConditionOf(BoxUnlockState state) => state switch
    {
        BoxUnlockState.VideoUnlock or BoxUnlockState.VideoUnlockReceive => "boxUnlock_FreeTip",
        BoxUnlockState.PassUnlock => "BoxUnlock_Visit",
        BoxUnlockState.ComOrderUnlock => "BoxUnlock_Tip",
        BoxUnlockState.CityEvenChalUnlock or BoxUnlockState.MidAutumnGradeUnlock => "EventBoxUnlockTip",
        _ => "",
    };

    /// <summary>Coin and price stand in the middle together.</summary>
    void ShowPrice(TextRenderer price)
    {
        var group = price.Transform.Parent!;
        group.GameObject.SetActive(boxInfo.Price > 0);
        price.Value = boxInfo.unlockParam.ToBigNumExtension();
        var coin = group.GetChild(0);
        var coinWidth = coin.GameObject.GetComponent<SpriteRenderer>()!.Bounds.Width * coin.LocalScale.X;
        var width = coinWidth + CoinToPrice + price.Bounds.Width;
        coin.LocalPosition = coin.LocalPosition with { X = (coinWidth - width) / 2 };
        price.Transform.LocalPosition = price.Transform.LocalPosition with { X = (width - price.Bounds.Width) / 2 };
    }

    /// <summary>A complete group that lies at rest wears its mark; one that has just come together is heard as well.</summary>
    protected override void OnArranged()
    {
        ShowCount();
        if (ten == null)
            return;
        var (isTen, isAtRest) = (Run() >= BoardRules.GroupSize, IsAtRest);
        ten.SetActive(isTen && isAtRest && upNum == 0);
        if (ten.ActiveSelf)
        {
            var top = cards[^1];
            ten.Transform.LocalPosition = top.Place;
            (sheen!.SortingLayer, sheen.SortingOrder) = (top.icon.SortingLayer, top.icon.SortingOrder + 1);
        }
        if (!isAtRest)
            return;
        if (isTen && !hadTen)
            AudioControl.I.PlayAudio(AudioDefine.star);
        hadTen = isTen;
    }

    /// <summary>A complete group tells how many cards it has, and so does every pile on which the raised ones fit: more than ten are lost.</summary>
    void ShowCount()
    {
        var run = upNum == 0 && IsAtRest ? Run() : 0;
        var top = run > 0 && (hint.GameObject.ActiveSelf || (ten != null && run >= BoardRules.GroupSize)) ? cards[^1] : null;
        // Other cards may lie on it by now.
        if (counted != top)
            counted?.ShowNum(0);
        counted = top;
        top?.ShowNum(run, run >= BoardRules.GroupSize);
    }

    /// <summary>How many equal cards have come to lie on top; more of them may be on the way to the board.</summary>
    int Run()
    {
        var run = 0;
        while (run < cards.Count && cards[^(run + 1)].funID == cards[^1].funID)
            run++;
        return run;
    }
}
