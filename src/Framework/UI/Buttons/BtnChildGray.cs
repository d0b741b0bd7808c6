using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Shows the press of a button on everything that belongs to it: all takes the pressed colour and pops up a little.</summary>
public sealed class BtnChildGray : Component, IPointerDownHandler, IPointerUpHandler, IPointerExitHandler
{
    const float PressScale = 1.1f, Seconds = 0.1f;

    readonly List<Graphic> tinted = [];
    Button? button;
    Tween scaleTween;

    public bool isOpenGrayAnim { get; set; } = true;

    public bool isOpenScaleAnim { get; set; } = true;

    /// <summary>What pops up; by default this object.</summary>
    public RectTransform? scaleRect { get; set; }

    /// <summary>Pops up together with it, wherever it lies.</summary>
    public GameObject? bindObject { get; set; }

    /// <summary>Asked at each press whether it pops up.</summary>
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
            Pop(PressScale);
    }

    void IPointerUpHandler.OnPointerUp(PointerEvent e)
    {
        Tint(Color.White);
        if (isOpenScaleAnim)
            Pop(1);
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

    void Pop(float size)
    {
        scaleTween.Kill();
        scaleTween = Tween.To(this, static b => b.Size, static (b, size) => b.Size = size, size, Seconds).Unscaled();
    }
}
