namespace Zoqa.Container;

sealed class GivenData<TReturn>(Bindable bindable) : IGivenData<TReturn>
    where TReturn : class, IBindable
{
    /// <summary>The dependency that the next call of Given replaces.</summary>
    public string Needs { get; set; } = "";

    public TReturn Given(string service)
    {
        Guard.ParameterNotNull(service, nameof(service));
        bindable.AddContextualService(Needs, service);
        return (TReturn)(IBindable)bindable;
    }

    public TReturn Given(Func<object?> factory)
    {
        Guard.Requires<ArgumentNullException>(factory is not null);
        bindable.AddContextualFactory(Needs, factory);
        return (TReturn)(IBindable)bindable;
    }

    public TReturn Gieven<TService>() => Given(bindable.Container.Type2Service<TService>());
}
