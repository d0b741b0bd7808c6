using Zoqa.Engine;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Centres up to two images and a text together in their parent. The first image may be hidden.</summary>
public sealed class TextImgCenterAlign : Component
{
    /// <summary>Width of the text, and whether the icon was visible, when they were last centred.</summary>
    (float, bool) fitted = (-1, false);

    public RectTransform? icon { get; set; }

    /// <summary>Optional image of the things that the text counts, between the icon and the text.</summary>
    public RectTransform? goods { get; set; }

    public Text? text { get; set; }

    /// <summary>Space between two neighbours.</summary>
    public float gap { get; set; }

    public void CenterAlign()
    {
        var place = text!.RectTransform;
        var hasIcon = icon!.GameObject.ActiveSelf;
        var words = MathF.Min(text.PreferredWidth, place.Size.X);
        var left = -(words + (hasIcon ? icon.Size.X + gap : 0) + (goods != null ? goods.Size.X + gap : 0)) / 2;
        if (hasIcon)
            Append(icon);
        if (goods != null)
            Append(goods);
        // Distance between the left edge of the text's rectangle and its first letter.
        var margin = text.Align == HorizontalAlign.Left ? 0 : (place.Size.X - words) / 2;
        Move(place, left - margin + place.Size.X * place.Pivot.X);

        void Append(RectTransform picture)
        {
            Move(picture, left + picture.Size.X * picture.Pivot.X);
            left += picture.Size.X + gap;
        }
    }

    protected override void LateUpdate()
    {
        if (Set(ref fitted, (text!.PreferredWidth, icon!.GameObject.ActiveSelf)))
            CenterAlign();
    }

    static void Move(RectTransform part, float x) => part.LocalPosition = part.LocalPosition with { X = x };
}
