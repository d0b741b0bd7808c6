using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Typography;

namespace Zoqa.Board;

/// <summary>
/// A card on the screen. Its pile assigns it a place, and the card moves there, even if the place changes on the way.
/// </summary>
public sealed class Card : Component
{
    const float GrowthInFlight = 0.12f;
    const float SettleTime = 0.18f;
    const float HalfHeight = 1.09f;

    const float SecondsBetweenSounds = 0.15f;

    static readonly Color red = Color.Parse("#9A0F34"), gold = Color.Parse("#A34E08");
    static readonly Vector3 squash = new(1.08f, 0.92f, 1);
    static readonly Vector3 nowhere = new(float.NaN);

    CardFace face = null!;
    CardMoveData move;
    Vector3 from;
    float fromScale, elapsed, settleElapsed = SettleTime;
    Tween tip;

    public SpriteRenderer iconBg { get; set; } = null!;

    public SpriteRenderer icon { get; set; } = null!;

    /// <summary>The background of <see cref="texNum"/>.</summary>
    public SpriteRenderer badge { get; set; } = null!;

    /// <summary>The number of equal cards, shown on the top one.</summary>
    public TextRenderer texNum { get; set; } = null!;

    /// <summary>The ingredient's name, which is only shown in Chinese. Null for cards of the shop, which show no name.</summary>
    public TextRenderer? texName { get; set; }

    /// <summary>The ingredient's number.</summary>
    [Runtime] public int funID { get; private set; }

    /// <summary>The position where the card belongs, in the pile's local coordinates.</summary>
    [Runtime] public Vector3 Place { get; private set; }

    [Runtime] public bool isMoving { get; private set; }

    /// <summary>Whether the card is on its way from elsewhere on the board.</summary>
    [Runtime] public bool IsComing { get; set; }

    /// <summary>Called whenever the card reaches its place.</summary>
    [Runtime] public Action<Card>? Landed { get; set; }

    /// <summary>
    /// Prepares a new or reused card. Detaches it from its pile, so never call this for a card in a slot.
    /// </summary>
    /// <param name="id">The ingredient's number.</param>
    public void SetData(int id)
    {
        funID = id;
        face = CardFace.Of(id);
        icon.Sprite = face.Icon;
        Stop();
        Place = nowhere;
        Transform.LocalScale = Vector3.One;
        Transform.LocalRotation = Quaternion.Identity;
        badge.GameObject.SetActive(false);
        texName?.Color = face.Ink;
        SetInfoShow(true);
    }

    /// <summary>Shows the whole card, or only its edge if other cards cover the rest.</summary>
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

    /// <summary>Returns the background of the number on a pile, and the rim colour of its digits.</summary>
    public static (Sprite Ground, Color Rim) BadgeLook(bool isGolden) =>
        isGolden ? (BundleStore.Content.Sprite("ui/count-gold"), gold) : (BundleStore.Content.Sprite("ui/count"), red);

    /// <summary>Shows the number of equal cards in the pile; 0 hides it.</summary>
    /// <param name="isGolden">Whether the cards are enough for an ingredient.</param>
    public void ShowNum(int count, bool isGolden = false)
    {
        badge.GameObject.SetActive(count > 0);
        if (count == 0)
            return;
        texNum.Value = count.ToString();
        (badge.Sprite, texNum.RimColor) = BadgeLook(isGolden);
    }

    public void SetLayer(string layer, int order)
    {
        var isDragged = layer == BoardLayer.Hand;
        Sort(iconBg, layer, order);
        Sort(icon, layer, order + 1);
        Sort(texName, layer, order + 2);
        Sort(badge, isDragged ? layer : BoardLayer.Name, isDragged ? order + 3 : BoardLayer.Badge);
        Sort(texNum, badge.SortingLayer, badge.SortingOrder + 1);

        static void Sort(Renderer? part, string layer, int order)
        {
            part?.SortingLayer = layer;
            part?.SortingOrder = order;
        }
    }

