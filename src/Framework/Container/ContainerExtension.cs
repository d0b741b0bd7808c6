using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Zoqa.Container;

/// <summary>Overloads of the container's operations that take types instead of service names, or simpler callbacks.</summary>
public static class ContainerExtension
{
    extension(IContainer container)
    {
        public string Type2Service<TService>() => container.Type2Service(typeof(TService));
        public IBindData? GetBind<TService>() => container.GetBind(container.Type2Service<TService>());
        public bool HasBind<TService>() => container.HasBind(container.Type2Service<TService>());
        public bool HasInstance<TService>() => container.HasInstance(container.Type2Service<TService>());
        public bool IsResolved<TService>() => container.IsResolved(container.Type2Service<TService>());
        public bool CanMake<TService>() => container.CanMake(container.Type2Service<TService>());
        public bool IsStatic<TService>() => container.IsStatic(container.Type2Service<TService>());
        public bool IsAlias<TService>() => container.IsAlias(container.Type2Service<TService>());

        public IContainer Alias<TAlias, TService>() =>
            container.Alias(container.Type2Service<TAlias>(), container.Type2Service<TService>());
        public void Unbind<TService>() => container.Unbind(container.Type2Service<TService>());
        public void Tag<TService>(string tag) => container.Tag(tag, container.Type2Service<TService>());
        public TService Instance<TService>(TService instance) =>
            (TService)container.Instance(container.Type2Service<TService>(), instance)!;
        public bool Release<TService>() => container.Release(container.Type2Service<TService>());

        public IBindData Bind<TService>() =>
            container.Bind(container.Type2Service<TService>(), typeof(TService), isStatic: false);
        public IBindData Bind<TService, TConcrete>() =>
            container.Bind(container.Type2Service<TService>(), typeof(TConcrete), isStatic: false);
        public IBindData Bind<TService>(ServiceFactory factory) =>
            container.Bind(container.Type2Service<TService>(), Adapters.Required(factory), isStatic: false);
        public IBindData Bind<TService>(Func<object?[], TService> factory) =>
            container.Bind(container.Type2Service<TService>(), Adapters.Factory(factory), isStatic: false);
        public IBindData Bind<TService>(Func<TService> factory) =>
            container.Bind(container.Type2Service<TService>(), Adapters.Factory(factory), isStatic: false);

        public bool BindIf<TService>([NotNullWhen(true)] out IBindData? binding) =>
            container.BindIf(container.Type2Service<TService>(), typeof(TService), isStatic: false, out binding);
        public bool BindIf<TService, TConcrete>([NotNullWhen(true)] out IBindData? binding) =>
            container.BindIf(container.Type2Service<TService>(), typeof(TConcrete), isStatic: false, out binding);
        public bool BindIf<TService>(ServiceFactory factory, [NotNullWhen(true)] out IBindData? binding) =>
            container.BindIf(container.Type2Service<TService>(), Adapters.Required(factory), isStatic: false, out binding);
        public bool BindIf<TService>(Func<object?[], TService> factory, [NotNullWhen(true)] out IBindData? binding) =>
            container.BindIf(container.Type2Service<TService>(), Adapters.Factory(factory), isStatic: false, out binding);
        public bool BindIf<TService>(Func<TService> factory, [NotNullWhen(true)] out IBindData? binding) =>
            container.BindIf(container.Type2Service<TService>(), Adapters.Factory(factory), isStatic: false, out binding);
        public bool BindIf(string service, ServiceFactory factory, [NotNullWhen(true)] out IBindData? binding) =>
            container.BindIf(service, factory, isStatic: false, out binding);

        public IBindData Singleton<TService>() =>
            container.Bind(container.Type2Service<TService>(), typeof(TService), isStatic: true);
        public IBindData Singleton<TService, TConcrete>() =>
            container.Bind(container.Type2Service<TService>(), typeof(TConcrete), isStatic: true);
        public IBindData Singleton<TService>(ServiceFactory factory) =>
            container.Bind(container.Type2Service<TService>(), Adapters.Required(factory), isStatic: true);
        public IBindData Singleton<TService>(Func<object?[], TService> factory) =>
            container.Bind(container.Type2Service<TService>(), Adapters.Factory(factory), isStatic: true);
        public IBindData Singleton<TService>(Func<TService> factory) =>
            container.Bind(container.Type2Service<TService>(), Adapters.Factory(factory), isStatic: true);
        public IBindData Singleton(string service, ServiceFactory factory) =>
            container.Bind(service, factory, isStatic: true);

        public bool SingletonIf<TService>([NotNullWhen(true)] out IBindData? binding) =>
            container.BindIf(container.Type2Service<TService>(), typeof(TService), isStatic: true, out binding);
        public bool SingletonIf<TService, TConcrete>([NotNullWhen(true)] out IBindData? binding) =>
            container.BindIf(container.Type2Service<TService>(), typeof(TConcrete), isStatic: true, out binding);
        public bool SingletonIf<TService>(ServiceFactory factory, [NotNullWhen(true)] out IBindData? binding) =>
            container.BindIf(container.Type2Service<TService>(), factory, isStatic: true, out binding);
        public bool SingletonIf<TService>(Func<object?[], TService> factory, [NotNullWhen(true)] out IBindData? binding) =>
            container.BindIf(container.Type2Service<TService>(), Adapters.Factory(factory), isStatic: true, out binding);
        public bool SingletonIf<TService>(Func<TService> factory, [NotNullWhen(true)] out IBindData? binding) =>
            container.BindIf(container.Type2Service<TService>(), Adapters.Factory(factory), isStatic: true, out binding);
        public bool SingletonIf(string service, ServiceFactory factory, [NotNullWhen(true)] out IBindData? binding) =>
            container.BindIf(service, factory, isStatic: true, out binding);

