using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Zoqa.Container;

/// <summary>Keeps services by name and builds them on request. The name of a type is its full name.</summary>
public interface IContainer
{
    /// <summary>Makes a service, or binds it to a value in place of what it was bound to.</summary>
    object? this[string service] { get; set; }

    IBindData? GetBind(string service);

    bool HasBind(string service);

    bool HasInstance(string service);

    /// <summary>Whether the service was built before.</summary>
    bool IsResolved(string service);

    bool CanMake(string service);

    /// <summary>Whether the service is bound as a singleton.</summary>
    bool IsStatic(string service);

    bool IsAlias(string name);

    IBindData Bind(string service, Type concrete, bool isStatic = false);

    IBindData Bind(string service, ServiceFactory concrete, bool isStatic = false);

    /// <summary>Binds a free name and returns true; for a taken one it hands out the binding that there is.</summary>
    bool BindIf(string service, ServiceFactory concrete, bool isStatic, [NotNullWhen(true)] out IBindData? binding);

    bool BindIf(string service, Type concrete, bool isStatic, [NotNullWhen(true)] out IBindData? binding);

    IMethodBind BindMethod(string method, object? target, MethodInfo methodInfo);

    /// <summary>Unbinds a method by its binding or name, or every method of a target.</summary>
    void UnbindMethod(object target);

    /// <summary>Releases a service's instance and removes its binding and aliases.</summary>
    void Unbind(string service);

    void Tag(string tag, params string[] services);

    /// <summary>Makes every service of a tag, in the order in which they were tagged.</summary>
    object?[] Tagged(string tag);

    /// <summary>Registers a finished instance as a singleton.</summary>
    object? Instance(string service, object? instance);

    /// <summary>Lets go of a singleton, named by its service or given itself. Its binding stays.</summary>
    bool Release(object? mixed);

    /// <summary>Releases every instance, the newest first, and forgets everything that was registered.</summary>
    void Flush();

    /// <summary>Calls a bound method; arguments that are not passed are made.</summary>
    object? Invoke(string method, params object?[] userParams);

    object? Call(object? target, MethodInfo methodInfo, params object?[] userParams);

    object? Make(string service, params object?[] userParams);

    /// <summary>Makes the service of a type. A built singleton is found without its name.</summary>
    object? MakeByType(Type type, params object?[] userParams);

    IContainer Alias(string alias, string service);

    /// <summary>Lets a function replace what is built for a service, or for every service when none is named.</summary>
    void Extend(string? service, Func<object?, IContainer, object?> extender);

    IContainer OnResolving(BindingCallback callback);

    IContainer OnAfterResolving(BindingCallback callback);

    IContainer OnRelease(BindingCallback callback);

    /// <summary>Adds a search for the types of services that are not bound; low priorities are asked first.</summary>
    IContainer OnFindType(Func<string, Type?> finder, int priority);

    /// <summary>Calls back with the new instance whenever a service is bound or registered anew.</summary>
    IContainer OnRebound(string service, Action<object?> watcher);

    string Type2Service(Type type);
}
