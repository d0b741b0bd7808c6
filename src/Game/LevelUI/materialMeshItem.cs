using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>An ingredient that an order still needs. It flashes and disappears when it is delivered.</summary>
public sealed class materialMeshItem : BaseItem
{
    /// <summary>Value of <see cref="funid"/> for any ingredient.</summary>
    public const int Any = -1;

    const float LeaveTime = 0.3f;

    Image meshBg = null!, imgIcon = null!;
    GameObject effectNode = null!;
    Tween hop;

    /// <summary>Number of the ingredient; 0 if there is none.</summary>
    public int funid { get; private set; }

    protected override void InitializeComponent()
    {
        meshBg = Get<Image>("meshBg");
        imgIcon = Get<Image>("imgIcon");
        effectNode = Get("effectNode");
    }

    public void SetData(int id)
    {
        funid = id;
        Tween.KillAll(transform);
        effectNode.SetActive(false);
        gameObject.SetActive(id != 0);
        if (id == 0)
            return;
        transform.LocalScale = Vector3.One;
        imgIcon.GameObject.SetActive(id != Any);
        if (id == Any)
            meshBg.Sprite = BundleStore.Content.Sprite("card/chip-any");
        else
        {
            meshBg.Sprite = CardFace.Of(id).Chip;
            imgIcon.Sprite = CardFace.Of(id).Icon;
        }
    }

    /// <summary>Makes the ingredient hop, to show that the guest wants it.</summary>
    public void Hop()
    {
        if (funid != 0 && !effectNode.ActiveSelf)
        {
            hop.Kill();
            transform.LocalScale = Vector3.One;
            hop = transform.ScaleTo(1.3f, 0.13f).Looped(4, yoyo: true);
        }
    }

    public void Leave(Action onGone)
    {
        hop.Kill();
        effectNode.SetActive(true);
        transform.ScaleTo(0, LeaveTime).Eased(Ease.InBack).OnComplete(() =>
        {
            SetData(0);
            onGone();
        });
    }

    public void MoveTo(Vector2 place, bool isImmediate)
    {
        if (isImmediate)
            rectTransform.AnchoredPosition = place;
        else
            rectTransform.AnchoredMoveTo(place, 0.2f);
    }
}
