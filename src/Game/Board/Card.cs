using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Typography;

namespace Zoqa.Board;

/// <summary>
/// A card on the screen. Its box tells it where it belongs; it finds its way there, and when that changes meanwhile it
/// goes on to the new place.
/// </summary>
public sealed class Card : Component
{
    const float Growth = 0.12f;
    const float SettleTime = 0.18f;
    const float HalfHeight = 1.09f;

    /// <summary>Many cards that land together are heard as a few.</summary>
    const float SoundGap = 0.15f;

    static readonly Color red = Color.Parse("#9A0F34"), gold = Color.Parse("#A34E08");
    static readonly Vector3 squash = new(1.08f, 0.92f, 1);
    static readonly Vector3 nowhere = new(float.NaN);

    CardFace face = null!;
    CardMoveData move;
    Vector3 from;
    float fromScale, elapsed, settled = SettleTime;
    Tween tip;

    public SpriteRenderer iconBg { get; set; } = null!;

    public SpriteRenderer icon { get; set; } = null!;

    /// <summary>Stands on the top card of a raised run, around the number of its cards.</summary>
    public SpriteRenderer badge { get; set; } = null!;

    public TextRenderer texNum { get; set; } = null!;

    /// <summary>Names the ingredient for who reads Chinese. Cards of the shop do without.</summary>
    public TextRenderer? texName { get; set; }

    /// <summary>The ingredient.</summary>
    [Runtime] public int funID { get; private set; }

    /// <summary>Where the card belongs, in the space of its box.</summary>
    [Runtime] public Vector3 Place { get; private set; }

    [Runtime] public bool isMoving { get; private set; }

    /// <summary>On its way from another place of the board.</summary>
    [Runtime] public bool IsComing { get; set; }

    /// <summary>Called whenever the card comes to its place.</summary>
    [Runtime] public Action<Card>? Landed { get; set; }

    public void SetData(int id)
    {
        funID = id;
        face = CardFace.Of(id);
        icon.Sprite = face.Icon;
        (isMoving, IsComing, settled, Landed, Place) = (false, false, SettleTime, null, nowhere);
        (Transform.LocalScale, Transform.LocalRotation) = (Vector3.One, Quaternion.Identity);
        badge.GameObject.SetActive(false);
        texName?.Color = face.Ink;
        SetInfoShow(true);
    }

    /// <summary>A card below others shows no more than its edge.</summary>
    public void SetInfoShow(bool show)
    {
        icon.GameObject.SetActive(show);
        iconBg.Sprite = show ? face.Ground : face.Edge;
        ShowName(show);
    }

    public void ShowName(bool show)
    {
        if (texName == null)
            return;
        texName.GameObject.SetActive(show && LangModule.IsChinese);
        if (texName.GameObject.ActiveSelf)
            texName.Value = Lang.Text(face.Name);
    }

    /// <summary>Tells how many equal cards it is the topmost of; 0 for nothing.</summary>
    /// <param name="isGolden">They are as many as somebody waits for.</param>
    public void ShowNum(int count, bool isGolden = false)
    {
        badge.GameObject.SetActive(count > 0);
        if (count == 0)
            return;
        badge.Sprite = BundleStore.Content.Sprite(isGolden ? "ui/count-gold" : "ui/count");
        (texNum.Value, texNum.RimColor) = (count.ToString(), isGolden ? gold : red);
    }

    public void SetLayer(string layer, int order)
    {
        (iconBg.SortingLayer, iconBg.SortingOrder) = (layer, order);
        (icon.SortingLayer, icon.SortingOrder) = (layer, order + 1);
        texName?.SortingLayer = layer;
        texName?.SortingOrder = order + 2;
        (badge.SortingLayer, badge.SortingOrder) = layer == BoardLayer.Hand ? (layer, order + 3) : (BoardLayer.Name, BoardLayer.Badge);
        (texNum.SortingLayer, texNum.SortingOrder) = (badge.SortingLayer, badge.SortingOrder + 1);
    }