    /// <summary>Assigns a new place. A card in flight changes course and arrives on time; any other starts a new move.</summary>
    public void ChangePlace(Vector3 place, CardMoveData how)
    {
        if (Place == place)
            return;
        if (isMoving && move.height > 0)
        {
            // Choose the start so that the way from there to the new place leads through the current position.
            from = place + (Transform.LocalPosition - Arc - place) / (1 - Progress);
            Place = place;
        }
        else
            StartMove(place, how);
    }

    public void StartMove(Vector3 place, CardMoveData how)
    {
        tip.Kill();
        Place = place;
        move = how;
        elapsed = -how.moveBeforeWait;
        isMoving = true;
        settleElapsed = SettleTime;
        from = Transform.LocalPosition;
        fromScale = Transform.LocalScale.X;
        if (how.moveT + how.moveBeforeWait <= 0)
            Land();
    }

    /// <summary>Stops the card where it is, and detaches it from its pile.</summary>
    public void Stop()
    {
        isMoving = false;
        IsComing = false;
        Landed = null;
        settleElapsed = SettleTime;
    }

    /// <summary>Pulses a few times to catch the player's eye. Does nothing while the card is moving.</summary>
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
        else if (settleElapsed < SettleTime)
            Settle(Time.DeltaTime);
    }

    /// <summary>The part of the move's duration that has passed, from 0 to 1.</summary>
    float TimeShare => Math.Clamp(elapsed / move.moveT, 0, 1);

    /// <summary>The part of the distance that is covered, from 0 to 1. A sliding card overshoots a little.</summary>
    float Progress => move.height > 0 ? Ease.InOutSine.At(TimeShare) : Ease.OutBack.At(TimeShare);

    Vector3 Arc => Vector3.UnitY * (move.height * 4 * TimeShare * (1 - TimeShare));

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
        Transform.LocalPosition = Vector3.Lerp(from, Place, Progress) + Arc;
        if (move.height > 0)
            Transform.LocalScale = new(float.Lerp(fromScale, move.scale, Progress) + GrowthInFlight * MathF.Sin(MathF.PI * TimeShare));
        if (move.moveDir != Vector3.Zero)
            Turn();
    }

    /// <summary>Turns the card over. It has no back: halfway, when only the edge is visible, the front appears again.</summary>
    void Turn()
    {
        var angle = MathF.PI * (TimeShare < 0.5f ? TimeShare : TimeShare - 1);
        var isSideways = MathF.Abs(move.moveDir.X) > MathF.Abs(move.moveDir.Y);
        var axis = isSideways ? Vector3.UnitY * MathF.Sign(move.moveDir.X) : -Vector3.UnitX * MathF.Sign(move.moveDir.Y);
        Transform.LocalRotation = Quaternion.CreateFromAxisAngle(axis, angle);
    }

    void Land()
    {
        isMoving = false;
        IsComing = false;
        Transform.LocalPosition = Place;
        Transform.LocalRotation = Quaternion.Identity;
        Transform.LocalScale = Vector3.One;
        if (move.height > 0)
        {
            settleElapsed = 0;
            Settle(0);
            AudioControl.I.PlayAudio(move.sound, SecondsBetweenSounds);
        }
        Landed?.Invoke(this);
    }

    /// <summary>Squashes the card after landing, with its lower edge in place, and lets it spring back.</summary>
    void Settle(float passed)
    {
        settleElapsed = Math.Min(SettleTime, settleElapsed + passed);
        var scale = settleElapsed == SettleTime ? Vector3.One : Vector3.Lerp(squash, Vector3.One, Ease.OutBack.At(settleElapsed / SettleTime));
        Transform.LocalScale = scale;
        Transform.LocalPosition = Place + Vector3.UnitY * ((scale.Y - 1) * HalfHeight);
    }
}
