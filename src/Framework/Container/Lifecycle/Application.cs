using System.Diagnostics.CodeAnalysis;

namespace Zoqa.Container;

/// <summary>
/// The container for the game's services. Registers their providers, initialises them in order, and releases everything at the
/// end.
/// </summary>
public class Application : Container, IApplication
{
    readonly List<IServiceProvider> serviceProviders = [];
    readonly int mainThreadId = Environment.CurrentManagedThreadId;

    IEventDispatcher dispatcher;
    DebugLevel debugLevel;
    bool isRegistering;
    long lastRuntimeId;

    public Application()
    {
        this.Singleton<IApplication>(() => this);
        SetDispatcher(new EventDispatcher());
        OnFindType(FindLoadedType, int.MaxValue);
        DebugLevel = DebugLevel.Production;
    }

    public static string Version => "1.0.0";

    public StartProcess Process { get; private set; } = StartProcess.Construct;

    public bool IsMainThread => Environment.CurrentManagedThreadId == mainThreadId;

    /// <summary>How much debugging information the game shows. Registered as a service, so that it can be injected.</summary>
    public DebugLevel DebugLevel
    {
        get => debugLevel;
        set
        {
            debugLevel = value;
            this.Instance(value);
        }
    }

    /// <summary>Creates an application. A global one becomes the current one of <see cref="Zoqa.Container.App"/>.</summary>
    public static Application New(bool global = true)
    {
        var application = new Application();
        if (global)
            App.That = application;
        return application;
    }

    public IEventDispatcher GetDispatcher() => dispatcher;

    [MemberNotNull(nameof(dispatcher))]
    public void SetDispatcher(IEventDispatcher value)
    {
        dispatcher = value;
        this.Instance(value);
    }

    public long GetRuntimeId() => Interlocked.Increment(ref lastRuntimeId);

    /// <summary>Runs the bootstraps in order. Can be called only once.</summary>
    public void Bootstrap(params IBootstrap?[] bootstraps)
    {
        Guard.Requires<ArgumentNullException>(bootstraps is not null);
        if (Process != StartProcess.Construct)
            throw new LogicException("Cannot repeatedly trigger the Bootstrap()");

        Process = StartProcess.Bootstrap;
        bootstraps = Raise(ApplicationEvents.OnBeforeBoot, new BeforeBootEventArgs(this, bootstraps)).GetBootstraps();

        Process = StartProcess.Bootstrapping;
        var seen = new HashSet<IBootstrap>();
        foreach (var bootstrap in bootstraps.OfType<IBootstrap>())
        {
            if (!seen.Add(bootstrap))
                throw new LogicException($"引导程序已经存在 : {bootstrap}");
            if (!Raise(ApplicationEvents.OnBooting, new BootingEventArgs(this, bootstrap)).IsSkip)
                bootstrap.Bootstrap();
        }

        Process = StartProcess.Bootstraped;
        Raise(ApplicationEvents.OnAfterBoot, new AfterBootEventArgs(this));
    }

    /// <summary>Initialises all registered providers. Afterwards, the application is running.</summary>
    public void Init()
    {
        if (Process < StartProcess.Bootstraped)
            throw new LogicException("You must call Bootstrap() first.");
        if (Process != StartProcess.Bootstraped)
            throw new LogicException("Cannot repeatedly trigger the Init()");

        Process = StartProcess.Init;
        Raise(ApplicationEvents.OnBeforeInit, new BeforeInitEventArgs(this));

        Process = StartProcess.Initing;
        foreach (var provider in serviceProviders)
            InitProvider(provider);

        Process = StartProcess.Inited;
        Raise(ApplicationEvents.OnAfterInit, new AfterInitEventArgs(this));

        Process = StartProcess.Running;
        Raise(ApplicationEvents.OnStartCompleted, new StartCompletedEventArgs(this));
    }

    public void Register(IServiceProvider provider, bool force = false)
    {
        Guard.Requires<ArgumentNullException>(provider is not null, "Parameter \"provider\" can not be null.");
        if (IsRegistered(provider) && !force)
            throw new LogicException($"Provider [{provider.GetType()}] is already register.");
        if (Process == StartProcess.Initing)
            throw new LogicException("Unable to add service provider during Initing");
        if (Process >= StartProcess.Terminate)
            throw new LogicException("Unable to Terminate in-process registration service provider");

        serviceProviders.Remove(provider);
        if (provider is ServiceProvider withApp)
            withApp.App = this;
        if (Raise(ApplicationEvents.OnRegisterProvider, new RegisterProviderEventArgs(this, provider)).IsSkip)
            return;

        isRegistering = true;
        try
        {
            provider.Register();
        }
        finally
        {
            isRegistering = false;
        }

        serviceProviders.Add(provider);
        if (Process >= StartProcess.Inited)
            InitProvider(provider);
    }

    public bool IsRegistered(IServiceProvider provider)
    {
        Guard.Requires<ArgumentNullException>(provider is not null);
        return serviceProviders.Contains(provider);
    }

    public void Terminate()
    {
        Process = StartProcess.Terminate;
        Raise(ApplicationEvents.OnBeforeTerminate, new BeforeTerminateEventArgs(this));

        Process = StartProcess.Terminating;
        Flush();
        if (App.That == this)
            App.That = null;

        Process = StartProcess.Terminated;
        Raise(ApplicationEvents.OnAfterTerminate, new AfterTerminateEventArgs(this));
    }

    protected virtual void InitProvider(IServiceProvider provider)
    {
        Raise(ApplicationEvents.OnInitProvider, new InitProviderEventArgs(this, provider));
        provider.Init();
    }

    protected override void CheckConstructAllowed(string operation)
    {
        if (isRegistering)
            throw new LogicException(
                "It is not allowed to make services or dependency injection in the Register process, method:"
                + operation);
    }

    static Type? FindLoadedType(string service) =>
        AppDomain.CurrentDomain.GetAssemblies()
            .Select(assembly => assembly.GetType(service))
            .FirstOrDefault(type => type is not null);

    T Raise<T>(string name, T args) where T : ApplicationEventArgs
    {
        dispatcher.Raise(name, this, args);
        return args;
    }
}
