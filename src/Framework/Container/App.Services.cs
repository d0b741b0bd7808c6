/*
 * Gives static access to the current application's container: each method hands its arguments to
 * the method of the same name on Current and passes on the result, if it returns one. Current is
 * read anew on each call, so calls made after it changes go to another container, and nothing here
 * carries earlier registrations over. Services are named by a string or by a type argument. The
 * usual path is to bind a service or store an instance, add callbacks, and then make the service.
 */
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Zoqa.Container;

// The operations of the current application's container.
public static partial class App
{
    /// <summary>
    /// Serves callers that hold a Type only at run time and need the string for another overload,
    /// as in HasBind(Type2Service(type)).
    /// </summary>
    public static string Type2Service(Type type) => Current.Type2Service(type);
    public static string Type2Service<TService>() => Current.Type2Service<TService>();
    public static IBindData? GetBind(string service) => Current.GetBind(service);
    public static IBindData? GetBind<TService>() => Current.GetBind<TService>();
    public static bool HasBind(string service) => Current.HasBind(service);
    public static bool HasBind<TService>() => Current.HasBind<TService>();
    public static bool HasInstance(string service) => Current.HasInstance(service);
    public static bool HasInstance<TService>() => Current.HasInstance<TService>();
    public static bool IsResolved(string service) => Current.IsResolved(service);
    public static bool IsResolved<TService>() => Current.IsResolved<TService>();
    public static bool CanMake(string service) => Current.CanMake(service);
    public static bool CanMake<TService>() => Current.CanMake<TService>();
    public static bool IsStatic(string service) => Current.IsStatic(service);
    public static bool IsStatic<TService>() => Current.IsStatic<TService>();
    public static bool IsAlias(string name) => Current.IsAlias(name);
    public static bool IsAlias<TService>() => Current.IsAlias<TService>();

    /// <summary>
    /// isStatic is false unless the caller passes true; the Bind overloads with type arguments
    /// offer no such switch.
    /// </summary>
    public static IBindData Bind(string service, Type concrete, bool isStatic = false) =>
        Current.Bind(service, concrete, isStatic);
    public static IBindData Bind(string service, ServiceFactory concrete, bool isStatic = false) =>
        Current.Bind(service, concrete, isStatic);
    public static IBindData Bind<TService>() => Current.Bind<TService>();
    /// <summary>
    /// No constraint ties TConcrete to TService, so the compiler also accepts two types that have
    /// nothing to do with each other.
    /// </summary>
    public static IBindData Bind<TService, TConcrete>() => Current.Bind<TService, TConcrete>();
    /// <summary>
    /// The shape of a lambda picks the overload: one without parameters is a plain factory, one
    /// with a single parameter receives the user parameters, and one with two is a ServiceFactory.
    /// For the last, TService must be written out, because the compiler cannot infer it from
    /// ServiceFactory.
    /// </summary>
    public static IBindData Bind<TService>(ServiceFactory factory) => Current.Bind<TService>(factory);
    public static IBindData Bind<TService>(Func<object?[], TService> factory) => Current.Bind<TService>(factory);
    public static IBindData Bind<TService>(Func<TService> factory) => Current.Bind<TService>(factory);

    /// <summary>
    /// A binding is promised only when the result is true, so check it for null after false. Unlike
    /// in Bind, isStatic must be given, because an optional parameter cannot stand before the
    /// required out parameter.
    /// </summary>
    public static bool BindIf(
        string service, ServiceFactory concrete, bool isStatic, [NotNullWhen(true)] out IBindData? binding) =>
        Current.BindIf(service, concrete, isStatic, out binding);
    public static bool BindIf(
        string service, Type concrete, bool isStatic, [NotNullWhen(true)] out IBindData? binding) =>
        Current.BindIf(service, concrete, isStatic, out binding);
    public static bool BindIf<TService>([NotNullWhen(true)] out IBindData? binding) =>
        Current.BindIf<TService>(out binding);
    public static bool BindIf<TService, TConcrete>([NotNullWhen(true)] out IBindData? binding) =>
        Current.BindIf<TService, TConcrete>(out binding);
    public static bool BindIf<TService>(ServiceFactory factory, [NotNullWhen(true)] out IBindData? binding) =>
        Current.BindIf<TService>(factory, out binding);
    public static bool BindIf<TService>(Func<object?[], TService> factory, [NotNullWhen(true)] out IBindData? binding) =>
        Current.BindIf<TService>(factory, out binding);
    public static bool BindIf<TService>(Func<TService> factory, [NotNullWhen(true)] out IBindData? binding) =>
        Current.BindIf<TService>(factory, out binding);
    public static bool BindIf(string service, ServiceFactory factory, [NotNullWhen(true)] out IBindData? binding) =>
        Current.BindIf(service, factory, out binding);

