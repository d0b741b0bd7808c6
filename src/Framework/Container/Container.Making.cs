using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Reflection;
using System.Runtime.ExceptionServices;

namespace Zoqa.Container;

// Builds services, and provides what their constructors, methods and properties need.
public partial class Container
{
    const int MaxUserParams = 255;

    /// <summary>Names of the services that are being built, each because the one before needs it.</summary>
    readonly Stack<string> buildStack = [];

    public object? Make(string service, params object?[] userParams)
    {
        CheckConstructAllowed(nameof(Make));
        Guard.ParameterNotNull(service, nameof(service));
        return Resolve(NormalizeService(service), userParams);
    }

    public object? MakeByType(Type type, params object?[] userParams)
    {
        CheckConstructAllowed(nameof(Make));
        if (instancesByType.TryGetValue(type, out var instance))
            return instance;

        var service = NormalizeService(Type2Service(type));
        instance = Resolve(service, userParams);
        if (instances.TryGetValue(service, out var singleton))
            instancesByType[type] = singleton;
        return instance;
    }

    /// <summary>Throws an exception if making services and calling methods is not allowed at the moment.</summary>
    protected virtual void CheckConstructAllowed(string operation)
    {
    }

    static bool IsSimpleType(Type? type) => type is null || type.IsPrimitive || type == typeof(string);

    static bool IsUnbuildableType([NotNullWhen(false)] Type? type) =>
        type is null || type.IsAbstract || type.IsArray || type.IsEnum || IsNullableValue(type);

    static bool IsNullableValue(Type type) => Nullable.GetUnderlyingType(type) is not null;

    static bool IsAssignable(Type type, [NotNullWhen(false)] object? value) =>
        value is null || type.IsInstanceOfType(value);

    object? Resolve(string service, object?[] userParams)
    {
        if (instances.TryGetValue(service, out var instance))
            return instance;
        if (buildStack.Contains(service))
            throw new LogicException($"检测构建服务时的循环依赖：{service}{BuildStackMessage()}");

        buildStack.Push(service);
        try
        {
            var binding = GetBindOrTransient(service);
            instance = ApplyExtenders(service, Build(binding, userParams));
            instance = ApplyExtenders(AllServices, instance);
            if (binding.IsStatic)
                Instance(service, instance);
            else
                NotifyResolved(binding, instance);
            builtServices.Add(service);
            return instance;
        }
        finally
        {
            buildStack.Pop();
        }
    }

    object Build(BindData binding, object?[] userParams)
    {
        var instance = binding.Concrete is { } concrete
            ? concrete(this, userParams)
            : Construct(binding, FindServiceType(binding.Service), userParams);
        if (instance is null)
            throw MakeBuildFailedError(binding.Service, FindServiceType(binding.Service));

        InjectProperties(binding, instance);
        return instance;
    }

    object? ApplyExtenders(string service, object? instance)
    {
        foreach (var extender in extenders.GetValueOrDefault(service) ?? [])
            instance = extender(instance, this);
        return instance;
    }

    Type? FindServiceType(string service)
    {
        if (typeCache.TryGetValue(service, out var type))
            return type;

        foreach (var find in typeFinders)
            type ??= find(service);
        typeCache[service] = type;
        return type;
    }

    ServiceFactory FactoryOf(string service, Type type) =>
        (_, userParams) => Construct(GetBindOrTransient(service.Trim()), type, userParams);

    object? Construct(Bindable binding, Type? type, object?[] userParams)
    {
        if (IsUnbuildableType(type))
            return null;

