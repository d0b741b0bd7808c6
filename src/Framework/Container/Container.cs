using System.Diagnostics.CodeAnalysis;
using Extender = System.Func<object?, Zoqa.Container.IContainer, object?>;

namespace Zoqa.Container;

/// <summary>The usual implementation of <see cref="IContainer"/>.</summary>
public partial class Container : IContainer
{
    /// <summary>Characters that a service name must not contain, except as its first character.</summary>
    const string ForbiddenCharacters = "@:$";

    /// <summary>Key of the extenders that apply to all services.</summary>
    const string AllServices = "";

    // By the name of the service.
    readonly Dictionary<string, BindData> bindings = [];
    readonly Dictionary<string, List<Extender>> extenders = [];
    readonly Dictionary<string, List<Action<object?>>> reboundWatchers = [];

    /// <summary>Names of the services, by their aliases.</summary>
    readonly Dictionary<string, string> aliases = [];

    /// <summary>Names of the services with each tag.</summary>
    readonly Dictionary<string, List<string>> tags = [];

    /// <summary>Names of the services that were built at least once.</summary>
    readonly HashSet<string> builtServices = [];

    /// <summary>The instances of static services, by the name of the service.</summary>
    readonly Dictionary<string, object?> instances = [];

    readonly Dictionary<object, string> servicesByInstance = [];

    /// <summary>Cache for <see cref="MakeByType"/>. Emptied whenever an instance is added or removed.</summary>
    readonly Dictionary<Type, object?> instancesByType = [];

    /// <summary>
    /// Names of the services in the order of their first instances. <see cref="Flush"/> releases the last one first.
    /// </summary>
    readonly SortSet<string, int> instanceOrder = new();

    /// <summary>Score of the next service in <see cref="instanceOrder"/>.</summary>
    int instanceCounter;

    /// <summary>Functions that find the type for the name of a service, in the order of their priority.</summary>
    readonly SortSet<Func<string, Type?>, int> typeFinders = new();

    readonly Dictionary<string, Type?> typeCache = [];

    BindingCallback? onResolving;
    BindingCallback? onAfterResolving;
    BindingCallback? onRelease;

    /// <summary>Whether <see cref="Flush"/> is running. The container cannot be changed during that time.</summary>
    bool isFlushing;

    public object? this[string service]
    {
        get => Make(service);
        set
        {
            Unbind(service);
            Bind(service, (_, _) => value);
        }
    }

    public virtual string Type2Service(Type type) => type.ToString();

    public IBindData? GetBind(string service) =>
        string.IsNullOrEmpty(service) ? null : bindings.GetValueOrDefault(NormalizeService(service));

    public bool HasBind(string service) => GetBind(service) is not null;

    public bool IsStatic(string service) => GetBind(service) is { IsStatic: true };

    public bool IsAlias(string name) => aliases.ContainsKey(name.Trim());

    public bool HasInstance(string service)
    {
        Guard.ParameterNotNull(service, nameof(service));
        return instances.ContainsKey(NormalizeService(service));
    }

    public bool IsResolved(string service)
    {
        Guard.ParameterNotNull(service, nameof(service));
        return builtServices.Contains(service) || instances.ContainsKey(service);
    }

    public bool CanMake(string service)
    {
        Guard.ParameterNotNull(service, nameof(service));
        service = NormalizeService(service);
        if (bindings.ContainsKey(service) || instances.ContainsKey(service))
            return true;

        var type = FindServiceType(service);
        return !IsSimpleType(type) && !IsUnbuildableType(type);
    }

    public IBindData Bind(string service, Type concrete, bool isStatic = false)
    {
        if (concrete is null)
            throw new ArgumentException($"参数{nameof(concrete)} 不能为空");
        if (IsUnbuildableType(concrete))
            throw new LogicException($"类型{concrete} 是不可构建的类型");
        return Bind(service, FactoryOf(service, concrete), isStatic);
    }

    public IBindData Bind(string service, ServiceFactory concrete, bool isStatic = false)
    {
        Guard.ParameterNotNull(service, nameof(service));
        Guard.ParameterNotNull(concrete, nameof(concrete));
        CheckServiceName(service);
        CheckNotFlushing();
        service = service.Trim();
        if (bindings.ContainsKey(service))
            throw new LogicException($"需要添加的绑定的服务{service} 已经存在");
        if (instances.ContainsKey(service))
            throw new LogicException($"单例服务 {service} 已经存在");
        if (aliases.ContainsKey(service))
            throw new LogicException("绑定的服务名称已被别名使用");

        var binding = new BindData(this, service, concrete, isStatic);
        bindings.Add(service, binding);
        if (IsResolved(service))
            RebuildAfterBinding(binding);
        return binding;
    }

