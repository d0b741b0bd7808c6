using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Typography;

namespace Zoqa.Rooftop;

/// <summary>A column of the rooftop game on the screen: its pile of cards, or the condition that unlocks it.</summary>
public class StackContainer : CardPile, IUILang
{
    /// <summary>Number of sorting orders that each row of columns uses, because the lower rows are in front.</summary>
    const int OrdersPerRow = 3000;

    /// <summary>Numbers of the last columns in the upper row and in the middle row.</summary>
    const int UpperRowEnd = 4, MiddleRowEnd = 7;

    const float Floor = 0.15f, Gap = 0.1f, MoveTime = AnimatioinConst.StackCardUpAniTime, Swollen = 1.1f, SwellTime = 0.15f, ReminderPause = 1.5f;

    Tween swelling;
    float sinceReminder;

    public SpriteRenderer spriteRenderer { get; set; } = null!;

    /// <summary>The highlight around the pile, shown while the raised cards fit here.</summary>
    public SpriteRenderer hint { get; set; } = null!;

    public Animation noCanAnim { get; set; } = null!;

    /// <summary>The button that opens the column for the rest of the game. Null for a tray.</summary>
    public GameObject? objVideoBtn { get; set; }

    /// <summary>The animation of <see cref="objVideoBtn"/>. It is more noticeable when a column is full.</summary>
    public Animation? freeBtn { get; set; }

    public UILangText? freeBtnLabel { get; set; }

    /// <summary>The height of the tower that opens the column.</summary>
    public TextRenderer? conditionText { get; set; }

    [Runtime] public int ContainerID { get; private set; }

    public override Rect TouchArea => Rect.FromMinMax(new(-0.93f, -1.18f), new(0.93f, 1.18f + Height));

    /// <summary>The area of the column with its cards, in local coordinates.</summary>
    public virtual Rect Outline => Rect.Around(new(0, Height / 2), new(1.76f, 2.36f + Height), new(0.5f));

    /// <summary>Whether the player can use the place.</summary>
    public virtual bool IsReady => Game.Board.IsOpen(ContainerID);

    protected static StackActivityControl Game => StackActivityControl.I;

    protected override (string Layer, int Order) Ground =>
        ("Default", ContainerID <= UpperRowEnd ? 0 : ContainerID <= MiddleRowEnd ? OrdersPerRow : 2 * OrdersPerRow);

    protected override PileShape Shape => new(Gap * StackScale.Gap(Game.Board.Highest), 1, Gap * StackScale.Gap(Game.Board.Highest));

    float Height => cards.Count == 0 ? 0 : cardParent.LocalPosition.Y + Top.Y * cardParent.LocalScale.Y;

    public virtual void Build(int id, Func<int, Card> spawn, Action<Card> recycle)
    {
        ContainerID = id;
        ShowHint(false);
        ShowLockState();
        Fit(seconds: 0);
        Fill(Game.Board.CardsOf(id), spawn, recycle);
    }

    /// <summary>Adapts the size and spacing of the cards to the highest column, so that it fits on the screen.</summary>
    public virtual void Fit(float seconds = MoveTime)
    {
        var scale = StackScale.Card(Game.Board.Highest);
        cardParent.LocalScale = new(scale, scale, 1);
        cardParent.LocalPosition = new(0, Floor * scale, 0);
        Arrange(new(seconds));
    }

    public virtual void ShowLockState()
    {
        var isOpen = IsReady;
        var condition = Tables.GetStackContainerConfigById(ContainerID)!.UnlockCondition;
        spriteRenderer.OverrideSprite = CustomizationControl.I.GetSprite(isOpen ? TrayPart.Board : TrayPart.BoardLocked)
            ?? BundleStore.Content.Sprite(isOpen ? "box/play" : "box/locked");
        objVideoBtn!.SetActive(!isOpen && condition < 0);
        if (objVideoBtn.ActiveSelf)
            AnimateButton(Game.Board.IsCrowded ? "call" : "beckon");
        conditionText!.Transform.Parent!.GameObject.SetActive(!isOpen && condition > 0);
        conditionText.Value = Lang.Text(LangKeyConst.StackCondition) + condition;
    }

    public void ShowHint(bool show)
    {
        hint.GameObject.SetActive(show);
        hint.SortingOrder = Ground.Order + OrdersPerRow - 1;
        hint.Size = Outline.Size;
        hint.Transform.LocalPosition = new(Outline.Center, 0);
    }

    /// <summary>Shows or hides the number of equal cards on top.</summary>
    public void ShowCardCountText(bool show)
    {
        for (var i = 0; i < cards.Count - 1; i++)
            cards[i].ShowNum(0);
        if (cards is [.., var top])
            top.ShowNum(show ? Game.Board.RunLength(ContainerID) : 0, Game.Board.IsTower(ContainerID));
    }

    public void Raise(float height)
    {
        RaiseTop(Game.Board.RunLength(ContainerID), height, MoveTime);
        ShowCardCountText(true);
    }

    public void Lower() => LowerTop(MoveTime);

    public void PlayNoCanAnim() => noCanAnim.Play();

    /// <summary>Enlarges the column while the player presses it.</summary>
    public void Swell(bool isPressed)
    {
        swelling.Kill();
        swelling = Transform.ScaleTo(isPressed ? Swollen : 1, SwellTime);
    }

    // In Chinese, the cards show the names of their ingredients.
    void IUILang.Refresh() => Arrange(default);

    // From time to time, a tower pulses to remind the player of the guest who is waiting for it.
    protected override void Update()
    {
        if ((sinceReminder += Time.DeltaTime) < Settings.remindComitCard)
            return;
        sinceReminder = -ReminderPause;
        if (cards is [.., var top] && IsAtRest && Game.Board.IsTower(ContainerID))
            top.PlayTip();
    }

    void AnimateButton(string clip)
    {
        if (freeBtn!.Playing != clip)
            freeBtn.Play(clip);
    }
}
