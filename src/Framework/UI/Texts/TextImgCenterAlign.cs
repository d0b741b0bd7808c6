using Zoqa.Engine;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Keeps a picture and the text behind it in the middle of their parent together, or the text alone while the picture is hidden.</summary>
public sealed class TextImgCenterAlign : Component
{
    (float, bool) fitted = (-1, false);

    public RectTransform? icon { get; set; }

    public Text? text { get; set; }

    /// <summary>The room between them.</summary>
    public float gap { get; set; }

    public void CenterAlign()
    {
        var (place, hasIcon) = (text!.RectTransform, icon!.GameObject.ActiveSelf);
        var words = MathF.Min(text.PreferredWidth, place.Size.X);
        var left = -(words + (hasIcon ? icon.Size.X + gap : 0)) / 2;
        if (hasIcon)
        {
            Move(icon, left + icon.Size.X * icon.Pivot.X);
            left += icon.Size.X + gap;
        }
        // Where the text begins in its own room.
        var margin = text.Align == HorizontalAlign.Left ? 0 : (place.Size.X - words) / 2;
        Move(place, left - margin + place.Size.X * place.Pivot.X);
    }

    protected override void LateUpdate()
    {
        if (Set(ref fitted, (text!.PreferredWidth, icon!.GameObject.ActiveSelf)))
            CenterAlign();
    }

    static void Move(RectTransform part, float x) => part.LocalPosition = part.LocalPosition with { X = x };
}
