using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Extension methods that several layouts use.</summary>
public static class LayoutChildren
{
    extension(RectTransform rect)
    {
        /// <summary>The active children, in their order.</summary>
        public IEnumerable<RectTransform> ActiveChildren()
        {
            for (var i = 0; i < rect.ChildCount; i++)
                if (rect.GetChild(i) is RectTransform { GameObject.ActiveSelf: true } child)
                    yield return child;
        }

        /// <summary>Size within the parent, which includes the scale.</summary>
        public Vector2 ScaledSize => rect.Size * new Vector2(rect.LocalScale.X, rect.LocalScale.Y);

        /// <summary>
        /// Anchors the rectangle to a point of its parent, and moves its centre to an offset from that point. Keeps the size.
        /// </summary>
        public void PutMiddle(Vector2 anchor, Vector2 middle)
        {
            var size = rect.Size;
            rect.AnchorMin = rect.AnchorMax = anchor;
            rect.SizeDelta = size;
            rect.AnchoredPosition = middle + rect.ScaledSize * (rect.Pivot - new Vector2(0.5f));
        }
    }
}
