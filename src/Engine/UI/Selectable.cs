namespace Zoqa.Engine.UI;

/// <summary>A widget that can be pressed, and shows it.</summary>
public abstract class Selectable : Component
{
    bool interactable = true;

    public bool Interactable
    {
        get => interactable;
        set => interactable = value;
    }

    /// <summary>Whether it can be used now: switched on, and locked by no group above it.</summary>
    public bool IsInteractable
    {
        get
        {
            if (!interactable || !IsActiveAndEnabled)
                return false;
            for (var at = Transform; at != null; at = at.Parent)
                if (at.GameObject.GetComponent<CanvasGroup>() is { Interactable: false })
                    return false;
            return true;
        }
    }
}
