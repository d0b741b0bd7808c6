using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Zoqa.Container;

/// <summary>Builds and stores services by name. The service name of a type is its full name.</summary>
public interface IContainer
{
    /// <summary>Makes the service. Assigning a value binds the service to that value, instead of its previous binding.</summary>
    object? this[string service] { get; set; }

    IBindData? GetBind(string service);

    bool HasBind(string service);

    bool HasInstance(string service);

    /// <summary>Whether the service has been built at least once, or has an instance.</summary>
    bool IsResolved(string service);

    bool CanMake(string service);

    /// <summary>Whether the service is bound as a singleton.</summary>
    bool IsStatic(string service);

    bool IsAlias(string name);

    IBindData Bind(string service, Type concrete, bool isStatic = false);

    IBindData Bind(string service, ServiceFactory concrete, bool isStatic = false);

    /// <summary>Binds a service whose name is free. Otherwise, returns false and the existing binding, if any.</summary>
    bool BindIf(string service, ServiceFactory concrete, bool isStatic, [NotNullWhen(true)] out IBindData? binding);

    bool BindIf(string service, Type concrete, bool isStatic, [NotNullWhen(true)] out IBindData? binding);

    IMethodBind BindMethod(string method, object? target, MethodInfo methodInfo);

    /// <summary>Unbinds a method, given its binding or its name, or all methods of an object.</summary>
    void UnbindMethod(object target);

    /// <summary>Releases a service's instance and removes its binding and aliases.</summary>
    void Unbind(string service);

    void Tag(string tag, params string[] services);

    /// <summary>Makes all services with a tag, in the order in which they were tagged.</summary>
    object?[] Tagged(string tag);

    /// <summary>Registers an existing object as a singleton.</summary>
    object? Instance(string service, object? instance);

    /// <summary>Releases a singleton, given its service name or the instance itself. The binding stays.</summary>
    bool Release(object? mixed);

    /// <summary>Releases all instances, newest first, and removes all bindings, aliases and tags.</summary>
    void Flush();

    /// <summary>Calls a bound method. The container provides the arguments that are not passed.</summary>
    object? Invoke(string method, params object?[] userParams);

    object? Call(object? target, MethodInfo methodInfo, params object?[] userParams);

    object? Make(string service, params object?[] userParams);

    /// <summary>Makes the service of a type. For existing singletons, this is faster than <see cref="Make"/>.</summary>
    object? MakeByType(Type type, params object?[] userParams);

    IContainer Alias(string alias, string service);

    /// <summary>
    /// Adds a function that can change or replace each instance built for a service. Without a service name, it applies to all
    /// services.
    /// </summary>
    void Extend(string? service, Func<object?, IContainer, object?> extender);

    /// <summary>Adds a callback for new instances of any service. Callbacks of the service itself are called first.</summary>
    IContainer OnResolving(BindingCallback callback);

    /// <summary>Adds a callback that is called after those of <see cref="OnResolving"/>.</summary>
    IContainer OnAfterResolving(BindingCallback callback);

    /// <summary>Adds a callback for instances that are about to be released.</summary>
    IContainer OnRelease(BindingCallback callback);

    /// <summary>Adds a function that finds the type of an unbound service. Lower priorities are asked first.</summary>
    IContainer OnFindType(Func<string, Type?> finder, int priority);

    /// <summary>Calls a function with the new instance whenever the service is bound or registered again.</summary>
    IContainer OnRebound(string service, Action<object?> watcher);

    string Type2Service(Type type);
}
