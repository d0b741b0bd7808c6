namespace Zoqa.Engine.UI;

/// <summary>Fades or locks an object with everything below it.</summary>
public sealed class CanvasGroup : Component
{
    float alpha = 1;

    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value)
                return;
            alpha = value;
            GameObject?.World.Redraw();
        }
    }

    /// <summary>Whether widgets below can be used.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Off, pointers go through to what lies behind.</summary>
    public bool BlocksRaycasts { get; set; } = true;
}
