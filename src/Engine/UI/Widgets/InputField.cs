using System.Numerics;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Typography;

namespace Zoqa.Engine.UI;

/// <summary>A line that the player writes: with caret, selection, copy and paste.</summary>
public sealed class InputField : Selectable, IDragPressHandler, IBeginDragHandler, IDragHandler, IDeselectHandler, IUpdateSelectedHandler, ISubmitHandler, ICancelHandler
{
    const double BlinkSeconds = 0.5;
    const float CaretWidth = 4;

    readonly EditedLine line = new();
    Text? label;
    GameObject? placeholder;
    InputCaret? caret;
    string valueBefore = "";
    double caretMoved;
    float slide;
    bool isJustEntered;

    public InputField() => PressedScale = 1;

    public string Value
    {
        get => line.Text;
        set
        {
            if (line.Text == value)
                return;
            line.Set(value);
            Changed();
        }
    }

    /// <summary>Shows the value. A mask around it lets the line grow longer than its place.</summary>
    public Text? Label
    {
        get => label;
        set
        {
            label = value;
            Show();
        }
    }

    /// <summary>Shown while nothing is written.</summary>
    public GameObject? Placeholder
    {
        get => placeholder;
        set
        {
            placeholder = value;
            Show();
        }
    }

    /// <summary>How many characters the player can write; 0 for any number.</summary>
    public int MaxLength { get; set; }

    public Color SelectionColor { get; set; } = Color.Parse("#45AEF566");

    public bool IsFocused => EventSystem.Selected == GameObject;

    [Runtime] public Signal<string> ValueChanged { get; set; } = new();

    /// <summary>Enter was pressed.</summary>
    [Runtime] public Signal<string> Submitted { get; set; } = new();

    public override void OnSelect()
    {
        if (!IsInteractable || label == null)
            return;
        valueBefore = Value;
        caret ??= label.GameObject.AddComponent<InputCaret>();
        caret.Field = this;
        isJustEntered = true;
        line.Select(0, Value.Length);
        CaretMoved();
    }

    public void OnDeselect()
    {
        line.Move(line.Caret, select: false);
        CaretMoved();
    }

    /// <summary>The tap that enters the field leaves all of it selected: what is written takes its place. The next one sets the caret.</summary>
    public void OnDragPress(PointerEvent e)
    {
        e.DragsAtOnce = !isJustEntered;
        if (!isJustEntered)
            MoveTo(e.Position, select: false);
    }

    public void OnBeginDrag(PointerEvent e) => MoveTo(e.PressPosition, select: false);

    public void OnDrag(PointerEvent e) => MoveTo(e.Position, select: true);

    public void OnSubmit() => Submitted.Raise(Value);

    /// <summary>Takes back what was written since the field was entered.</summary>
    public void OnCancel()
    {
        Value = valueBefore;
        EventSystem.Selected = null;
    }

    public void OnUpdateSelected()
    {
        isJustEntered = false;
        if (!IsInteractable)
            return;
        var (text, place) = (Value, (line.Anchor, line.Caret));
        if (Input.IsDown(Key.Control))
            ReadCommands();
        else if (Input.TypedText.Length > 0)
            line.Write(Input.TypedText, MaxLength);
        ReadKeys();
        if (Value != text)
            Changed();
        else if ((line.Anchor, line.Caret) != place)
            CaretMoved();
    }

    protected internal override void LateUpdate()
    {
        if (caret != null)
            caret.IsShown = IsFocused && (Time.UnscaledNow - caretMoved) % (2 * BlinkSeconds) < BlinkSeconds;
        if (IsFocused && IsInteractable && label.Exists())
            Input.WritingAt = label.Transform.LocalToScreen(CaretAt(line.Caret).Min);
    }

