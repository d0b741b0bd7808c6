namespace Zoqa.Engine.UI;

/// <summary>Shows what lies below this object only inside its rectangle. Pointers, too, pass by what is hidden.</summary>
public sealed class RectMask : Component
{
    internal Rect Area => GameObject.RectTransform.Rect;
}
