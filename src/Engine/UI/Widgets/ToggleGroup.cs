namespace Zoqa.Engine.UI;

/// <summary>Makes sure that exactly one of several toggles is on, as for tabs.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    /// <summary>Whether all toggles can be off.</summary>
    public bool AllowNone { get; set; }

    internal void Join(Toggle toggle)
    {
        if (toggles.Contains(toggle))
            return;
        toggles.Add(toggle);
        if (toggle.IsOn)
            SwitchOffOthers(toggle);
    }

    internal void Leave(Toggle toggle) => toggles.Remove(toggle);

    internal bool CanSwitchOff(Toggle toggle) =>
        AllowNone || !toggles.Contains(toggle) || toggles.Exists(other => other != toggle && other.IsOn);

    internal void SwitchOffOthers(Toggle chosen)
    {
        for (var i = 0; i < toggles.Count; i++)
            if (toggles[i] != chosen)
                toggles[i].IsOn = false;
    }
}
