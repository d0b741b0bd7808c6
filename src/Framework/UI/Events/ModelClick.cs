using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Raises an event when the player touches an object of the world, within its <see cref="PickArea"/>.</summary>
public sealed class ModelClick : Component, IPointerDownHandler
{
    PickArea? area;

    [Runtime] public Signal clickEvent { get; set; } = new();

    /// <summary>Whether objects in front of this one block the touch.</summary>
    public bool needCheck { get; set; } = true;

    void IPointerDownHandler.OnPointerDown(PointerEvent e)
    {
        if (needCheck)
            clickEvent.Raise();
    }

    protected override void Awake() => area = GetComponent<PickArea>();

    protected override void Update()
    {
        if (needCheck || area == null || Camera.Main is not { } eye)
            return;
        foreach (var touch in Input.Touches)
            if (touch.Phase == TouchPhase.Began && area.Contains(eye.ScreenToWorld(touch.Position)))
                clickEvent.Raise();
    }
}
