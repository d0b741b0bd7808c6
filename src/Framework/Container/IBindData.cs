namespace Zoqa.Container;

/// <summary>Builds a service from the parameters that the caller passed.</summary>
public delegate object? ServiceFactory(IContainer container, object?[] userParams);

/// <summary>Hears of an instance that was built or is released.</summary>
public delegate void BindingCallback(IBindData binding, object? instance);

/// <summary>The binding of a service: how it is built and who hears of it.</summary>
public interface IBindData : IBindable<IBindData>
{
    ServiceFactory? Concrete { get; }

    /// <summary>Whether the service is built once and kept.</summary>
    bool IsStatic { get; }

    IBindData Alias(string alias);

    IBindData Tag(string tag);

    IBindData OnResolving(BindingCallback callback);

    IBindData OnAfterResolving(BindingCallback callback);

    IBindData OnRelease(BindingCallback callback);
}
