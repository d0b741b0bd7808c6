using System.Reflection;

namespace Zoqa.Container;

// Calls methods, and provides their arguments.
public partial class Container
{
    readonly Dictionary<string, MethodBindingRecord> methods = [];

    public IMethodBind BindMethod(string method, object? target, MethodInfo methodInfo)
    {
        CheckNotFlushing();
        Guard.ParameterNotNull(method, nameof(method));
        Guard.ParameterNotNull(methodInfo, nameof(methodInfo));
        Guard.Requires<ArgumentNullException>(methodInfo.IsStatic || target is not null);
        var record = new MethodBindingRecord(this, method, target, methodInfo);
        return methods.TryAdd(method, record)
            ? record
            : throw new LogicException($"方法 {method} 绑定数据已存在");
    }

    public void UnbindMethod(object target)
    {
        Guard.Requires<ArgumentNullException>(target is not null);
        var unbound = target switch
        {
            MethodBindingRecord record => [record],
            string name => methods.TryGetValue(name, out var record) ? [record] : [],
            _ => methods.Values.Where(record => target.Equals(record.Target)).ToArray(),
        };
        foreach (var record in unbound)
            record.Unbind();
    }

    public object? Invoke(string method, params object?[] userParams)
    {
        CheckConstructAllowed(nameof(Invoke));
        Guard.ParameterNotNull(method, nameof(method));
        return methods.TryGetValue(method, out var record)
            ? Call(record, record.Target, record.MethodInfo, userParams)
            : throw new LogicException($"方法 {method} 没有找到");
    }

    public object? Call(object? target, MethodInfo methodInfo, params object?[] userParams)
    {
        Guard.Requires<ArgumentNullException>(methodInfo is not null);
        Guard.Requires<ArgumentNullException>(methodInfo.IsStatic || target is not null);
        CheckConstructAllowed(nameof(Call));
        var type = target?.GetType() ?? methodInfo.DeclaringType;
        var binding = GetBindOrTransient(type is null ? "" : Type2Service(type));
        return Call(binding, target, methodInfo, userParams);
    }

    internal void RemoveMethod(MethodBindingRecord record)
    {
        if (methods.GetValueOrDefault(record.Service) == record)
            methods.Remove(record.Service);
    }

    object? Call(Bindable binding, object? target, MethodInfo method, object?[] userParams) =>
        method.Invoke(
            target, BindingFlags.DoNotWrapExceptions, null, CollectArguments(binding, method, userParams), null);
}