    public bool BindIf(
        string service, Type concrete, bool isStatic, [NotNullWhen(true)] out IBindData? binding)
    {
        binding = null;
        return !IsUnbuildableType(concrete)
            && BindIf(service, FactoryOf(service, concrete), isStatic, out binding);
    }

    public bool BindIf(
        string service, ServiceFactory concrete, bool isStatic, [NotNullWhen(true)] out IBindData? binding)
    {
        binding = GetBind(service);
        if (binding is not null || HasInstance(service) || IsAlias(service))
            return false;

        binding = Bind(service, concrete, isStatic);
        return true;
    }

    public void Unbind(string service) => GetBind(service)?.Unbind();

    public IContainer Alias(string alias, string service)
    {
        Guard.ParameterNotNull(alias, nameof(alias));
        Guard.ParameterNotNull(service, nameof(service));
        if (alias == service)
            throw new LogicException($"别名与服务名不能一致，{alias}");

        CheckNotFlushing();
        alias = alias.Trim();
        service = NormalizeService(service);
        if (aliases.ContainsKey(alias))
            throw new LogicException($"别名{alias} 已存在");
        if (bindings.ContainsKey(alias) || instances.ContainsKey(alias))
            throw new LogicException($"别名{alias}已被用作服务名");
        if (!bindings.ContainsKey(service) && !instances.ContainsKey(service))
            throw new LogicException(
                "在你使用服务别名前，必须Bind或者Instance一个服务.(简而言之，对服务使用别名之前，这个服务必须存在)");

        aliases.Add(alias, service);
        return this;
    }

    public void Tag(string tag, params string[] services)
    {
        Guard.ParameterNotNull(tag, nameof(tag));
        CheckNotFlushing();
        GetOrAddList(tags, tag).AddRange(services.Where(service => !string.IsNullOrEmpty(service)));
    }

    public object?[] Tagged(string tag)
    {
        Guard.ParameterNotNull(tag, nameof(tag));
        return tags.TryGetValue(tag, out var services)
            ? [.. services.Select(service => Make(service))]
            : throw new LogicException($"Tag{tag} 不存在");
    }

    public object? Instance(string service, object? instance)
    {
        Guard.ParameterNotNull(service, nameof(service));
        CheckNotFlushing();
        CheckServiceName(service);
        service = NormalizeService(service);
        if (HasBind(service) && !IsStatic(service))
            throw new LogicException($"服务{service} 不是静态单例");

        NotifyResolved(GetBindOrTransient(service), instance);
        CheckOwner(service, instance);
        if (instances.TryGetValue(service, out var old) && !ReferenceEquals(old, instance))
            ReleaseInstance(service);
        StoreInstance(service, instance);
        if (!instanceOrder.Contains(service))
            instanceOrder.Add(service, instanceCounter++);
        RunReboundWatchers(service, instance);
        return instance;
    }

    public bool Release(object? mixed)
    {
        if (mixed is string name && ReleaseInstance(NormalizeService(name)))
            return true;
        return mixed is not null
            && servicesByInstance.TryGetValue(mixed, out var service)
            && ReleaseInstance(service);
    }

    public void Extend(string? service, Extender extender)
    {
        Guard.Requires<ArgumentNullException>(extender is not null);
        CheckNotFlushing();
        service = string.IsNullOrEmpty(service) ? AllServices : NormalizeService(service);
        if (instances.TryGetValue(service, out var instance))
        {
            instance = extender(instance, this);
            CheckOwner(service, instance);
            StoreInstance(service, instance);
            RunReboundWatchers(service, instance);
            return;
        }

        GetOrAddList(extenders, service).Add(extender);
        if (IsResolved(service))
            RunReboundWatchers(service);
    }

    /// <summary>Removes the extenders of a service. An existing instance is released, to be built again without them.</summary>
    public void ClearExtenders(string service)
    {
        CheckNotFlushing();
        service = NormalizeService(service);
        extenders.Remove(service);
        if (!IsResolved(service))
            return;

        ReleaseInstance(service);
        RunReboundWatchers(service);
    }

    public IContainer OnResolving(BindingCallback callback) => AddCallback(ref onResolving, callback);

    public IContainer OnAfterResolving(BindingCallback callback) => AddCallback(ref onAfterResolving, callback);

    public IContainer OnRelease(BindingCallback callback) => AddCallback(ref onRelease, callback);

    public IContainer OnFindType(Func<string, Type?> finder, int priority)
    {
        Guard.Requires<ArgumentNullException>(finder is not null);
        CheckNotFlushing();
        typeFinders.Add(finder, priority);
        typeCache.Clear();
        return this;
    }

