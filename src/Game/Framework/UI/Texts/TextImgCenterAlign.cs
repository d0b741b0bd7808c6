using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Brings a picture and the text behind it to the middle together. They meet at their pivots: its right edge, the text's left one.</summary>
public sealed class TextImgCenterAlign : Component
{
    public RectTransform? icon { get; set; }

    public Text? text { get; set; }

    public void CenterAlign()
    {
        var seam = (icon!.Size.X - text!.PreferredWidth) / 2;
        icon.LocalPosition = icon.LocalPosition with { X = seam };
        text.Transform.LocalPosition = text.Transform.LocalPosition with { X = seam };
    }
}