        var (constructor, arguments) = SelectConstructor(binding, type, userParams);
        try
        {
            return constructor is null
                ? Activator.CreateInstance(type)
                : constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, arguments, null);
        }
        catch (Exception exception)
        {
            throw MakeBuildFailedError(binding.Service, type, exception);
        }
    }

    /// <summary>Finds the first public constructor for which all arguments are available.</summary>
    (ConstructorInfo? Constructor, object?[] Arguments) SelectConstructor(
        Bindable binding, Type type, object?[] userParams)
    {
        ExceptionDispatchInfo? firstFailure = null;
        foreach (var constructor in type.GetConstructors())
        {
            try
            {
                return (constructor, CollectArguments(binding, constructor, userParams));
            }
            catch (Exception exception)
            {
                firstFailure ??= ExceptionDispatchInfo.Capture(exception);
            }
        }

        firstFailure?.Throw();
        return (null, []);
    }

    object?[] CollectArguments(Bindable binding, MethodBase method, object?[] userParams)
    {
        var named = userParams.OfType<IParams>().ToArray();
        var unused = userParams.ToList();
        return Array.ConvertAll(
            method.GetParameters(), parameter => CollectArgument(binding, parameter, named, unused));
    }

    object? CollectArgument(Bindable binding, ParameterInfo parameter, IParams[] named, List<object?> unused)
    {
        var type = parameter.ParameterType;
        var value = FindNamed(named, parameter) ?? TakeAllUnused(unused, type) ?? TakeConvertible(unused, type);
        var source = "从用户传入参数中注入参数";
        if (value is null)
        {
            value = ResolveArgument(binding, parameter);
            source = $"构建的服务是{Type2Service(type)}";
        }

        return IsAssignable(type, value)
            ? value
            : throw new UnresolvableException(
                $"服务{binding.Service} 参数的注入类型必须是{type}, 但是实例是{value.GetType()} 类型. {source}");
    }

    object? FindNamed(IParams[] named, ParameterInfo parameter)
    {
        foreach (var table in named)
        {
            if (table.TryGetValue(parameter.Name ?? "", out var value) && ConvertValue(ref value, parameter.ParameterType))
                return value;
        }

        return null;
    }

    /// <summary>For a parameter of type object or object[], returns all arguments that are not used yet.</summary>
    static object? TakeAllUnused(List<object?> unused, Type type)
    {
        if (unused.Count == 0 || (type != typeof(object) && type != typeof(object[])))
            return null;

        var value = type == typeof(object) && unused.Count == 1 ? unused[0] : unused.ToArray();
        unused.Clear();
        return value;
    }

    object? TakeConvertible(List<object?> unused, Type type)
    {
        if (unused.Count > MaxUserParams)
            throw new LogicException($"用户参数的数量必须小于等于{MaxUserParams}");

        for (var i = 0; i < unused.Count; i++)
        {
            var value = unused[i];
            if (!ConvertValue(ref value, type))
                continue;

            unused.RemoveAt(i);
            return value;
        }

        return null;
    }

    bool ConvertValue(ref object? value, Type type)
    {
        if (IsAssignable(type, value))
            return true;

        try
        {
            if (IsSimpleType(value.GetType()) && type.IsDefined(typeof(VariantAttribute)))
                value = MakeByType(type, value);
            else if (value is IConvertible && type.IsAssignableTo(typeof(IConvertible)))
                value = Convert.ChangeType(value, type, CultureInfo.InvariantCulture);
            else
                return false;
            return true;
        }
        catch
        {
            return false;
        }
    }

    object? ResolveArgument(Bindable binding, ParameterInfo parameter)
    {
        var type = parameter.ParameterType;
        if (ResolveContextual(binding, type, parameter.Name, out var value))
            return value;
        if (parameter.HasDefaultValue)
            return parameter.DefaultValue;
        return IsNullableValue(type)
            ? null
            : throw MakeDependencyError(parameter.Member.DeclaringType, parameter.Name);
    }

    /// <summary>Finds the value for a dependency: the binding's replacement, otherwise the service of its type.</summary>
    bool ResolveContextual(Bindable binding, Type type, string? name, out object? value)
    {
        value = null;
        var needs = Type2Service(type);
        var needsName = $"${name}";
        if ((binding.GetContextualFactory(needs) ?? binding.GetContextualFactory(needsName)) is { } factory)
        {
            value = factory();
        }
        else
        {
            var service = binding.GetContextualService(needs) ?? binding.GetContextualService(needsName) ?? needs;
            if (!CanMake(service))
                return false;
            value = Make(service);
        }

        ConvertValue(ref value, type);
        return true;
    }

    void InjectProperties(Bindable binding, object instance)
    {
        foreach (var property in instance.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance))
        {
            if (property.CanWrite && property.GetCustomAttribute<InjectAttribute>() is { } inject)
                InjectProperty(binding, instance, property, inject.Required);
        }
    }

    void InjectProperty(Bindable binding, object instance, PropertyInfo property, bool required)
    {
        var type = property.PropertyType;
        if (!ResolveContextual(binding, type, property.Name, out var value) && !IsNullableValue(type))
        {
            if (required)
                throw MakeDependencyError(property.DeclaringType, property.Name);
            return;
        }

        if (!IsAssignable(type, value))
            throw new UnresolvableException(
                $"{binding.Service}({instance.GetType()}) 的属性注入类型必须是{type}, "
                + $"但是实例是{value.GetType()}, 构建的服务是 {Type2Service(type)}");
        property.SetValue(instance, value);
    }

    static UnresolvableException MakeDependencyError(Type? type, string? name) =>
        new($"在解析类{type?.ToString() ?? "Unknown"} 中的{name ?? "Unknown"}的依赖项时失败");

    UnresolvableException MakeBuildFailedError(string service, Type? type, Exception? innerException = null)
    {
        var message = type is null ? $"服务{service}不存在" : $"引用类型{type}构建失败.服务名称为{service}";
        return new UnresolvableException(
            message + BuildStackMessage() + InnerExceptionMessage(innerException), innerException);
    }

    string BuildStackMessage() => $"生成堆栈前缀信息：{string.Join(", ", buildStack)}";

    static string InnerExceptionMessage(Exception? exception)
    {
        var chain = new List<Exception>();
        for (; exception is not null; exception = exception.InnerException)
            chain.Add(exception);
        return chain.Count == 0 ? "" : $"内部异常栈信息: {string.Join(", ", chain)}";
    }
}
