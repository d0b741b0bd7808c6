namespace Zoqa.Container;

/// <summary>
/// Typed access to a service of the current application. A singleton is kept at hand until it is released, bound
/// anew, or the application changes.
/// </summary>
public abstract class Facade<TService> where TService : class
{
    static TService? that;
    static IBindData? binder;
    static bool watching;

    static Facade() => App.OnNewApplication += _ => (that, binder, watching) = (null, null, false);

    public static TService That => Make();

    protected static TService Make(params object?[] userParams)
    {
        if (that is not null)
            return that;

        if (!watching && App.CanMake<TService>())
        {
            App.Watch<TService>(Adopt);
            watching = true;
        }

        Adopt();
        var service = App.Make<TService>(userParams);
        if (binder is { IsStatic: true })
            that = service;
        return service;
    }

    /// <summary>Turns to the present binding; what the last one built no longer counts.</summary>
    static void Adopt()
    {
        that = null;
        var binding = App.GetBind<TService>();
        if (binding == binder)
            return;

        binder = binding;
        if (binding is { IsStatic: true })
            binding.OnRelease(() =>
            {
                if (binding == binder)
                    that = null;
            });
    }
}
