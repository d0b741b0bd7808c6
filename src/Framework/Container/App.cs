namespace Zoqa.Container;

/// <summary>The current application and its services, from anywhere in the game.</summary>
public static partial class App
{
    static event Action<IApplication?>? ApplicationChanged;

    /// <summary>Hears of every change of the current application, and at once of the one that there is.</summary>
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