    /// <summary>The card belongs elsewhere now. In flight it bends its way there; else it leaves as told.</summary>
    public void ChangePlace(Vector3 place, CardMoveData how)
    {
        if (Place == place)
            return;
        if (isMoving && move.height > 0)
            (from, Place) = (place + (Transform.LocalPosition - Arc - place) / (1 - Way), place);
        else
            Go(place, how);
    }

    public void Go(Vector3 place, CardMoveData how)
    {
        tip.Kill();
        (Place, move, elapsed, isMoving, settled) = (place, how, -how.moveBeforeWait, true, SettleTime);
        (from, fromScale) = (Transform.LocalPosition, Transform.LocalScale.X);
        if (how.moveT + how.moveBeforeWait <= 0)
            Land();
    }

    /// <summary>Stays where it is, on its way or not, and belongs to nobody.</summary>
    public void Stop() => (isMoving, IsComing, Landed, settled) = (false, false, null, SettleTime);

    /// <summary>Beats a few times, to be found. A card on its way is seen anyway.</summary>
    public void PlayTip()
    {
        if (isMoving)
            return;
        tip.Kill();
        Settle(SettleTime);
        tip = Transform.ScaleTo(1.1f, 0.25f).Looped(4, yoyo: true);
    }

    protected override void Update()
    {
        if (isMoving)
            Travel();
        else if (settled < SettleTime)
            Settle(Time.DeltaTime);
    }

    float Share => Math.Clamp(elapsed / move.moveT, 0, 1);

    /// <summary>The share of the way that lies behind it. A raised card overshoots a little, a flying one gathers speed.</summary>
    float Way => move.height > 0 ? Ease.InOutSine.At(Share) : Ease.OutBack.At(Share);

    Vector3 Arc => Vector3.UnitY * (move.height * 4 * Share * (1 - Share));

    void Travel()
    {
        elapsed += Time.DeltaTime;
        if (elapsed <= 0)
            return;
        if (elapsed >= move.moveT)
        {
            Land();
            return;
        }
        Transform.LocalPosition = Vector3.Lerp(from, Place, Way) + Arc;
        if (move.height > 0)
            Transform.LocalScale = new(float.Lerp(fromScale, move.scale, Way) + Growth * MathF.Sin(MathF.PI * Share));
        if (move.moveDir != Vector3.Zero)
            Turn();
    }

    /// <summary>A card has no back: half way, when it is seen from the edge, its face comes up again.</summary>
    void Turn()
    {
        var angle = MathF.PI * (Share < 0.5f ? Share : Share - 1);
        var isSideways = MathF.Abs(move.moveDir.X) > MathF.Abs(move.moveDir.Y);
        Transform.LocalRotation = Quaternion.CreateFromAxisAngle(isSideways ? Vector3.UnitY * MathF.Sign(move.moveDir.X) : -Vector3.UnitX * MathF.Sign(move.moveDir.Y), angle);
    }

    void Land()
    {
        (isMoving, IsComing) = (false, false);
        (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale) = (Place, Quaternion.Identity, Vector3.One);
        if (move.height > 0)
        {
            settled = 0;
            Settle(0);
            AudioControl.I.PlayAudio(move.sound, SoundGap);
        }
        Landed?.Invoke(this);
    }

    /// <summary>The card gives way on landing, its lower edge staying where it is, and springs back.</summary>
    void Settle(float passed)
    {
        settled = Math.Min(SettleTime, settled + passed);
        var scale = settled == SettleTime ? Vector3.One : Vector3.Lerp(squash, Vector3.One, Ease.OutBack.At(settled / SettleTime));
        (Transform.LocalScale, Transform.LocalPosition) = (scale, Place + Vector3.UnitY * ((scale.Y - 1) * HalfHeight));
    }
}
