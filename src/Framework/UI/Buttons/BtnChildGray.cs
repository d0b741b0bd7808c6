using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>While a button is pressed, tints everything on it and enlarges it a little.</summary>
public sealed class BtnChildGray : Component, IPointerDownHandler, IPointerUpHandler, IPointerExitHandler
{
    const float PressScale = 1.1f, ResizeSeconds = 0.1f;

    readonly List<Graphic> tinted = [];
    Button? button;
    Tween scaleTween;

    /// <summary>Whether a press tints the button.</summary>
    public bool isOpenGrayAnim { get; set; } = true;

    /// <summary>Whether a press enlarges the button.</summary>
    public bool isOpenScaleAnim { get; set; } = true;

    /// <summary>The rectangle that is enlarged; by default this object.</summary>
    public RectTransform? scaleRect { get; set; }

    /// <summary>Another object that is enlarged at the same time.</summary>
    public GameObject? bindObject { get; set; }

    /// <summary>Called at each press to set <see cref="isOpenScaleAnim"/>.</summary>
    [Runtime] public Func<bool>? checkIsOpenAnim { get; set; }

    float Size
    {
        get => scaleRect!.LocalScale.X;
        set
        {
            scaleRect!.LocalScale = new(value);
            bindObject?.Transform.LocalScale = new(value);
        }
    }

    void IPointerDownHandler.OnPointerDown(PointerEvent e)
    {
        if (button?.IsInteractable != true)
            return;
        if (isOpenGrayAnim)
            Tint(button.PressedColor);
        isOpenScaleAnim = checkIsOpenAnim?.Invoke() ?? isOpenScaleAnim;
        if (isOpenScaleAnim)
            Resize(PressScale);
    }

    void IPointerUpHandler.OnPointerUp(PointerEvent e)
    {
        Tint(Color.White);
        if (isOpenScaleAnim)
            Resize(1);
    }

    void IPointerExitHandler.OnPointerExit(PointerEvent e) => Tint(Color.White);

    protected override void Awake()
    {
        scaleRect ??= GameObject.RectTransform;
        button = GetComponent<Button>();
        button?.ShowPress = false;
    }

    protected override void OnDisable()
    {
        scaleTween.Kill();
        Tint(Color.White);
        Size = 1;
    }

    void Tint(Color color)
    {
        if (color != Color.White)
            GameObject.GetComponentsInChildren(tinted);
        foreach (var graphic in tinted)
            graphic.Tint = color;
        if (color == Color.White)
            tinted.Clear();
    }

    void Resize(float size)
    {
        scaleTween.Kill();
        scaleTween = Tween.To(this, static b => b.Size, static (b, size) => b.Size = size, size, ResizeSeconds).Unscaled();
    }
}