    public static IBindData Singleton<TService>() => Current.Singleton<TService>();
    public static IBindData Singleton<TService, TConcrete>() => Current.Singleton<TService, TConcrete>();
    public static IBindData Singleton<TService>(ServiceFactory factory) => Current.Singleton<TService>(factory);
    public static IBindData Singleton<TService>(Func<object?[], TService> factory) =>
        Current.Singleton<TService>(factory);
    public static IBindData Singleton<TService>(Func<TService> factory) => Current.Singleton<TService>(factory);
    /// <summary>
    /// With a string name, Singleton accepts only a ServiceFactory; a Type under a string name goes
    /// through Bind or BindIf, which take isStatic.
    /// </summary>
    public static IBindData Singleton(string service, ServiceFactory factory) => Current.Singleton(service, factory);

    public static bool SingletonIf<TService>([NotNullWhen(true)] out IBindData? binding) =>
        Current.SingletonIf<TService>(out binding);
    public static bool SingletonIf<TService, TConcrete>([NotNullWhen(true)] out IBindData? binding) =>
        Current.SingletonIf<TService, TConcrete>(out binding);
    public static bool SingletonIf<TService>(ServiceFactory factory, [NotNullWhen(true)] out IBindData? binding) =>
        Current.SingletonIf<TService>(factory, out binding);
    public static bool SingletonIf<TService>(
        Func<object?[], TService> factory, [NotNullWhen(true)] out IBindData? binding) =>
        Current.SingletonIf<TService>(factory, out binding);
    public static bool SingletonIf<TService>(Func<TService> factory, [NotNullWhen(true)] out IBindData? binding) =>
        Current.SingletonIf<TService>(factory, out binding);
    public static bool SingletonIf(string service, ServiceFactory factory, [NotNullWhen(true)] out IBindData? binding) =>
        Current.SingletonIf(service, factory, out binding);

    public static void Unbind(string service) => Current.Unbind(service);
    public static void Unbind<TService>() => Current.Unbind<TService>();
    /// <summary>
    /// The alias comes first and the service second; both are strings, so swapped arguments still
    /// compile.
    /// </summary>
    public static IContainer Alias(string alias, string service) => Current.Alias(alias, service);
    public static IContainer Alias<TAlias, TService>() => Current.Alias<TAlias, TService>();
    public static void Tag(string tag, params string[] services) => Current.Tag(tag, services);
    public static void Tag<TService>(string tag) => Current.Tag<TService>(tag);
    public static object?[] Tagged(string tag) => Current.Tagged(tag);
    public static object? Instance(string service, object? instance) => Current.Instance(service, instance);
    /// <summary>
    /// Without an explicit type argument, TService is the compile-time type of the argument: a
    /// variable of class Foo gives Foo, not an interface that Foo implements. A lone string also
    /// lands here, with string as TService, and is not taken as a service name.
    /// </summary>
    public static TService Instance<TService>(TService instance) => Current.Instance<TService>(instance);
    public static bool Release(object? mixed) => Current.Release(mixed);
    public static bool Release<TService>() => Current.Release<TService>();
    /// <summary>
    /// Chosen only with the ref keyword; an array passed without it goes to the first overload as
    /// one object. The caller's variable may hold a different array afterwards, but by the
    /// attribute not null if it was not null before.
    /// </summary>
    public static bool Release([NotNullIfNotNull(nameof(instances))] ref object?[]? instances, bool reverse = false) =>
        Current.Release(ref instances, reverse);

    /// <summary>
    /// Make("a", 1, 2) gathers 1 and 2 in an array, while a lone object array is handed over as it
    /// is, so its items become the user parameters. Cast an array to object to pass it as one
    /// value.
    /// </summary>
    public static object? Make(string service, params object?[] userParams) => Current.Make(service, userParams);
    public static TService Make<TService>(params object?[] userParams) => Current.Make<TService>(userParams);
    public static object? Make(Type type, params object?[] userParams) => Current.Make(type, userParams);
    /// <summary>
    /// The delegate comes from the container that is current at this call, not from the one that is
    /// current when the delegate runs.
    /// </summary>
    public static Func<TService> Factory<TService>(params object?[] userParams) =>
        Current.Factory<TService>(userParams);
    public static Func<object?> Factory(string service, params object?[] userParams) =>
        Current.Factory(service, userParams);

