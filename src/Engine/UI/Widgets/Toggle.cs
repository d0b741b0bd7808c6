namespace Zoqa.Engine.UI;

/// <summary>A widget that is either on or off, and changes when it is clicked.</summary>
public class Toggle : Selectable, IPointerClickHandler
{
    bool isOn;
    GameObject? mark, offMark;
    ToggleGroup? group;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn != value && SetWithoutNotify(value))
                ValueChanged.Raise(value);
        }
    }

    /// <summary>Shown while the toggle is on.</summary>
    public GameObject? Mark { get => mark; set => SetMark(ref mark, value); }

    /// <summary>Shown while the toggle is off.</summary>
    public GameObject? OffMark { get => offMark; set => SetMark(ref offMark, value); }

    /// <summary>The group to which the toggle belongs, if any. Only one toggle of a group is on at a time.</summary>
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Leave(this);
            group = value;
            if (IsActiveAndEnabled)
                group?.Join(this);
        }
    }

    [Runtime] public Signal<bool> ValueChanged { get; set; } = new();

    /// <summary>
    /// Sets <see cref="IsOn"/> without raising <see cref="ValueChanged"/>. Returns false if the group does not allow it.
    /// </summary>
    public bool SetWithoutNotify(bool on)
    {
        if (!on && group?.CanSwitchOff(this) == false)
            return false;
        isOn = on;
        ShowMarks();
        if (on)
            group?.SwitchOffOthers(this);
        return true;
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (IsInteractable)
            IsOn = !IsOn;
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        ShowMarks();
        group?.Join(this);
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        group?.Leave(this);
    }

    void SetMark(ref GameObject? field, GameObject? value)
    {
        field = value;
        ShowMarks();
    }

    void ShowMarks()
    {
        mark?.SetActive(isOn);
        offMark?.SetActive(!isOn);
    }
}
