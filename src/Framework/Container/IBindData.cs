namespace Zoqa.Container;

/// <summary>Builds a service from the arguments that the caller has passed.</summary>
public delegate object? ServiceFactory(IContainer container, object?[] userParams);

/// <summary>Called with an instance that has been built or is about to be released.</summary>
public delegate void BindingCallback(IBindData binding, object? instance);

/// <summary>The binding of a service: how it is built, and which callbacks are called.</summary>
public interface IBindData : IBindable<IBindData>
{
    ServiceFactory? Concrete { get; }

    /// <summary>Whether the service is a singleton, which is built once and then reused.</summary>
    bool IsStatic { get; }

    IBindData Alias(string alias);

    IBindData Tag(string tag);

    IBindData OnResolving(BindingCallback callback);

    IBindData OnAfterResolving(BindingCallback callback);

    IBindData OnRelease(BindingCallback callback);
}
