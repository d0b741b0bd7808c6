namespace Zoqa.Container;

/// <summary>Overloads for simpler callbacks. Those with a type parameter are called only for instances of that type.</summary>
public static class BindDataExtension
{
    extension(IBindData binding)
    {
        public IBindData Alias<TAlias>() => binding.Alias(binding.Container.Type2Service<TAlias>());

        public IBindData OnResolving(Action callback) => binding.OnResolving(Adapters.Callback(callback));
        public IBindData OnResolving(Action<object?> callback) => binding.OnResolving(Adapters.Callback(callback));
        public IBindData OnResolving<T>(Action<T> callback) => binding.OnResolving(Adapters.Callback(callback));
        public IBindData OnResolving<T>(Action<IBindData, T> callback) =>
            binding.OnResolving(Adapters.Callback(callback));

        public IBindData OnAfterResolving(Action callback) => binding.OnAfterResolving(Adapters.Callback(callback));
        public IBindData OnAfterResolving(Action<object?> callback) =>
            binding.OnAfterResolving(Adapters.Callback(callback));
        public IBindData OnAfterResolving<T>(Action<T> callback) =>
            binding.OnAfterResolving(Adapters.Callback(callback));
        public IBindData OnAfterResolving<T>(Action<IBindData, T> callback) =>
            binding.OnAfterResolving(Adapters.Callback(callback));

        public IBindData OnRelease(Action callback) => binding.OnRelease(Adapters.Callback(callback));
        public IBindData OnRelease(Action<object?> callback) => binding.OnRelease(Adapters.Callback(callback));
        public IBindData OnRelease<T>(Action<T> callback) => binding.OnRelease(Adapters.Callback(callback));
        public IBindData OnRelease<T>(Action<IBindData, T> callback) => binding.OnRelease(Adapters.Callback(callback));
    }
}
