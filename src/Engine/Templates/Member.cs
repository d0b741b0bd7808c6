using System.Reflection;

namespace Zoqa.Engine.Templates;

/// <summary>A property of a component that templates set and clones copy. Its delegates are faster than reflection.</summary>
abstract class Member(PropertyInfo property)
{
    public string Name { get; } = property.Name;

    public Type Type { get; } = property.PropertyType;

    /// <summary>Whether the value is an object or component. A clone then refers to its own copy of it.</summary>
    public bool IsReference { get; } = IsObjectOrComponent(property.PropertyType);

    public static Member Of(PropertyInfo property, Type component) => (Member)Activator.CreateInstance(
        typeof(Member<,>).MakeGenericType(component, property.PropertyType), property)!;

    public abstract void Copy(Component from, Component to);

    public abstract object? Get(Component component);

    public abstract void Set(Component component, object? value);

    /// <summary>Returns an <see cref="Action{T}"/> of the property's type, which sets it on a component.</summary>
    public abstract Delegate Setter(Component component);

    static bool IsObjectOrComponent(Type type) => type == typeof(GameObject) || type.IsAssignableTo(typeof(Component));
}

sealed class Member<TComponent, TValue>(PropertyInfo property) : Member(property) where TComponent : Component
{
    readonly Func<TComponent, TValue> get = property.GetMethod!.CreateDelegate<Func<TComponent, TValue>>();
    readonly Action<TComponent, TValue> set = property.SetMethod!.CreateDelegate<Action<TComponent, TValue>>();

    public override void Copy(Component from, Component to) => set((TComponent)to, get((TComponent)from));

    public override object? Get(Component component) => get((TComponent)component);

    public override void Set(Component component, object? value) => set((TComponent)component, (TValue)value!);

    public override Delegate Setter(Component component)
    {
        var target = (TComponent)component;
        return new Action<TValue>(value => set(target, value));
    }
}
