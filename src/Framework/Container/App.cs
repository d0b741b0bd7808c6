namespace Zoqa.Container;

/// <summary>Access to the current application and its services from anywhere in the game.</summary>
public static partial class App
{
    static event Action<IApplication?>? ApplicationChanged;

    /// <summary>
    /// Raised when the current application changes. If there is an application already, a new listener is called immediately.
    /// </summary>
    public static event Action<IApplication?> OnNewApplication
    {
        add
        {
            ApplicationChanged += value;
            if (That is not null)
                value(That);
        }
        remove => ApplicationChanged -= value;
    }

    public static IApplication? That
    {
        get;
        set
        {
            field = value;
            ApplicationChanged?.Invoke(value);
        }
    }

    public static bool IsMainThread => Current.IsMainThread;

    public static DebugLevel DebugLevel
    {
        get => Current.DebugLevel;
        set => Current.DebugLevel = value;
    }

    static IApplication Current => That ?? throw new LogicException("No application has been started.");

    public static void Terminate() => Current.Terminate();

    public static void Register(IServiceProvider provider, bool force = false) => Current.Register(provider, force);

    public static bool IsRegistered(IServiceProvider provider) => Current.IsRegistered(provider);

    public static long GetRuntimeId() => Current.GetRuntimeId();
}
