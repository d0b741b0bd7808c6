namespace Zoqa.Container;

/// <summary>
/// Typed access to a service of the current application. A singleton is cached until it is released or bound again, or the
/// application changes.
/// </summary>
public abstract class Facade<TService> where TService : class
{
    static TService? cached;
    static IBindData? currentBinding;
    static bool isWatching;

    static Facade() => App.OnNewApplication += _ =>
    {
        cached = null;
        currentBinding = null;
        isWatching = false;
    };

    public static TService That => Make();

    protected static TService Make(params object?[] userParams)
    {
        if (cached is not null)
            return cached;

        if (!isWatching && App.CanMake<TService>())
        {
            App.Watch<TService>(UpdateBinding);
            isWatching = true;
        }

        UpdateBinding();
        var service = App.Make<TService>(userParams);
        if (currentBinding is { IsStatic: true })
            cached = service;
        return service;
    }

    /// <summary>Clears the cached instance, and finds the current binding of the service.</summary>
    static void UpdateBinding()
    {
        cached = null;
        var binding = App.GetBind<TService>();
        if (binding == currentBinding)
            return;

        currentBinding = binding;
        if (binding is { IsStatic: true })
            binding.OnRelease(() =>
            {
                if (binding == currentBinding)
                    cached = null;
            });
    }
}
