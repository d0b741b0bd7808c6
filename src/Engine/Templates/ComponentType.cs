/*
 * Examines a component type by reflection once and caches the result, so that creating components
 * and copying their values then goes through delegates. Of builds the entry for a type when it is
 * first asked for; Find gets there from a class name. The constructor picks the creation delegate
 * and wraps each property that Properties lets through in a Member.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Zoqa.Engine.Templates;

/// <summary>Creates components of one type, and lists the properties that templates and clones set.</summary>
sealed class ComponentType
{
    static readonly ConcurrentDictionary<Type, ComponentType> known = new();
    /// <summary>
    /// Filled once, at the first lookup, so types from assemblies loaded later are not found.
    /// </summary>
    static readonly Lazy<Dictionary<string, Type>> byName = new(FindAll);

    readonly Func<Component> create;

    ComponentType(Type type)
    {
        Type = type;
        // Transform types still need an entry for their members, but GameObject.Create makes the
        // transform itself, so creating one here throws.
        create = type.IsAssignableTo(typeof(Transform))
            ? () => throw new InvalidOperationException("every object already has a transform")
            : Constructor(type);
        Members = [.. Properties(type).Select(property => Member.Of(property, type))];
    }

    public Type Type { get; }

    /// <summary>The properties that templates can set, those of base types first.</summary>
    public IReadOnlyList<Member> Members { get; }

    public static ComponentType Of(Type type) => known.GetOrAdd(type, static t => new(t));

    /// <summary>Finds a component of the engine or the game by its class name without namespace.</summary>
    public static ComponentType? Find(string name) => byName.Value.TryGetValue(name, out var type) ? Of(type) : null;

    /// <summary>Whether any component has a property of this name.</summary>
    public static bool IsProperty(string name) => byName.Value.Values.Any(type =>
        type.GetMember(name, MemberTypes.Property, BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase).Length > 0);

    public Component Create() => create();

    public Member? FindMember(string name) =>
        Members.FirstOrDefault(member => member.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    static Func<Component> Constructor(Type type) => (Func<Component>)typeof(ComponentType)
        .GetMethod(nameof(New), BindingFlags.Static | BindingFlags.NonPublic)!
        .MakeGenericMethod(type).CreateDelegate(typeof(Func<Component>));

    static Component New<T>() where T : Component, new() => new T();

    /// <summary>
    /// The order matters because values are set in it: setters of base types run first. Of the
    /// properties that Transform declares, LocalPosition, LocalRotation and LocalScale remain;
    /// Position and Rotation are marked Runtime and would only set the same state again.
    /// </summary>
    static IEnumerable<PropertyInfo> Properties(Type type) => type
        .GetProperties(BindingFlags.Instance | BindingFlags.Public)
        .Where(property => property.GetMethod is { IsPublic: true } && property.SetMethod is { IsPublic: true }
            && property.GetIndexParameters().Length == 0
            && !property.PropertyType.IsAssignableTo(typeof(Delegate))
            && property.GetCustomAttribute<RuntimeAttribute>(true) == null)
        .OrderBy(property => Depth(property.DeclaringType!)).ThenBy(property => property.MetadataToken);

    /// <summary>
    /// Gives 0 for object and one more for each class below it.
    /// </summary>
    static int Depth(Type type) => type.BaseType is { } parent ? Depth(parent) + 1 : 0;

    /// <summary>
    /// Skips abstract and generic types, which New could not create from a name alone. If two
    /// classes share a name, the first one found is kept.
    /// </summary>
    static Dictionary<string, Type> FindAll()
    {
        var found = new Dictionary<string, Type>();
        var assemblies = AppDomain.CurrentDomain.GetAssemblies();
        foreach (var assembly in assemblies.Where(a => a.GetName().Name!.StartsWith("Zoqa.", StringComparison.Ordinal)))
            foreach (var type in assembly.GetTypes())
                if (!type.IsAbstract && !type.IsGenericType && type.IsAssignableTo(typeof(Component)))
                    found.TryAdd(type.Name, type);
        return found;
    }
}
