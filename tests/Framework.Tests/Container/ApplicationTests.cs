/*
 * Tests the application's life cycle, from bootstrapping through provider registration and
 * initialisation to termination, together with its events and the static App and Facade access.
 * Most tests drive the application created for them and compare a shared log, into which
 * providers, bootstraps and listeners write, with the expected order. Creating an application
 * makes it the current one in App.That, so a test that creates a second one switches the static
 * calls over to it.
 */
using Zoqa.Container;
using Zoqa.Engine;
using IServiceProvider = Zoqa.Container.IServiceProvider;

namespace Zoqa.Framework.Tests.Container;

public sealed class ApplicationTests : IDisposable
{
    readonly Application application = Application.New();
    readonly List<string> log = [];

    /// <summary>
    /// App.That is static and would otherwise carry this test's application into the next test.
    /// </summary>
    public void Dispose() => App.That = null;

    [Fact]
    public void Start_and_termination_raise_events_in_order()
    {
        // Reflection subscribes to each public event field, so a newly added event appears in the
        // log and has to be added to the expected list if it is raised.
        foreach (var name in typeof(ApplicationEvents).GetFields())
            application.GetDispatcher().AddListener((string)name.GetValue(null)!, (_, _) => log.Add(name.Name));
        var bootstrap = new SystemProviderBootstrap(new GameObject().AddComponent<Shelf>());
        // The null provider is skipped. The shelf component is registered first and logs nothing
        // itself, which is why the first OnRegisterProvider has no "register" line after it.
        bootstrap.AddCustomProviders(new Provider("a", log), null, new Provider("b", log));

        application.Bootstrap(bootstrap);
        application.Init();
        Assert.Equal(StartProcess.Running, application.Process);
        application.Terminate();

        Assert.Equal(
            [
                "OnBeforeBoot", "OnBooting", "OnRegisterProvider", "OnRegisterProvider", "register a",
                "OnRegisterProvider", "register b", "OnAfterBoot", "OnBeforeInit", "OnInitProvider",
                "OnInitProvider", "init a", "OnInitProvider", "init b", "OnAfterInit", "OnStartCompleted",
                "OnBeforeTerminate", "OnAfterTerminate",
            ],
            log);
        Assert.Null(App.That);
    }

    [Fact]
    public void Start_steps_in_the_wrong_order_throw()
    {
        // Bootstrap and Init each run once and in this order; after Terminate, registration is
        // refused as well.
        Assert.Contains("Bootstrap() first", Assert.Throws<LogicException>(application.Init).Message);
        application.Bootstrap();
        Assert.Throws<LogicException>(() => application.Bootstrap());
        application.Init();
        Assert.Throws<LogicException>(application.Init);
        application.Terminate();
        Assert.Throws<LogicException>(() => application.Register(new Provider("late", log)));
        // The two records are separate objects but compare equal, so they count as the same
        // bootstrap given twice.
        Assert.Throws<LogicException>(() => Application.New().Bootstrap(new Twice(), new Twice()));
    }

    [Fact]
    public void Listeners_can_replace_and_skip_bootstraps()
    {
        var events = application.GetDispatcher();
        events.AddListener(ApplicationEvents.OnBeforeBoot, (_, args) =>
            ((BeforeBootEventArgs)args).SetBootstraps(
                [new Step(() => log.Add("chosen")), new Step(() => log.Add("skipped"))]));
        // The log is empty when the first step is about to run, so it runs and writes "chosen".
        // The second then finds one entry and is skipped.
        events.AddListener(ApplicationEvents.OnBooting, (_, args) =>
        {
            if (log.Count > 0)
                ((BootingEventArgs)args).Skip();
        });
        // Skipping keeps the provider's Register from running, so the log gains no entry and the
        // provider does not count as registered.
        events.AddListener(ApplicationEvents.OnRegisterProvider, (_, args) => ((RegisterProviderEventArgs)args).Skip());

        application.Bootstrap(new Step(() => log.Add("replaced")));
        var provider = new Provider("a", log);
        application.Register(provider);

        Assert.Equal(["chosen"], log);
        Assert.False(application.IsRegistered(provider));
    }

    [Fact]
    public void Making_a_service_during_registration_throws()
    {
        // Binding services is allowed while a provider registers; making them is not, as other
        // providers may still be unregistered.
        var provider = new Provider("a", log) { OnRegister = () => App.Singleton<IDrink, Tea>() };
        application.Register(provider);
        Assert.IsType<Tea>(App.Make<IDrink>());

        var hasty = new Provider("b", log) { OnRegister = () => App.Make<IDrink>() };
        Assert.EndsWith("Make", Assert.Throws<LogicException>(() => application.Register(hasty)).Message);
        Assert.False(application.IsRegistered(hasty));
        // The ban ends even when registration fails, so services can be made again.
        Assert.NotNull(App.Make<IDrink>());
    }

