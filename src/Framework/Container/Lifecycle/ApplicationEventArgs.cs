/*
 * Carries the data for the events in an application's life, from before boot to after termination.
 * The classes reach EventParam through ApplicationEventArgs, which passes no values to that
 * constructor, so Value is empty and listeners read the typed members instead. The two classes
 * built on SkippableEventArgs add a flag that a listener sets and that the raiser can read once
 * the listeners have run.
 */
namespace Zoqa.Container;

public class ApplicationEventArgs(IApplication application) : EventParam
{
    public IApplication Application { get; } = application;
}

/// <summary>Event before a step that a listener can skip.</summary>
public abstract class SkippableEventArgs(IApplication application) : ApplicationEventArgs(application)
{
    public bool IsSkip { get; private set; }

    public bool IsPropagationStopped => IsSkip;

    /// <summary>
    /// Sets a flag apart from IsStopEvent, which is what EventDispatcher.Raise checks, so later
    /// listeners still run unless StopEvent is called too.
    /// </summary>
    public void Skip() => IsSkip = true;
}

/// <summary>Event before the bootstraps run. A listener can replace them.</summary>
public sealed class BeforeBootEventArgs(IApplication application, IBootstrap?[] bootstraps)
    : ApplicationEventArgs(application)
{
    /// <summary>
    /// Starts as the array passed in, uncopied, so a listener can change its entries in place or
    /// swap the whole array.
    /// </summary>
    IBootstrap?[] bootstraps = bootstraps;

    public IBootstrap?[] GetBootstraps() => bootstraps;

    public void SetBootstraps(IBootstrap?[] value) => bootstraps = value;
}

public sealed class BootingEventArgs(IApplication application, IBootstrap bootstrap)
    : SkippableEventArgs(application)
{
    public IBootstrap GetBootstrap() => bootstrap;
}

public sealed class AfterBootEventArgs(IApplication application) : ApplicationEventArgs(application);

public sealed class RegisterProviderEventArgs(IApplication application, IServiceProvider provider)
    : SkippableEventArgs(application)
{
    public IServiceProvider GetServiceProvider() => provider;
}

public sealed class BeforeInitEventArgs(IApplication application) : ApplicationEventArgs(application);

public sealed class InitProviderEventArgs(IApplication application, IServiceProvider provider)
    : ApplicationEventArgs(application)
{
    public IServiceProvider GetServiceProvider() => provider;
}

public sealed class AfterInitEventArgs(IApplication application) : ApplicationEventArgs(application);

public sealed class StartCompletedEventArgs(IApplication application) : ApplicationEventArgs(application);

public sealed class BeforeTerminateEventArgs(IApplication application) : ApplicationEventArgs(application);

public sealed class AfterTerminateEventArgs(IApplication application) : ApplicationEventArgs(application);
