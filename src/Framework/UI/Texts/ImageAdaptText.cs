using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Keeps an image as wide as the text on it.</summary>
public sealed class ImageAdaptText : Component
{
    float fitted = -1;

    public Text? textComp { get; set; }

    /// <summary>The image; by default this object.</summary>
    public RectTransform? imageTrans { get; set; }

    /// <summary>Width that the image has in addition to the text.</summary>
    public float extraAdaptValue { get; set; }

    public float minLen { get; set; }

    public float maxLen { get; set; } = float.MaxValue;

    protected override void LateUpdate()
    {
        if (textComp == null || !Set(ref fitted, textComp.PreferredWidth))
            return;
        (imageTrans ?? GameObject.RectTransform).SetSize(Axis.Horizontal, Math.Clamp(fitted + extraAdaptValue, minLen, maxLen));
    }
}
