/*
 * Ties a method name to a target and its MethodInfo, and on release asks the container to remove
 * it.
 */
using System.Reflection;

namespace Zoqa.Container;

sealed class MethodBindingRecord(Container container, string name, object? target, MethodInfo methodInfo)
    : Bindable<IMethodBind>(container, name), IMethodBind
{
    public object? Target { get; } = target;

    public MethodInfo MethodInfo { get; } = methodInfo;

    protected override void ReleaseBind() => Container.RemoveMethod(this);
}
