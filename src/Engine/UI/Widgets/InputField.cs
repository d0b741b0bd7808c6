using System.Numerics;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Typography;

namespace Zoqa.Engine.UI;

/// <summary>A line of text that the player can edit, with a caret, a selection, copy and paste.</summary>
public sealed class InputField : Selectable,
    IDragPressHandler, IBeginDragHandler, IDragHandler, IDeselectHandler, IUpdateSelectedHandler, ISubmitHandler, ICancelHandler
{
    const double BlinkSeconds = 0.5;
    const float CaretWidth = 4;

    static readonly Color selectionColor = Color.Parse("#45AEF566");

    readonly LineEditor line = new();
    Text? label;
    GameObject? placeholder;
    InputCaret? caret;
    string valueBeforeEditing = "";

    /// <summary>Time at which the caret last moved. It blinks from then on.</summary>
    double caretMoveTime;

    /// <summary>Horizontal distance by which the label is moved, so that the caret is visible.</summary>
    float scrollOffset;

    /// <summary>Whether the field has been selected since the last <see cref="OnUpdateSelected"/>.</summary>
    bool isJustSelected;

    public InputField() => PressedScale = 1;

    public string Value
    {
        get => line.Text;
        set
        {
            if (line.Text == value)
                return;
            line.Set(value);
            OnTextChanged();
        }
    }

    /// <summary>Shows the value. Its parent should be a mask, in which a long line can scroll.</summary>
    public Text? Label
    {
        get => label;
        set
        {
            label = value;
            Show();
        }
    }

    /// <summary>Shown while the field is empty.</summary>
    public GameObject? Placeholder
    {
        get => placeholder;
        set
        {
            placeholder = value;
            Show();
        }
    }

    /// <summary>Maximum number of characters that the player can enter; 0 for no limit.</summary>
    public int MaxLength { get; set; }

    public bool IsFocused => EventSystem.Selected == GameObject;

    [Runtime] public Signal<string> ValueChanged { get; set; } = new();

    /// <summary>Raised with the value when the player presses Enter.</summary>
    [Runtime] public Signal<string> Submitted { get; set; } = new();

    public override void OnSelect()
    {
        if (!IsInteractable || label == null)
            return;
        valueBeforeEditing = Value;
        caret ??= label.GameObject.AddComponent<InputCaret>();
        caret.Field = this;
        isJustSelected = true;
        line.Select(0, Value.Length);
        OnCaretMoved();
    }

    public void OnDeselect()
    {
        line.Move(line.Caret, select: false);
        OnCaretMoved();
    }

    // The first tap selects the whole text, so that typing replaces it. Only the next tap sets the caret.
    public void OnDragPress(PointerEvent e)
    {
        e.DragsImmediately = !isJustSelected;
        if (!isJustSelected)
            MoveTo(e.Position, select: false);
    }

    public void OnBeginDrag(PointerEvent e) => MoveTo(e.PressPosition, select: false);

    public void OnDrag(PointerEvent e) => MoveTo(e.Position, select: true);

    public void OnSubmit() => Submitted.Raise(Value);

    /// <summary>Restores the value that the field had before the player edited it.</summary>
    public void OnCancel()
    {
        Value = valueBeforeEditing;
        EventSystem.Selected = null;
    }

    public void OnUpdateSelected()
    {
        isJustSelected = false;
        if (!IsInteractable)
            return;
        var text = Value;
        var selection = (line.Anchor, line.Caret);
        if (Input.IsDown(Key.Control))
            ReadCommands();
        else if (Input.TypedText.Length > 0)
            line.Write(Input.TypedText, MaxLength);
        ReadKeys();
        if (Value != text)
            OnTextChanged();
        else if ((line.Anchor, line.Caret) != selection)
            OnCaretMoved();
    }

    protected internal override void LateUpdate()
    {
        if (caret != null)
            caret.IsShown = IsFocused && (Time.UnscaledNow - caretMoveTime) % (2 * BlinkSeconds) < BlinkSeconds;
        if (IsFocused && IsInteractable && label.Exists())
            Input.CaretPosition = label.Transform.LocalToScreen(CaretAt(line.Caret).Min);
    }

    internal void DrawCaret(Painter painter, bool isShown)
    {
        var (from, to) = (CaretAt(line.Anchor), CaretAt(line.Caret));
        if (from != to)
            painter.Draw(new(MathF.Min(from.X, to.X), to.Y, MathF.Abs(to.X - from.X), to.Height), selectionColor);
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
            line.Move(line.PreviousPosition(line.Caret), select);
        if (Input.WasPressed(Key.Right))
            line.Move(line.NextPosition(line.Caret), select);
        if (Input.WasPressed(Key.Home))
            line.Move(0, select);
        if (Input.WasPressed(Key.End))
            line.Move(Value.Length, select);
        if (Input.WasPressed(Key.Backspace))
            line.Erase(line.PreviousPosition(line.Caret));
        if (Input.WasPressed(Key.Delete))
            line.Erase(line.NextPosition(line.Caret));
        if (Input.WasPressed(Key.Tab))
            SelectNextField(select ? -1 : 1);
    }

    void SelectNextField(int step)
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
        var position = 0;
        while (position < Value.Length && x > label.Placed.BoxOf(position).Center.X)
            position = line.NextPosition(position);
        line.Move(position, select);
        OnCaretMoved();
    }

    void OnTextChanged()
    {
        Show();
        OnCaretMoved();
        ValueChanged.Raise(Value);
    }

    void Show()
    {
        placeholder?.SetActive(Value.Length == 0);
        if (label == null)
            return;
        label.RichText = false;
        label.Overflow = Overflow.Overflow;
        label.Value = Value;
    }

    /// <summary>Makes the caret visible: it stops blinking for a moment, and a long line scrolls.</summary>
    void OnCaretMoved()
    {
        caretMoveTime = Time.UnscaledNow;
        if (!label.Exists())
            return;
        label.Redraw();
        if (label.Transform.Parent is RectTransform window)
            ScrollToCaret(label, window.Rect);
    }

    /// <summary>Scrolls a long line so that the caret is visible or, while the field is not selected, the beginning.</summary>
    void ScrollToCaret(Text text, Rect window)
    {
        var position = IsFocused ? line.Caret : 0;
        var from = IsFocused ? scrollOffset : 0;
        // Where the caret would be if the line were not scrolled.
        var caretX = text.Transform.LocalPosition.X - scrollOffset + CaretAt(position).X;
        var to = text.PreferredWidth <= window.Width ? 0 : Math.Clamp(from, window.X - caretX, window.Right - CaretWidth - caretX);
        text.RectTransform.AnchoredPosition += new Vector2(to - scrollOffset, 0);
        scrollOffset = to;
    }

    /// <summary>Rectangle of the caret at a position in the text, in local coordinates of the label.</summary>
    Rect CaretAt(int position)
    {
        if (Value.Length > 0)
        {
            var box = label!.Placed.BoxOf(position == 0 ? 0 : line.PreviousPosition(position));
            return box with { X = position == 0 ? box.X : box.Right, Width = 0 };
        }
        var area = label!.Bounds;
        var height = label.FontSize * TextLayout.LineHeight;
        var start = label.Align switch { HorizontalAlign.Left => 0, HorizontalAlign.Right => 1, _ => 0.5f };
        return new(area.X + area.Width * start, area.Center.Y - height / 2, 0, height);
    }
}