        /// <summary>Binds a public method of an object under a name.</summary>
        /// <param name="call">Name of the method in the class. Default: last part of the name, as Echo in "Shop.Echo".</param>
        public IMethodBind BindMethod(string method, object target, string? call = null)
        {
            Guard.ParameterNotNull(method, nameof(method));
            Guard.ParameterNotNull(target, nameof(target));
            return container.BindMethod(method, target, target.GetType().GetMethod(call ?? Str.Method(method))!);
        }

        public IMethodBind BindMethod(string method, Delegate callback)
        {
            Guard.Requires<ArgumentNullException>(method is not null);
            Guard.Requires<ArgumentNullException>(callback is not null);
            return container.BindMethod(method, callback.Target, callback.Method);
        }

        /// <summary>Calls a public method of an object by the method's name.</summary>
        public object? Call(object target, string method, params object?[] userParams)
        {
            Guard.ParameterNotNull(method, nameof(method));
            Guard.ParameterNotNull(target, nameof(target));
            var methodInfo = target.GetType().GetMethod(method)
                ?? throw new LogicException($"Function \"{method}\" not found.");
            return container.Call(target, methodInfo, userParams);
        }

        /// <summary>Calls a function. The container provides the arguments that are not passed.</summary>
        [OverloadResolutionPriority(1)]
        public void Call(Delegate callback, params object?[] userParams)
        {
            Guard.Requires<ArgumentNullException>(callback is not null);
            container.Call(callback.Target, callback.Method, userParams);
        }

        /// <summary>Returns an action that calls the function with these arguments.</summary>
        public Action Wrap(Delegate? callback, params object?[] userParams) => () =>
        {
            if (callback is not null)
                container.Call(callback, userParams);
        };

        public TService Make<TService>(params object?[] userParams) =>
            (TService)container.MakeByType(typeof(TService), userParams)!;

        /// <summary>Makes an instance of a type. A type that is not bound yet is bound to itself first.</summary>
        public object? Make(Type type, params object?[] userParams)
        {
            container.BindIf(container.Type2Service(type), type, isStatic: false, out _);
            return container.MakeByType(type, userParams);
        }

        public Func<TService> Factory<TService>(params object?[] userParams) =>
            () => container.Make<TService>(userParams);
        public Func<object?> Factory(string service, params object?[] userParams) =>
            () => container.Make(service, userParams);

        /// <summary>
        /// Releases several instances, in the given or in reverse order. Afterwards, the array contains only those that the
        /// container does not know.
        /// </summary>
        /// <returns>Whether all instances were released.</returns>
        public bool Release([NotNullIfNotNull(nameof(instances))] ref object?[]? instances, bool reverse = false)
        {
            if (instances is null or [])
                return true;

            var kept = (reverse ? instances.Reverse() : instances)
                .Where(instance => instance is not null && !container.Release(instance))
                .ToArray();
            if (reverse)
                Array.Reverse(kept);
            instances = kept;
            return kept.Length == 0;
        }

        public void Extend(string? service, Func<object?, object?> extender) =>
            container.Extend(service, (instance, _) => extender(instance));

        /// <summary>Extends all instances of a type, no matter for which service they were built.</summary>
        public void Extend<TConcrete>(Func<TConcrete, IContainer, object?> extender) =>
            container.Extend(null, (instance, owner) => instance is TConcrete typed ? extender(typed, owner) : instance);
        public void Extend<TConcrete>(Func<TConcrete, object?> extender) =>
            container.Extend<TConcrete>((instance, _) => extender(instance));

        /// <summary>Extends a service. All of its instances have to be of type <typeparamref name="TConcrete"/>.</summary>
        public void Extend<TService, TConcrete>(Func<TConcrete, IContainer, object?> extender) =>
            container.Extend(
                container.Type2Service<TService>(), (instance, owner) => extender((TConcrete)instance!, owner));
        public void Extend<TService, TConcrete>(Func<TConcrete, object?> extender) =>
            container.Extend<TService, TConcrete>((instance, _) => extender(instance));

        /// <summary>Runs an action whenever the service is bound or registered again.</summary>
        public void Watch<TService>(Action action)
        {
            Guard.Requires<ArgumentNullException>(action is not null);
            container.Watch<TService>(_ => action());
        }

        public void Watch<TService>(Action<TService> action)
        {
            Guard.Requires<ArgumentNullException>(action is not null);
            container.OnRebound(container.Type2Service<TService>(), instance => action((TService)instance!));
        }

        public IContainer OnResolving(Action<object?> callback) => container.OnResolving(Adapters.Callback(callback));
        public IContainer OnResolving<T>(Action<T> callback) => container.OnResolving(Adapters.Callback(callback));
        public IContainer OnResolving<T>(Action<IBindData, T> callback) =>
            container.OnResolving(Adapters.Callback(callback));

        public IContainer OnAfterResolving(Action<object?> callback) =>
            container.OnAfterResolving(Adapters.Callback(callback));
        public IContainer OnAfterResolving<T>(Action<T> callback) =>
            container.OnAfterResolving(Adapters.Callback(callback));
        public IContainer OnAfterResolving<T>(Action<IBindData, T> callback) =>
            container.OnAfterResolving(Adapters.Callback(callback));

        public IContainer OnRelease(Action<object?> callback) => container.OnRelease(Adapters.Callback(callback));
        public IContainer OnRelease<T>(Action<T> callback) => container.OnRelease(Adapters.Callback(callback));
        public IContainer OnRelease<T>(Action<IBindData, T> callback) =>
            container.OnRelease(Adapters.Callback(callback));
    }
}