    internal void DrawCaret(Painter painter, bool isShown)
    {
        var (from, to) = (CaretAt(line.Anchor), CaretAt(line.Caret));
        if (from != to)
            painter.Draw(new(MathF.Min(from.X, to.X), to.Y, MathF.Abs(to.X - from.X), to.Height), SelectionColor);
        if (isShown)
            painter.Draw(to with { Width = CaretWidth }, label!.Color);
    }

    void ReadCommands()
    {
        if (Input.WasPressed(Key.A))
            line.Select(0, Value.Length);
        if (Input.WasPressed(Key.V))
            line.Write(Platform.ClipboardText, MaxLength);
        if (line.SelectedText.Length == 0 || !(Input.WasPressed(Key.C) || Input.WasPressed(Key.X)))
            return;
        Platform.ClipboardText = line.SelectedText;
        if (Input.WasPressed(Key.X))
            line.Write("");
    }

    void ReadKeys()
    {
        var select = Input.IsDown(Key.Shift);
        if (Input.WasPressed(Key.Left))
            line.Move(line.Before(line.Caret), select);
        if (Input.WasPressed(Key.Right))
            line.Move(line.After(line.Caret), select);
        if (Input.WasPressed(Key.Home))
            line.Move(0, select);
        if (Input.WasPressed(Key.End))
            line.Move(Value.Length, select);
        if (Input.WasPressed(Key.Backspace))
            line.Erase(line.Before(line.Caret));
        if (Input.WasPressed(Key.Delete))
            line.Erase(line.After(line.Caret));
        if (Input.WasPressed(Key.Tab))
            GoToNext(select ? -1 : 1);
    }

    void GoToNext(int step)
    {
        var fields = GameObject.GetComponentInParent<Canvas>()!.GameObject.GetComponentsInChildren<InputField>();
        fields.RemoveAll(static field => !field.IsInteractable);
        EventSystem.Selected = fields[(fields.IndexOf(this) + step + fields.Count) % fields.Count].GameObject;
    }

    void MoveTo(Vector2 point, bool select)
    {
        if (label == null || !IsInteractable)
            return;
        var x = label.Transform.ScreenToLocal(point).X;
        var place = 0;
        while (place < Value.Length && x > label.Placed.BoxOf(place).Center.X)
            place = line.After(place);
        line.Move(place, select);
        CaretMoved();
    }

    void Changed()
    {
        Show();
        CaretMoved();
        ValueChanged.Raise(Value);
    }

    void Show()
    {
        placeholder?.SetActive(Value.Length == 0);
        if (label != null)
            (label.RichText, label.Overflow, label.Value) = (false, Overflow.Overflow, Value);
    }

    void CaretMoved()
    {
        caretMoved = Time.UnscaledNow;
        if (!label.Exists())
            return;
        label.Redraw();
        if (label.Transform.Parent is RectTransform window)
            Slide(label, window.Rect);
    }

    /// <summary>A line that is longer than its place moves so that the caret is seen, and else its beginning.</summary>
    void Slide(Text text, Rect window)
    {
        var (place, from) = IsFocused ? (line.Caret, slide) : (0, 0);
        var at = text.Transform.LocalPosition.X - slide + CaretAt(place).X;
        var to = text.PreferredWidth <= window.Width ? 0 : Math.Clamp(from, window.X - at, window.Right - CaretWidth - at);
        text.RectTransform.AnchoredPosition += new Vector2(to - slide, 0);
        slide = to;
    }

    /// <summary>Where the caret stands at a place in the text, in the label's space.</summary>
    Rect CaretAt(int place)
    {
        if (Value.Length > 0)
        {
            var box = label!.Placed.BoxOf(place == 0 ? 0 : line.Before(place));
            return box with { X = place == 0 ? box.X : box.Right, Width = 0 };
        }
        var (area, height) = (label!.Bounds, label.FontSize * TextLayout.LineHeight);
        var share = label.Align switch { HorizontalAlign.Left => 0, HorizontalAlign.Right => 1, _ => 0.5f };
        return new(area.X + area.Width * share, area.Center.Y - height / 2, 0, height);
    }
}
