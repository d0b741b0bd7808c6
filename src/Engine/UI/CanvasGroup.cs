using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>Fades or locks an object with everything below it.</summary>
public sealed class CanvasGroup : Component, ICanvasScope
{
    float alpha = 1;

    public float Alpha
    {
        get => alpha;
        set
        {
            var wasHidden = alpha <= 0;
            if (!Set(ref alpha, value) || GameObject == null)
                return;
            Transform.Invalidate();
            if (wasHidden || alpha <= 0)
                GameObject.World.Redraw();
        }
    }

    /// <summary>Off, nothing on it takes presses or keys, though it still covers what lies behind.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Off, pointers go through to what lies behind.</summary>
    public bool BlocksRaycasts { get; set; } = true;

    bool ICanvasScope.IncludesOwner => true;

    bool ICanvasScope.Open(Painter painter)
    {
        painter.Alpha *= alpha;
        return painter.Alpha > 0;
    }

    bool ICanvasScope.Lets(Vector3 world) => BlocksRaycasts;
}
