namespace Zoqa.Engine.UI;

/// <summary>Shows the selected one of several options, and a list of all of them when it is clicked.</summary>
public sealed class Dropdown : Selectable, IPointerClickHandler, ISubmitHandler, ICancelHandler
{
    /// <summary>Sorting order of the open list, higher than anything else in its sorting layer.</summary>
    const int ListOrder = 30000;

    string[] options = [];
    int value;
    Text? label;

    /// <summary>Invisible button behind the open list, which closes it; null while it is closed.</summary>
    GameObject? veil;

    /// <summary>All options, separated by |.</summary>
    public string Options
    {
        get => string.Join('|', options);
        set
        {
            options = value.Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            UpdateLabel();
        }
    }

    /// <summary>Index of the selected option.</summary>
    public int Value
    {
        get => value;
        set
        {
            if (this.value == value)
                return;
            SetWithoutNotify(value);
            ValueChanged.Raise(value);
        }
    }

    public Text? Label
    {
        get => label;
        set
        {
            label = value;
            UpdateLabel();
        }
    }

    /// <summary>The object with the rows, which is only visible while the dropdown is open.</summary>
    public GameObject? List { get; set; }

    /// <summary>A toggle with a text, somewhere in the list. It is copied for each option.</summary>
    public Toggle? Row { get; set; }

    [Runtime] public Signal<int> ValueChanged { get; set; } = new();

    public bool IsOpen => veil != null;

    public void SetWithoutNotify(int to)
    {
        value = to;
        UpdateLabel();
    }

    public void OnPointerClick(PointerEvent e) => Open();

    public void OnSubmit() => Open();

    public void OnCancel()
    {
        Close();
        EventSystem.Selected = null;
    }

    public void Open()
    {
        if (IsOpen || !IsInteractable || List == null || Row == null)
            return;
        Row.GameObject.SetActive(false);
        for (var i = 0; i < options.Length; i++)
            AddRow(i, Row);
        ShowInFront(List);
        List.SetActive(true);
    }

    public void Close()
    {
        if (!IsOpen)
            return;
        veil!.Destroy();
        veil = null;
        List?.SetActive(false);
        for (var i = 0; i < Row?.Transform.Parent?.ChildCount; i++)
        {
            var row = Row.Transform.Parent.GetChild(i).GameObject;
            if (row != Row.GameObject)
                row.Destroy();
        }
    }

    protected internal override void Awake() => List?.SetActive(false);

    protected internal override void OnDisable()
    {
        base.OnDisable();
        Close();
    }

    void AddRow(int option, Toggle model)
    {
        var row = model.GameObject.Clone(model.Transform.Parent).GetComponent<Toggle>()!;
        if (row.GameObject.GetComponentInChildren<Text>(includeInactive: true) is { } text)
            text.Value = options[option];
        row.SetWithoutNotify(option == value);
        row.ValueChanged += _ =>
        {
            Close();
            Value = option;
        };
        row.GameObject.SetActive(true);
    }

    /// <summary>Brings the list to the front, and creates the <see cref="veil"/> behind it.</summary>
    void ShowInFront(GameObject list)
    {
        veil = GameObject.Rect("Veil", GameObject.GetComponentInParent<Canvas>()!.Root.Transform);
        veil.Layer = GameObject.Layer;
        veil.RectTransform.Stretch();
        veil.AddComponent<Image>().Color = Color.Clear;
        veil.AddComponent<Button>().Clicked += Close;
        BringToFront(veil, ListOrder);
        BringToFront(list, ListOrder + 1);
    }

    void BringToFront(GameObject gameObject, int order)
    {
        var canvas = gameObject.GetOrAddComponent<Canvas>();
        canvas.OverrideSorting = true;
        canvas.SortingOrder = order;
        canvas.SortingLayer = GameObject.GetComponentInParent<Canvas>()!.SortingLayer;
    }

    void UpdateLabel()
    {
        if (label != null)
            label.Value = value >= 0 && value < options.Length ? options[value] : "";
    }
}