    [Fact]
    public void Registering_a_provider_during_initialisation_or_twice_throws()
    {
        var late = new Provider("late", log);
        // The exception thrown by the nested registration passes through the first provider's Init
        // and out of the application's Init.
        var first = new Provider("first", log) { OnInit = () => App.Register(late) };
        application.Register(first);
        application.Bootstrap();
        Assert.Throws<LogicException>(application.Init);

        var next = Application.New();
        next.Register(new Provider("a", log));
        next.Register(late);
        Assert.Throws<LogicException>(() => next.Register(late));
        next.Bootstrap();
        next.Init();
        log.Clear();
        // With force a provider may be registered again. The application is already initialised,
        // so the provider's Init follows straight after its Register.
        next.Register(late, force: true);
        Assert.Equal(["register late", "init late"], log);
    }

    [Fact]
    public async Task The_application_itself_is_a_service()
    {
        application.DebugLevel = DebugLevel.Development;

        Assert.Same(application, App.Make<IApplication>());
        Assert.Equal(DebugLevel.Development, App.Make<DebugLevel>());
        Assert.Equal([1L, 2L], [App.GetRuntimeId(), App.GetRuntimeId()]);
        Assert.True(App.IsMainThread);
        // LongRunning asks for a thread of its own, so the question is put from outside the main
        // thread.
        Assert.False(await Task.Factory.StartNew(() => App.IsMainThread, TaskCreationOptions.LongRunning));
        // Tea is not bound here: the application can build a concrete class from its type name.
        // Malformed names and interfaces give false below instead of an exception.
        Assert.IsType<Tea>(App.Make<Tea>());
        Assert.All(["a b", "x[", "A,B", "Tea`1[", typeof(IDrink).ToString()], name => Assert.False(App.CanMake(name)));
    }

    [Fact]
    public void Listeners_are_added_once_and_can_stop_an_event()
    {
        var events = new EventDispatcher();
        // Removing itself during the event must not make the dispatcher pass over the next
        // listener, which stops the event before "never" is reached.
        void Once(object? sender, EventParam args)
        {
            log.Add("once");
            events.RemoveListener("tea", Once);
        }

        Assert.True(events.AddListener("tea", Once));
        Assert.False(events.AddListener("tea", Once));
        events.AddListener("tea", (_, args) => args.StopEvent());
        events.AddListener("tea", (_, _) => log.Add("never"));
        events.Raise("tea", this);
        events.Raise("tea", this);

        Assert.Equal(["once"], log);
        // Without a handler argument, the call removes the listeners that are left for this name.
        Assert.True(events.RemoveListener("tea"));
        Assert.False(events.HasListener("tea"));
    }

    [Fact]
    public void Facade_returns_the_new_instance_after_release_and_rebinding()
    {
        App.Singleton<IDrink, Tea>();
        var first = Facade<IDrink>.That;
        Assert.Same(first, Facade<IDrink>.That);

        // A facade may keep a singleton for speed, but has to drop it on release and rebinding.
        // For a service that is not a singleton it asks for a new instance on each access.
        App.Release<IDrink>();
        var second = Facade<IDrink>.That;
        Assert.NotSame(first, second);

        App.Unbind<IDrink>();
        App.Bind<IDrink, Tea>();
        Assert.NotSame(Facade<IDrink>.That, Facade<IDrink>.That);

        // The new application replaces the current one, so the facade must now return that
        // application's singleton.
        Application.New().Singleton<IDrink, Tea>();
        Assert.Same(App.Make<IDrink>(), Facade<IDrink>.That);
    }

    [Fact]
    public void Singleton_needs_a_private_constructor()
    {
        Assert.Same(Singleton<Hidden>.Instance, Singleton<Hidden>.Instance);
        // Tea has an implicit public constructor, so others could create a second instance; the
        // request is refused.
        Assert.Throws<RuntimeException>(() => Singleton<Tea>.Instance);
    }

    sealed class Hidden
    {
        Hidden()
        {
        }
    }

    /// <summary>
    /// The log entry is written before the callback runs, so it is there even if the callback
    /// throws.
    /// </summary>
    sealed class Provider(string name, List<string> log) : IServiceProvider
    {
        public Action? OnRegister { get; init; }
        public Action? OnInit { get; init; }

        public void Register()
        {
            log.Add($"register {name}");
            OnRegister?.Invoke();
        }

        public void Init()
        {
            log.Add($"init {name}");
            OnInit?.Invoke();
        }
    }

    sealed class Shelf : Component, IServiceProvider
    {
        public void Register()
        {
        }

        public void Init()
        {
        }
    }

    sealed class Step(Action run) : IBootstrap
    {
        public void Bootstrap() => run();
    }

    sealed record Twice : IBootstrap
    {
        public void Bootstrap()
        {
        }
    }
}
