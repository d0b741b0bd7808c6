using System.Numerics;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.UI;

/// <summary>Fades or disables an object together with everything below it.</summary>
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

    /// <summary>Whether the widgets in the group can be used. If not, they still prevent clicks on what is behind them.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether the group can be clicked. If not, clicks reach what is behind it.</summary>
    public bool BlocksRaycasts { get; set; } = true;

    bool ICanvasScope.IncludesOwner => true;

    bool ICanvasScope.Open(Painter painter)
    {
        painter.Alpha *= alpha;
        return painter.Alpha > 0;
    }

    bool ICanvasScope.AllowsHit(Vector3 world) => BlocksRaycasts;
}
