/*
 * Wraps callbacks that have fewer or typed parameters in ServiceFactory and BindingCallback
 * delegates, which take two arguments; what a callback does not ask for is dropped. Each overload
 * passes its callback through Required first, so a null is reported when the callback is wrapped
 * and not when the wrapper is called.
 */
namespace Zoqa.Container;

/// <summary>Converts the simpler callbacks of the overloads to the delegates that the container uses.</summary>
static class Adapters
{
    public static T Required<T>(T callback) where T : Delegate
    {
        Guard.Requires<ArgumentNullException>(callback is not null);
        return callback;
    }

    public static ServiceFactory Factory<TService>(Func<TService> factory)
    {
        Required(factory);
        return (_, _) => factory();
    }

    public static ServiceFactory Factory<TService>(Func<object?[], TService> factory)
    {
        Required(factory);
        return (_, userParams) => factory(userParams);
    }

    public static BindingCallback Callback(Action callback)
    {
        Required(callback);
        return (_, _) => callback();
    }

    public static BindingCallback Callback(Action<object?> callback)
    {
        Required(callback);
        return (_, instance) => callback(instance);
    }

    public static BindingCallback Callback<T>(Action<T> callback)
    {
        Required(callback);
        return (_, instance) =>
        {
            // Null or an instance of another type is passed over without an error: with string as
            // T, the number 5 does nothing.
            if (instance is T typed)
                callback(typed);
        };
    }

    public static BindingCallback Callback<T>(Action<IBindData, T> callback)
    {
        Required(callback);
        return (binding, instance) =>
        {
            if (instance is T typed)
                callback(binding, typed);
        };
    }
}
