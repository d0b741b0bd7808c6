using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Counting;

/// <summary>How a coin moves to its position.</summary>
/// <param name="Time">Duration of the move in seconds.</param>
/// <param name="Delay">Seconds before the move starts.</param>
/// <param name="Height">Height of the arc; 0 for a coin that slides.</param>
/// <param name="Flip">Scale of the coin halfway, where only its edge is visible.</param>
/// <param name="IsNew">Whether the coin grows on the way, because it was just dealt.</param>
public readonly record struct CoinMove(float Time, float Delay = 0, float Height = 0, Vector3 Flip = default, bool IsNew = false);

/// <summary>A coin on the table. Its tray assigns it a position, and the coin moves there.</summary>
public sealed class ContainerItem : BaseItem
{
    const float SettleTime = 0.16f, SoundGap = 0.1f;

    static readonly Vector3 squash = new(1.07f, 0.9f, 1);

    Image face = null!;
    Text number = null!;
    GameObject badge = null!;
    Vector2 from, place;
    Transform? foreground, home;
    CoinMove move;
    float elapsed;
    Tween tween;

    public int ItemId { get; private set; }

    public bool IsMoving { get; private set; }

    /// <summary>Whether the coin was dealt and is still flying.</summary>
    public bool IsComing => IsFlying && move.IsNew;

    public bool IsFlying => IsMoving && move.Height > 0;

    protected override void InitializeComponent()
    {
        face = Get<Image>("bgIcon");
        number = Get<Text>("itemIdText");
        badge = Get("itemCountText");
    }

    public void Init(int value, Vector2 at)
    {
        ItemId = value;
        IsMoving = false;
        place = at;
        face.Sprite = BundleStore.Content.Sprite($"{AtlasConst.CoinActivityPlayUIAtlasName}/db_{value}");
        number.Value = value.ToString();
        number.FontSize = ParameterConst.FontSizeOf(value);
        number.Color = ParameterConst.ColorOf(value);
        tween.Kill();
        rectTransform.AnchoredPosition = at;
        transform.LocalScale = Vector3.One;
        ShowItemCount(0);
        ShowNumber(true);
    }

    /// <summary>Shows or hides the number on the coin. Covered coins show only their edge.</summary>
    public void ShowNumber(bool show) => number.GameObject.SetActive(show);

    /// <summary>Shows the number of equal coins in the pile; 0 hides it.</summary>
    /// <param name="isGolden">Whether there are enough coins to merge.</param>
    public void ShowItemCount(int count, bool isGolden = false)
    {
        badge.SetActive(count > 0);
        if (count == 0)
            return;
        var text = badge.GetComponent<Text>()!;
        text.Value = count.ToString();
        (badge.GetComponent<Image>()!.Sprite, text.RimColor) = Card.BadgeLook(isGolden);
    }

    /// <summary>Slides to another position in the same pile. A flying coin changes course instead.</summary>
    public void Slide(Vector2 to, float seconds)
    {
        if (IsFlying)
            place = to;
        else if (to != place)
            StartMove(to, new(seconds));
    }

    /// <summary>Moves the coin in front of everything else, because the player is dragging it.</summary>
    public void Lift(Transform front)
    {
        IsMoving = false;
        transform.SetParent(front, keepWorldPlace: false);
        ShowNumber(true);
    }

    /// <summary>Flies to another pile.</summary>
    /// <param name="front">The parent during the flight, in front of everything else.</param>
    /// <param name="layer">The parent after the flight.</param>
    public void Fly(Vector2 to, CoinMove how, Transform front, Transform layer)
    {
        StartMove(to, how);
        foreground = front;
        home = layer;
        if (how.IsNew)
            transform.LocalScale = Vector3.Zero;
    }

    /// <summary>Moves the coin further. Called in every frame while it is moving.</summary>
    public void Travel(float seconds)
    {
        elapsed += seconds;
        var progress = Math.Clamp((elapsed - move.Delay) / move.Time, 0, 1);
        if (progress == 1)
            Land();
        else if (move.Height == 0)
            rectTransform.AnchoredPosition = Vector2.Lerp(from, place, Ease.OutQuad.At(progress));
        else if (progress > 0)
            MoveInArc(progress);
    }

    /// <summary>Enlarges a new coin to its full size.</summary>
    public void Grow(float delay, float seconds)
    {
        transform.LocalScale = Vector3.Zero;
        tween = transform.ScaleTo(1, seconds).Delayed(delay).Eased(Ease.OutBack);
    }

    /// <summary>Pulses twice to catch the player's eye.</summary>
    public void Pulse()
    {
        if (!IsMoving && !tween.IsRunning)
            tween = transform.ScaleTo(1.07f, 0.14f).Looped(4, yoyo: true);
    }

    void StartMove(Vector2 to, CoinMove how)
    {
        tween.Kill();
        from = rectTransform.AnchoredPosition;
        place = to;
        move = how;
        elapsed = 0;
        IsMoving = true;
        transform.LocalScale = Vector3.One;
    }

    /// <summary>Moves a flying coin along its arc. It flips over halfway, or grows if it is new.</summary>
    void MoveInArc(float progress)
    {
        if (transform.Parent != foreground)
            transform.SetParent(foreground, keepWorldPlace: false);
        rectTransform.AnchoredPosition = BezierUtil.GetQuadraticBezier(from, place, move.Height, progress);
        transform.LocalScale = move.IsNew ? new(progress) : Vector3.Lerp(move.Flip, Vector3.One, MathF.Abs(1 - 2 * progress));
    }

    void Land()
    {
        IsMoving = false;
        rectTransform.AnchoredPosition = place;
        transform.LocalScale = Vector3.One;
        if (move.Height == 0)
            return;
        transform.SetParent(home, keepWorldPlace: false);
        transform.SetAsLastSibling();
        AudioControl.I.PlayAudio(move.IsNew ? AudioDefine.deal : AudioDefine.move, SoundGap);
        transform.LocalScale = squash;
        tween = transform.ScaleTo(1, SettleTime).Eased(Ease.OutBack);
    }
}
