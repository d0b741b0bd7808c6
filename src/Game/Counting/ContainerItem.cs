using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Counting;

/// <summary>How a coin goes to its place.</summary>
/// <param name="Time">Seconds on the way.</param>
/// <param name="Delay">Seconds before it leaves.</param>
/// <param name="Height">Of its arc; 0 for a coin that slides.</param>
/// <param name="Flip">The size at which it is seen from its edge, half way.</param>
/// <param name="IsNew">It grows on the way.</param>
public readonly record struct CoinMove(float Time, float Delay = 0, float Height = 0, Vector3 Flip = default, bool IsNew = false);

/// <summary>A coin on the table. It is told its place and finds its way there.</summary>
public sealed class ContainerItem : BaseItem
{
    const float SettleTime = 0.16f, SoundGap = 0.1f;

    static readonly Vector3 squash = new(1.07f, 0.9f, 1);

    Image face = null!;
    Text number = null!;
    GameObject badge = null!;
    Vector2 from, place;
    Transform? sky, home;
    CoinMove move;
    float elapsed;
    Tween tween;

    public int ItemId { get; private set; }

    public bool IsMoving { get; private set; }

    /// <summary>It was dealt, and is still on its way.</summary>
    public bool IsComing => IsFlying && move.IsNew;

    public bool IsFlying => IsMoving && move.Height > 0;

    protected override void InitializeComponent() => (face, number, badge) = (Get<Image>("bgIcon"), Get<Text>("itemIdText"), Get("itemCountText"));

    public void Init(int value, Vector2 at)
    {
        (ItemId, IsMoving, place) = (value, false, at);
        face.Sprite = BundleStore.Content.Sprite($"{AtlasConst.CoinActivityPlayUIAtlasName}/db_{value}");
        (number.Value, number.FontSize, number.Color) = (value.ToString(), ParameterConst.FontSizeOf(value), ParameterConst.ColorOf(value));
        tween.Kill();
        (rectTransform.AnchoredPosition, transform.LocalScale) = (at, Vector3.One);
        HideItemCount();
        ShowNumber(true);
    }

    /// <summary>Of a coin below others no more than the edge is seen.</summary>
    public void ShowNumber(bool show) => number.GameObject.SetActive(show);

    /// <summary>Tells how many coins are raised.</summary>
    public void ShowItemCount(int count)
    {
        badge.SetActive(true);
        badge.GetComponent<Text>()!.Value = count.ToString();
    }

    public void HideItemCount() => badge.SetActive(false);

    /// <summary>Slides to a place in the same pile. In the air it flies on there.</summary>
    public void Slide(Vector2 to, float seconds)
    {
        if (IsFlying)
            place = to;
        else if (to != place)
            Go(to, new(seconds));
    }

    /// <summary>The player has it in his hand, above all others.</summary>
    public void Lift(Transform sky)
    {
        IsMoving = false;
        transform.SetParent(sky, keepWorldPlace: false);
        ShowNumber(true);
    }

    /// <summary>Flies to another pile, above all others.</summary>
    public void Fly(Vector2 to, CoinMove how, Transform through, Transform into)
    {
        Go(to, how);
        (sky, home) = (through, into);
        if (how.IsNew)
            transform.LocalScale = Vector3.Zero;
    }

    public void Travel(float seconds)
    {
        elapsed += seconds;
        var share = Math.Clamp((elapsed - move.Delay) / move.Time, 0, 1);
        if (share == 1)
            Land();
        else if (move.Height == 0)
            rectTransform.AnchoredPosition = Vector2.Lerp(from, place, Ease.OutQuad.At(share));
        else if (share > 0)
            Soar(share);
    }

    /// <summary>Comes up out of the tray.</summary>
    public void Grow(float delay, float seconds)
    {
        transform.LocalScale = Vector3.Zero;
        tween = transform.ScaleTo(1, seconds).Delayed(delay).Eased(Ease.OutBack);
    }

    /// <summary>Beats twice, to be found.</summary>
    public void Beckon()
    {
        if (!IsMoving && !tween.IsRunning)
            tween = transform.ScaleTo(1.07f, 0.14f).Looped(4, yoyo: true);
    }

    void Go(Vector2 to, CoinMove how)
    {
        tween.Kill();
        (from, place, move, elapsed, IsMoving) = (rectTransform.AnchoredPosition, to, how, 0, true);
        transform.LocalScale = Vector3.One;
    }

    /// <summary>It gathers speed, and is seen from its edge half way.</summary>
    void Soar(float share)
    {
        if (transform.Parent != sky)
            transform.SetParent(sky, keepWorldPlace: false);
        rectTransform.AnchoredPosition = BezierUtil.GetQuadraticBezier(from, place, move.Height, share);
        transform.LocalScale = move.IsNew ? new(share) : Vector3.Lerp(move.Flip, Vector3.One, MathF.Abs(1 - 2 * share));
    }

    void Land()
    {
        (IsMoving, rectTransform.AnchoredPosition, transform.LocalScale) = (false, place, Vector3.One);
        if (move.Height == 0)
            return;
        transform.SetParent(home, keepWorldPlace: false);
        transform.SetAsLastSibling();
        AudioControl.I.PlayAudio(move.IsNew ? AudioDefine.deal : AudioDefine.move, SoundGap);
        transform.LocalScale = squash;
        tween = transform.ScaleTo(1, SettleTime).Eased(Ease.OutBack);
    }
}
