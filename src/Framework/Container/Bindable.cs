namespace Zoqa.Container;

abstract class Bindable(Container container, string service) : IBindable
{
    Dictionary<string, string>? contextualServices;
    Dictionary<string, Func<object?>>? contextualFactories;
    bool destroyed;

    public string Service { get; } = service;

    public Container Container { get; } = container;

    IContainer IBindable.Container => Container;

    public void Unbind()
    {
        destroyed = true;
        ReleaseBind();
    }

    /// <summary>Removes the binding from the container.</summary>
    protected abstract void ReleaseBind();

    internal void AddContextualService(string needs, string given)
    {
        CheckNotDestroyed();
        if (IsReplaced(needs))
            throw new LogicException($"{needs} 已经存在");
        (contextualServices ??= []).Add(needs, given);
    }

    internal void AddContextualFactory(string needs, Func<object?> factory)
    {
        CheckNotDestroyed();
        if (IsReplaced(needs))
            throw new LogicException($"{needs} 已存在");
        (contextualFactories ??= []).Add(needs, factory);
    }

    internal string? GetContextualService(string needs) => contextualServices?.GetValueOrDefault(needs);

    internal Func<object?>? GetContextualFactory(string needs) => contextualFactories?.GetValueOrDefault(needs);

    protected void CheckNotDestroyed()
    {
        if (destroyed)
            throw new LogicException("当前实例已销毁");
    }

    bool IsReplaced(string needs) =>
        GetContextualService(needs) is not null || GetContextualFactory(needs) is not null;
}

abstract class Bindable<TReturn>(Container container, string service)
    : Bindable(container, service), IBindable<TReturn>
    where TReturn : class, IBindable
{
    GivenData<TReturn>? given;

    public IGivenData<TReturn> Needs(string service)
    {
        Guard.ParameterNotNull(service, nameof(service));
        CheckNotDestroyed();
        given ??= new GivenData<TReturn>(this);
        given.Needs = service;
        return given;
    }

    public IGivenData<TReturn> Needs<TService>() => Needs(Container.Type2Service<TService>());
}
