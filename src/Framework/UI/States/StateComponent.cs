using Zoqa.Engine;

namespace GameFrame;

/// <summary>Switches the parts of a screen or cell on and off by the name of a state.</summary>
public sealed class StateComponent : Component
{
    readonly Dictionary<string, List<(GameObject Target, bool Active)>> stateDic = [];
    string states = "", current = "";

    /// <summary>
    /// For each state the objects that it shows, and with a "-" those that it hides; the others stay as they are:
    /// "locked: lock -gift; open: gift -lock". They lie below this one, or else around it.
    /// </summary>
    public string States
    {
        get => states;
        set
        {
            states = value;
            stateDic.Clear();
        }
    }

    /// <summary>All objects that the states of such a text name.</summary>
    public static IEnumerable<string> ObjectsOf(string states) => Split(states).SelectMany(static state => state.Skip(1)).Select(static part => part.TrimStart('-'));

    /// <summary>Empty before the first state is set.</summary>
    public string GetState() => current;

    /// <summary>Does nothing for a name that no state has.</summary>
    public void SetState(string? name)
    {
        if (stateDic.Count == 0)
            Read();
        if (name == null || !stateDic.TryGetValue(name, out var objects))
            return;
        current = name;
        foreach (var (target, active) in objects)
            target.SetActive(active);
    }

    void Read()
    {
        foreach (var parts in Split(states))
        {
            var objects = stateDic[parts[0].TrimEnd(':')] = [];
            foreach (var part in parts.Skip(1))
                if (Find(part.TrimStart('-')) is { } target)
                    objects.Add((target, part[0] != '-'));
                else
                    CLog.Error($"{this} finds no '{part.TrimStart('-')}' for its state '{parts[0]}'");
        }
    }

    GameObject? Find(string name)
    {
        for (var around = Transform; around != null; around = around.Parent)
            if (around.GameObject.FindDeep(name) is { } found)
                return found;
        return null;
    }

    static IEnumerable<string[]> Split(string states) => states.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
        .Select(static state => state.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
}
