using System.Numerics;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>What layouts ask of the objects that they place.</summary>
public static class LayoutChildren
{
    extension(RectTransform rect)
    {
        /// <summary>In their order.</summary>
        public IEnumerable<RectTransform> ActiveChildren()
        {
            for (var i = 0; i < rect.ChildCount; i++)
                if (rect.GetChild(i) is RectTransform { GameObject.ActiveSelf: true } child)
                    yield return child;
        }

        /// <summary>As it is seen in its parent.</summary>
        public Vector2 ScaledSize => rect.Size * new Vector2(rect.LocalScale.X, rect.LocalScale.Y);

        /// <summary>Ties the rectangle to a point of its parent, with its own middle so far from there.</summary>
        public void PutMiddle(Vector2 anchor, Vector2 middle)
        {
            var size = rect.Size;
            rect.AnchorMin = rect.AnchorMax = anchor;
            rect.SizeDelta = size;
            rect.AnchoredPosition = middle + rect.ScaledSize * (rect.Pivot - new Vector2(0.5f));
        }
    }
}