    public IContainer OnRebound(string service, Action<object?> watcher)
    {
        Guard.Requires<ArgumentNullException>(watcher is not null);
        CheckNotFlushing();
        service = NormalizeService(service);
        if (!IsResolved(service) && !CanMake(service))
            throw new LogicException("在你想使用重绑定（关注）之前，你需要绑定(Bind) 或 实例化(Instance)服务");

        GetOrAddList(reboundWatchers, service).Add(watcher);
        return this;
    }

    public void Flush()
    {
        isFlushing = true;
        try
        {
            foreach (var service in instanceOrder.GetIterator(forward: false))
                ReleaseInstance(service);
            Guard.Requires<AssertException>(instances.Count == 0);

            tags.Clear();
            aliases.Clear();
            bindings.Clear();
            onResolving = null;
            onRelease = null;
            extenders.Clear();
            builtServices.Clear();
            typeFinders.Clear();
            typeCache.Clear();
            reboundWatchers.Clear();
            methods.Clear();
            instanceOrder.Clear();
            instanceCounter = 0;
        }
        finally
        {
            isFlushing = false;
        }
    }

    internal void RemoveBinding(BindData binding)
    {
        CheckNotFlushing();
        if (bindings.GetValueOrDefault(binding.Service) != binding)
            return;

        ReleaseInstance(binding.Service);
        foreach (var (alias, _) in aliases.Where(pair => pair.Value == binding.Service).ToArray())
            aliases.Remove(alias);
        bindings.Remove(binding.Service);
    }

    static List<T> GetOrAddList<T>(Dictionary<string, List<T>> lists, string key)
    {
        if (!lists.TryGetValue(key, out var list))
            lists.Add(key, list = []);
        return list;
    }

    string NormalizeService(string name)
    {
        name = name.Trim();
        return aliases.GetValueOrDefault(name, name);
    }

    void CheckNotFlushing()
    {
        if (isFlushing)
            throw new LogicException("容器正在重置");
    }

    static void CheckServiceName(string name)
    {
        var found = name.AsSpan(Math.Min(1, name.Length)).IndexOfAny(ForbiddenCharacters);
        if (found >= 0)
            throw new LogicException($"服务名称{name} 包含禁用字符 {name[found + 1]},请用别名替代");
    }

    BindData GetBindOrTransient(string service) =>
        bindings.GetValueOrDefault(service) ?? new BindData(this, service, concrete: null, isStatic: false);

    IContainer AddCallback(ref BindingCallback? callbacks, BindingCallback callback)
    {
        Guard.Requires<ArgumentNullException>(callback is not null);
        CheckNotFlushing();
        callbacks += callback;
        return this;
    }

    void NotifyResolved(BindData binding, object? instance)
    {
        binding.Resolving?.Invoke(binding, instance);
        onResolving?.Invoke(binding, instance);
        binding.AfterResolving?.Invoke(binding, instance);
        onAfterResolving?.Invoke(binding, instance);
    }

    /// <summary>
    /// Called when a service that was built before is bound again. Passes an instance of the new binding to the watchers; if that
    /// fails, removes the binding.
    /// </summary>
    void RebuildAfterBinding(BindData binding)
    {
        try
        {
            if (binding.IsStatic)
                Make(binding.Service);
            else
                RunReboundWatchers(binding.Service);
        }
        catch
        {
            binding.Unbind();
            throw;
        }
    }

    void CheckOwner(string service, object? instance)
    {
        if (instance is not null && servicesByInstance.TryGetValue(instance, out var owner) && owner != service)
            throw new LogicException($"实例已被注册为单例 服务名：{owner}");
    }

    void StoreInstance(string service, object? instance)
    {
        if (instances.GetValueOrDefault(service) is { } old)
            servicesByInstance.Remove(old);
        if (instance is not null)
            servicesByInstance[instance] = service;
        instances[service] = instance;
        instancesByType.Clear();
    }

    bool ReleaseInstance(string service)
    {
        if (!instances.TryGetValue(service, out var instance))
            return false;

        var binding = GetBindOrTransient(service);
        binding.Released?.Invoke(binding, instance);
        onRelease?.Invoke(binding, instance);
        if (instance is not null)
        {
            servicesByInstance.Remove(instance);
            (instance as IDisposable)?.Dispose();
        }

        instances.Remove(service);
        instancesByType.Clear();
        if (!reboundWatchers.ContainsKey(service))
            instanceOrder.Remove(service);
        return true;
    }

    void RunReboundWatchers(string service)
    {
        if (reboundWatchers.ContainsKey(service))
            RunReboundWatchers(service, Make(service));
    }

    void RunReboundWatchers(string service, object? instance)
    {
        if (!reboundWatchers.TryGetValue(service, out var watchers))
            return;

        for (var i = 0; i < watchers.Count; i++)
            watchers[i](i == 0 || IsStatic(service) ? instance : Make(service));
    }
}
