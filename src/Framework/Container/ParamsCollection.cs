/*
 * Wraps a dictionary of named arguments without copying it, so changes made here or by the
 * dictionary's owner show on both sides.
 */
using System.Collections;

namespace Zoqa.Container;

/// <summary>Arguments that are passed by name.</summary>
public interface IParams
{
    bool TryGetValue(string name, out object? value);
}

public sealed class ParamsCollection(IDictionary<string, object?> values)
    : IParams, IEnumerable<KeyValuePair<string, object?>>
{
    public ParamsCollection() : this(new Dictionary<string, object?>())
    {
    }

    public object? this[string name]
    {
        get => values[name];
        // Overwrites an existing name, whereas Add throws for a duplicate when a Dictionary is
        // wrapped.
        set => values[name] = value;
    }

    public void Add(string name, object? value) => values.Add(name, value);

    public bool Remove(string name) => values.Remove(name);

    public bool TryGetValue(string name, out object? value) => values.TryGetValue(name, out value);

    public IEnumerator<KeyValuePair<string, object?>> GetEnumerator() => values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
