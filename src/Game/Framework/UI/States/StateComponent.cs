using Zoqa.Engine;

namespace GameFrame;

/// <summary>Switches the parts of a screen or cell on and off by the name of a state.</summary>
public sealed class StateComponent : Component
{
    readonly Dictionary<string, List<(GameObject Target, bool Active)>> stateDic = [];
    string states = "", current = "";

    /// <summary>
    /// For each state the objects below this one that it shows, and with a "-" those that it hides; the others stay as they
    /// are: "locked: lock -gift; open: gift -lock".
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

    /// <summary>Empty before the first state is set.</summary>
    public string GetState() => current;

    /// <summary>Does nothing for a name that no state has.</summary>
    public void SetState(string name)
    {
        if (stateDic.Count == 0)
            Read();
        if (!stateDic.TryGetValue(name, out var objects))
            return;
        current = name;
        foreach (var (target, active) in objects)
            target.SetActive(active);
    }

    void Read()
    {
        foreach (var state in states.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = state.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            var objects = stateDic[parts[0].TrimEnd(':')] = [];
            foreach (var part in parts.Skip(1))
                if (GameObject.FindDeep(part.TrimStart('-')) is { } target)
                    objects.Add((target, part[0] != '-'));
                else
                    CLog.Error($"{this} finds no '{part.TrimStart('-')}' for its state '{parts[0]}'");
        }
    }
}
