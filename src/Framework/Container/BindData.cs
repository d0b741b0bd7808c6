namespace Zoqa.Container;

sealed class BindData(Container container, string service, ServiceFactory? concrete, bool isStatic)
    : Bindable<IBindData>(container, service), IBindData
{
    public ServiceFactory? Concrete { get; } = concrete;

    public bool IsStatic { get; } = isStatic;

    internal BindingCallback? Resolving { get; private set; }

    internal BindingCallback? AfterResolving { get; private set; }

    internal BindingCallback? Released { get; private set; }

    public IBindData Alias(string alias)
    {
        CheckNotDestroyed();
        Guard.ParameterNotNull(alias, nameof(alias));
        Container.Alias(alias, Service);
        return this;
    }

    public IBindData Tag(string tag)
    {
        CheckNotDestroyed();
        Guard.ParameterNotNull(tag, nameof(tag));
        Container.Tag(tag, Service);
        return this;
    }

    public IBindData OnResolving(BindingCallback callback)
    {
        CheckCallback(callback);
        Resolving += callback;
        return this;
    }

    public IBindData OnAfterResolving(BindingCallback callback)
    {
        CheckCallback(callback);
        AfterResolving += callback;
        return this;
    }

    public IBindData OnRelease(BindingCallback callback)
    {
        if (!IsStatic)
            throw new LogicException($"服务 [{Service}] 不是静态单例绑定，无法调用释放函数");
        CheckCallback(callback);
        Released += callback;
        return this;
    }

    protected override void ReleaseBind() => Container.RemoveBinding(this);

    void CheckCallback(BindingCallback callback)
    {
        Guard.Requires<ArgumentNullException>(callback is not null);
        CheckNotDestroyed();
    }
}