    public static IMethodBind BindMethod(string method, object? target, MethodInfo methodInfo) =>
        Current.BindMethod(method, target, methodInfo);
    /// <summary>
    /// A delegate as the second argument picks the next overload instead, since Delegate is a
    /// closer match than object.
    /// </summary>
    public static IMethodBind BindMethod(string method, object target, string? call = null) =>
        Current.BindMethod(method, target, call);
    public static IMethodBind BindMethod(string method, Delegate callback) => Current.BindMethod(method, callback);
    public static void UnbindMethod(object target) => Current.UnbindMethod(target);
    public static object? Invoke(string method, params object?[] userParams) => Current.Invoke(method, userParams);
    /// <summary>
    /// target may be null, but a bare null also converts to Delegate and then selects the overload
    /// with priority; cast it to object to get here.
    /// </summary>
    public static object? Call(object? target, MethodInfo methodInfo, params object?[] userParams) =>
        Current.Call(target, methodInfo, userParams);
    public static object? Call(object target, string method, params object?[] userParams) =>
        Current.Call(target, method, userParams);
    /// <summary>
    /// Without the priority, Call(action, "x") would be ambiguous: this overload fits the first
    /// argument better, the one with a method name the second. With it, "x" becomes a user
    /// parameter of the callback. The callback's own result is not returned.
    /// </summary>
    [OverloadResolutionPriority(1)]
    public static void Call(Delegate callback, params object?[] userParams) => Current.Call(callback, userParams);
    public static Action Wrap(Delegate? callback, params object?[] userParams) => Current.Wrap(callback, userParams);

    /// <summary>
    /// The extender receives an object and returns one, so it can hand back the same instance or a
    /// wrapper around it.
    /// </summary>
    public static void Extend(string? service, Func<object?, IContainer, object?> extender) =>
        Current.Extend(service, extender);
    public static void Extend(string? service, Func<object?, object?> extender) => Current.Extend(service, extender);
    public static void Extend<TConcrete>(Func<TConcrete, object?> extender) => Current.Extend<TConcrete>(extender);
    public static void Extend<TConcrete>(Func<TConcrete, IContainer, object?> extender) =>
        Current.Extend<TConcrete>(extender);
    public static void Extend<TService, TConcrete>(Func<TConcrete, object?> extender) =>
        Current.Extend<TService, TConcrete>(extender);
    public static void Extend<TService, TConcrete>(Func<TConcrete, IContainer, object?> extender) =>
        Current.Extend<TService, TConcrete>(extender);
    /// <summary>
    /// The finder may return null for a string that it has no type for.
    /// </summary>
    public static IContainer OnFindType(Func<string, Type?> finder, int priority) =>
        Current.OnFindType(finder, priority);
    public static IContainer OnRebound(string service, Action<object?> watcher) => Current.OnRebound(service, watcher);
    public static void Watch<TService>(Action action) => Current.Watch<TService>(action);
    public static void Watch<TService>(Action<TService> action) => Current.Watch<TService>(action);

    /// <summary>
    /// The three events below share four forms. A lambda with one parameter receives the instance,
    /// one with two receives the binding and the instance, and a type argument makes the instance
    /// typed. Calls chained on the returned IContainer go to that object and no longer through
    /// Current.
    /// </summary>
    public static IContainer OnResolving(BindingCallback callback) => Current.OnResolving(callback);
    public static IContainer OnResolving(Action<object?> callback) => Current.OnResolving(callback);
    public static IContainer OnResolving<T>(Action<T> callback) => Current.OnResolving<T>(callback);
    public static IContainer OnResolving<T>(Action<IBindData, T> callback) => Current.OnResolving<T>(callback);
    public static IContainer OnAfterResolving(BindingCallback callback) => Current.OnAfterResolving(callback);
    public static IContainer OnAfterResolving(Action<object?> callback) => Current.OnAfterResolving(callback);
    public static IContainer OnAfterResolving<T>(Action<T> callback) => Current.OnAfterResolving<T>(callback);
    public static IContainer OnAfterResolving<T>(Action<IBindData, T> callback) =>
        Current.OnAfterResolving<T>(callback);
    public static IContainer OnRelease(BindingCallback callback) => Current.OnRelease(callback);
    public static IContainer OnRelease(Action<object?> callback) => Current.OnRelease(callback);
    public static IContainer OnRelease<T>(Action<T> callback) => Current.OnRelease<T>(callback);
    public static IContainer OnRelease<T>(Action<IBindData, T> callback) => Current.OnRelease<T>(callback);
}
