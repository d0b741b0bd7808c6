using Zoqa.Engine;

namespace GameFrame;

/// <summary>Activates and deactivates parts of a screen or cell, depending on a named state.</summary>
public sealed class StateComponent : Component
{
    readonly Dictionary<string, List<(GameObject Target, bool Active)>> stateDic = [];
    string states = "", current = "";

    /// <summary>
    /// Objects that each state activates or, with a "-", deactivates, such as "locked: lock -gift; open: gift -lock". They are
    /// searched below this object first, then around it.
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

    /// <summary>Names of all objects in such a list of states.</summary>
    public static IEnumerable<string> ObjectsOf(string states) =>
        Split(states).SelectMany(static state => state.Skip(1)).Select(static part => part.TrimStart('-'));

    /// <summary>Name of the current state; empty until one is set.</summary>
    public string GetState() => current;

    /// <summary>Changes to a state. Unknown names are ignored.</summary>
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
