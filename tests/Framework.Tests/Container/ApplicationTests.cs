using Zoqa.Container;
using Zoqa.Engine;
using IServiceProvider = Zoqa.Container.IServiceProvider;

namespace Zoqa.Framework.Tests.Container;

public sealed class ApplicationTests : IDisposable
{
    readonly Application application = Application.New();
    readonly List<string> log = [];

    public void Dispose() => App.That = null;

    [Fact]
    public void Starts_its_providers_in_order_and_ends()
    {
        foreach (var name in typeof(ApplicationEvents).GetFields())
            application.GetDispatcher().AddListener((string)name.GetValue(null)!, (_, _) => log.Add(name.Name));
        var bootstrap = new SystemProviderBootstrap(new GameObject().AddComponent<Shelf>());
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
    public void Steps_are_taken_once_and_in_order()
    {
        Assert.Contains("Bootstrap() first", Assert.Throws<LogicException>(application.Init).Message);
        application.Bootstrap();
        Assert.Throws<LogicException>(() => application.Bootstrap());
        application.Init();
        Assert.Throws<LogicException>(application.Init);
        application.Terminate();
        Assert.Throws<LogicException>(() => application.Register(new Provider("late", log)));
        Assert.Throws<LogicException>(() => Application.New().Bootstrap(new Twice(), new Twice()));
    }

    [Fact]
    public void Listeners_choose_what_runs()
    {
        var events = application.GetDispatcher();
        events.AddListener(ApplicationEvents.OnBeforeBoot, (_, args) =>
            ((BeforeBootEventArgs)args).SetBootstraps(
                [new Step(() => log.Add("chosen")), new Step(() => log.Add("skipped"))]));
        events.AddListener(ApplicationEvents.OnBooting, (_, args) =>
        {
            if (log.Count > 0)
                ((BootingEventArgs)args).Skip();
        });
        events.AddListener(ApplicationEvents.OnRegisterProvider, (_, args) => ((RegisterProviderEventArgs)args).Skip());

        application.Bootstrap(new Step(() => log.Add("replaced")));
        var provider = new Provider("a", log);
        application.Register(provider);

        Assert.Equal(["chosen"], log);
        Assert.False(application.IsRegistered(provider));
    }

    [Fact]
    public void Nothing_is_made_while_a_provider_registers()
    {
        var provider = new Provider("a", log) { OnRegister = () => App.Singleton<IDrink, Tea>() };
        application.Register(provider);
        Assert.IsType<Tea>(App.Make<IDrink>());

        var hasty = new Provider("b", log) { OnRegister = () => App.Make<IDrink>() };
        Assert.EndsWith("Make", Assert.Throws<LogicException>(() => application.Register(hasty)).Message);
        Assert.False(application.IsRegistered(hasty));
        Assert.NotNull(App.Make<IDrink>());
    }

    [Fact]
    public void A_provider_can_join_late_but_not_twice_or_during_the_start()
    {
        var late = new Provider("late", log);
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
        next.Register(late, force: true);
        Assert.Equal(["register late", "init late"], log);
    }

    [Fact]
    public async Task Knows_itself_its_level_and_its_thread()
    {
        application.DebugLevel = DebugLevel.Development;

        Assert.Same(application, App.Make<IApplication>());
        Assert.Equal(DebugLevel.Development, App.Make<DebugLevel>());
        Assert.Equal([1L, 2L], [App.GetRuntimeId(), App.GetRuntimeId()]);
        Assert.True(App.IsMainThread);
        Assert.False(await Task.Factory.StartNew(() => App.IsMainThread, TaskCreationOptions.LongRunning));
        Assert.IsType<Tea>(App.Make<Tea>());
        Assert.All(["a b", "x[", "A,B", "Tea`1[", typeof(IDrink).ToString()], name => Assert.False(App.CanMake(name)));
    }

    [Fact]
    public void Listeners_are_kept_once_and_can_stop_an_event()
    {
        var events = new EventDispatcher();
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
        Assert.True(events.RemoveListener("tea"));
        Assert.False(events.HasListener("tea"));
    }

    [Fact]
    public void The_facade_follows_release_rebinding_and_a_new_application()
    {
        App.Singleton<IDrink, Tea>();
        var first = Facade<IDrink>.That;
        Assert.Same(first, Facade<IDrink>.That);

        App.Release<IDrink>();
        var second = Facade<IDrink>.That;
        Assert.NotSame(first, second);

        App.Unbind<IDrink>();
        App.Bind<IDrink, Tea>();
        Assert.NotSame(Facade<IDrink>.That, Facade<IDrink>.That);

        Application.New().Singleton<IDrink, Tea>();
        Assert.Same(App.Make<IDrink>(), Facade<IDrink>.That);
    }

    [Fact]
    public void A_singleton_needs_a_hidden_constructor()
    {
        Assert.Same(Singleton<Hidden>.Instance, Singleton<Hidden>.Instance);
        Assert.Throws<RuntimeException>(() => Singleton<Tea>.Instance);
    }

    sealed class Hidden
    {
        Hidden()
        {
        }
    }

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
