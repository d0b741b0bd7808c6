using Zoqa.Engine;

namespace GameFrame;

/// <summary>Finds the parts of a model by their names.</summary>
public sealed class ModelOutlet : Component
{
    Dictionary<string, GameObject>? nodes;

    /// <summary>The parts by their names, as of the first access.</summary>
    public IReadOnlyDictionary<string, GameObject> dicOutletInfo => nodes ??= UIOutlet.NamesBelow(GameObject);

    public Transform? GetNode(string name) => dicOutletInfo.GetValueOrDefault(name)?.Transform;

    public T? GetComponent<T>(string name) where T : class => dicOutletInfo.GetValueOrDefault(name)?.GetComponent<T>();
}
