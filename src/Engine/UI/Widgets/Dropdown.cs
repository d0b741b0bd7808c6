namespace Zoqa.Engine.UI;

/// <summary>Shows the chosen one of several texts, and all of them in a list when it is tapped.</summary>
public sealed class Dropdown : Selectable, IPointerClickHandler, ISubmitHandler, ICancelHandler
{
    /// <summary>Above everything that shares its sorting layer.</summary>
    const int FrontOrder = 30000;

    string[] options = [];
    int value;
    Text? label;
    GameObject? veil;

    /// <summary>With | between them.</summary>
    public string Options
    {
        get => string.Join('|', options);
        set
        {
            options = value.Split('|', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            ShowChoice();
        }
    }

    /// <summary>The place of the chosen option.</summary>
    public int Value
    {
        get => value;
        set
        {
            if (this.value == value)
                return;
            SetSilently(value);
            ValueChanged.Raise(value);
        }
    }

    public Text? Label
    {
        get => label;
        set
        {
            label = value;
            ShowChoice();
        }
    }

    /// <summary>Holds the rows and is seen only while it is open.</summary>
    public GameObject? List { get; set; }

    /// <summary>The model of a row: a toggle with a text, somewhere in the list.</summary>
    public Toggle? Row { get; set; }

    [Runtime] public Signal<int> ValueChanged { get; set; } = new();

    public bool IsOpen => veil != null;

    public void SetSilently(int to)
    {
        value = to;
        ShowChoice();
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
        CoverTheRest(List);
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
            if (Row.Transform.Parent.GetChild(i).GameObject is var row && row != Row.GameObject)
                row.Destroy();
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
        row.SetSilently(option == value);
        row.ValueChanged += _ =>
        {
            Close();
            Value = option;
        };
        row.GameObject.SetActive(true);
    }

    /// <summary>Brings the list before everything else; a tap anywhere but on it closes it.</summary>
    void CoverTheRest(GameObject list)
    {
        veil = GameObject.Rect("Veil", GameObject.GetComponentInParent<Canvas>()!.Root.Transform);
        veil.Layer = GameObject.Layer;
        veil.RectTransform.Stretch();
        veil.AddComponent<Image>().Color = Color.Clear;
        veil.AddComponent<Button>().Clicked += Close;
        BringToFront(veil, FrontOrder);
        BringToFront(list, FrontOrder + 1);
    }

    void BringToFront(GameObject gameObject, int order)
    {
        var canvas = gameObject.GetOrAddComponent<Canvas>();
        (canvas.OverrideSorting, canvas.SortingOrder) = (true, order);
        canvas.SortingLayer = GameObject.GetComponentInParent<Canvas>()!.SortingLayer;
    }

    void ShowChoice()
    {
        if (label != null)
            label.Value = value >= 0 && value < options.Length ? options[value] : "";
    }
}
