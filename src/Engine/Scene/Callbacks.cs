/*
 * Finds by reflection which life-cycle methods a component type overrides. The Component
 * constructor asks Of for its runtime type, and the answer is cached, so later instances of that
 * type share one record.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Zoqa.Engine;

/// <summary>Which life-cycle methods a type of component overrides. The others are not called.</summary>
sealed record Callbacks(bool Start, bool FixedUpdate, bool Update, bool Animate, bool LateUpdate)
{
    static readonly ConcurrentDictionary<Type, Callbacks> known = new();

    public static Callbacks Of(Type type) => known.GetOrAdd(type, static t => new(
        Overrides(t, nameof(Component.Start)),
        Overrides(t, nameof(Component.FixedUpdate)),
        Overrides(t, nameof(Component.Update)),
        Overrides(t, nameof(Component.Animate)),
        Overrides(t, nameof(Component.LateUpdate))));

    /// <summary>
    /// GetMethod returns the most derived version, so an inherited override counts too. NonPublic
    /// is needed because these methods are protected or internal.
    /// </summary>
    static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, Type.EmptyTypes)!
            .DeclaringType != typeof(Component);
}
