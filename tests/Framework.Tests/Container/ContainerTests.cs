/*
 * Specifies the service container: binding names to types, factories or instances, making and
 * releasing services, and the hooks around those steps. Each test gets its own empty container, so
 * bindings do not carry over. Small classes at the end act as services: Tea shows whether it was
 * disposed, and Refill needs another drink, which lets tests build a circle.
 */
using Zoqa.Container;
using ServiceContainer = Zoqa.Container.Container;

namespace Zoqa.Framework.Tests.Container;

public class ContainerTests
{
    readonly ServiceContainer container = new();

    [Fact]
    public void Singletons_are_built_once_and_other_services_each_time()
    {
        container.Singleton<IDrink>(() => new Tea());
        container.Bind<Tea>();

        Assert.Same(container.Make<IDrink>(), container.Make<IDrink>());
        Assert.NotSame(container.Make<Tea>(), container.Make<Tea>());
    }

    [Fact]
    public void Making_an_existing_singleton_allocates_nothing()
    {
        container.Singleton<IDrink, Tea>();
        // These two calls do the first-time work, building the singleton and looking up Cup, so
        // that only repeated calls are measured.
        container.Make<IDrink>();
        container.CanMake<Cup>();

        Assert.Equal(0, Allocated.By(() =>
        {
            for (var i = 0; i < 1000; i++)
                _ = container.CanMake<Cup>() ? null : container.Make<IDrink>();
        }));
    }

    [Fact]
    public void Make_returns_the_latest_instance()
    {
        container.Singleton<IDrink>(() => new Tea());
        var first = container.Make<IDrink>();
        container.Release<IDrink>();
        var second = container.Make<IDrink>();
        // An instance registered by hand replaces the one the container built, even though the
        // binding stays.
        var third = container.Instance<IDrink>(new Tea());

        Assert.NotSame(first, second);
        Assert.Same(third, container.Make<IDrink>());
        // The service already has an instance, so the extender is applied to it at once and its
        // result is what Make returns from now on.
        container.Extend<IDrink, Tea>(_ => first);
        Assert.Same(first, container.Make<IDrink>());
        container.Unbind<IDrink>();
        Assert.Throws<UnresolvableException>(() => container.Make<IDrink>());
    }

    [Fact]
    public void Binding_a_name_twice_throws()
    {
        container.Bind("tea", typeof(Tea));
        container.Instance("cup", new object());
        // Surrounding spaces are trimmed: the name is found as "chai" below.
        container.Alias(" chai ", "tea");

        // Services, instances and aliases share one set of names. Bind and Alias throw on a name
        // in use, while BindIf only returns false.
        Assert.All(["tea", "cup", "chai"], name =>
        {
            Assert.Throws<LogicException>(() => container.Bind(name, typeof(Tea)));
            Assert.False(container.BindIf(name, typeof(Tea), false, out _));
            Assert.Throws<LogicException>(() => container.Alias(name, "tea"));
        });
        // An @ inside a name is refused, though a leading one is accepted. An interface cannot be
        // bound as the implementation, and an alias needs an existing service.
        Assert.Throws<LogicException>(() => container.Bind("green@tea", typeof(Tea)));
        Assert.Throws<LogicException>(() => container.Bind("drink", typeof(IDrink)));
        Assert.Throws<LogicException>(() => container.Alias("latte", "coffee"));
        Assert.NotNull(container.Bind("@tea", typeof(Tea)));
        Assert.Equal("tea", container.GetBind("chai")!.Service);
    }

    [Fact]
    public void Unbind_releases_the_instance_and_frees_its_names()
    {
        var binding = container.Singleton<Tea>().Alias("tea");
        var tea = (Tea)container.Make("tea")!;

        // An alias is enough to unbind the service behind it. The binding object is unusable for
        // changes from then on.
        container.Unbind("tea");
        Assert.True(tea.IsDisposed);
        Assert.False(container.CanMake("tea"));
        Assert.Throws<LogicException>(() => binding.Tag("drinks"));

        container.Singleton<Tea>();
        // The old binding object must not remove the newer binding that has taken over its name.
        binding.Unbind();
        Assert.True(container.HasBind<Tea>());
    }

    [Fact]
    public void Circular_dependencies_throw()
    {
        // Two kinds of circle: here the constructor of Refill asks for an IDrink, which is a
        // Refill again; below, a factory asks for its own service.
        container.Bind<IDrink, Refill>();
        container.Bind<Refill>(() => new Refill(container.Make<Refill>()));

        Assert.Contains(typeof(Refill).ToString(), Assert.Throws<LogicException>(() => container.Make<Refill>()).Message);
        Assert.Throws<LogicException>(() => container.Make<IDrink>());
        Assert.False(container.IsResolved<Refill>());
    }

    [Fact]
    public void Callbacks_are_called_in_order()
    {
        var heard = new List<string>();
        // Callbacks are registered out of order on purpose. A binding's own callbacks run before
        // the container's, and the resolving ones before the after-resolving ones.
        container.OnAfterResolving(_ => heard.Add("after, all"));
        container.OnResolving(_ => heard.Add("all"));
        container.OnRelease<Tea>(_ => heard.Add("released, tea"));
        // No refill is released, so this callback stays silent: the type argument filters by
        // instance.
        container.OnRelease<Refill>(_ => heard.Add("released, refill"));
        container.Singleton<Tea>()
            .OnAfterResolving(() => heard.Add("after"))
            .OnResolving<Tea>(_ => heard.Add("tea"))
            .OnRelease((binding, _) => heard.Add($"released, {binding.IsStatic}"));

        var tea = container.Make<Tea>();
        Assert.True(container.Release(tea));
        Assert.False(container.Release(tea));

        Assert.Equal(["tea", "all", "after", "after, all", "released, True", "released, tea"], heard);
        Assert.True(tea.IsDisposed);
        // A service that is not a singleton has no stored instance to release, so a release
        // callback is refused.
        Assert.Throws<LogicException>(() => container.Bind<IDrink, Tea>().OnRelease(() => { }));
    }

    [Fact]
    public void Registering_the_same_instance_again_does_not_dispose_it()
    {
        var tea = container.Instance(new Tea());
        // Replacing an instance disposes the previous one, except when it is the same object. One
        // object cannot be registered under two services.
        container.Instance(tea);

        Assert.False(tea.IsDisposed);
        Assert.Throws<LogicException>(() => container.Instance<IDrink>(tea));
        container.Instance(new Tea());
        Assert.True(tea.IsDisposed);
    }

    [Fact]
    public void Extenders_change_the_built_instance()
    {
        container.Bind("drink", (_, _) => "tea");
        // Extenders for a type run after those for a service name, whatever the order of
        // registration: "tea" becomes "tea with milk" and then "tea with milk, iced". The Tea
        // extender would throw if it were applied to a string.
        container.Extend<string>(drink => drink + ", iced");
        container.Extend<Tea>(_ => throw new InvalidOperationException());
        container.Extend("drink", drink => drink + " with milk");
        Assert.Equal("tea with milk, iced", container.Make("drink"));

        container.ClearExtenders("drink");
        Assert.Equal("tea, iced", container["drink"]);
        // Assigning replaces the binding with a fixed instance. The extender for strings applies
        // to it exactly once.
        container["drink"] = "water";
        Assert.Equal("water, iced", container["drink"]);
    }

    [Fact]
    public void Watchers_get_the_new_instance_after_rebinding()
    {
        var seen = new List<IDrink>();
        container.Singleton<IDrink, Tea>();
        container.Watch<IDrink>(seen.Add);
        var first = container.Make<IDrink>();
        container.Unbind<IDrink>();
        container.Singleton<IDrink, Tea>();

        // The watcher receives the instance of the first binding too, not only the one made after
        // rebinding.
        Assert.Equal([first, container.Make<IDrink>()], seen);
        Assert.Throws<LogicException>(() => container.Watch<IComparable>(() => { }));
    }

    [Fact]
    public void A_new_binding_that_cannot_be_built_is_removed()
    {
        container.Singleton<Tea>();
        container.Make<Tea>();
        container.Unbind<Tea>();

        // Tea was made before, so rebinding builds it at once. That is why the exception comes out
        // of Singleton rather than a later Make, and why the failed binding must be taken back.
        Assert.Throws<TimeoutException>(() => container.Singleton<Tea>(() => throw new TimeoutException()));
        Assert.False(container.HasBind<Tea>());
    }

    [Fact]
    public void Tagged_services_are_made_and_released_together()
    {
        container.Singleton<Tea>().Tag("round");
        container.Singleton<Cup>().Tag("round");
        var made = container.Tagged("round");
        var released = new List<object?>();
        container.OnRelease(released.Add);

        // Null entries are dropped, and objects the container does not know stay in the array. One
        // such leftover makes the result false, although the others are released, last first.
        object?[]? round = [made[0], null, "stranger", made[1]];
        Assert.False(container.Release(ref round, reverse: true));
        Assert.Equal(["stranger"], round);
        Assert.Equal([made[1], made[0]], released);
        Assert.True(container.HasBind<Tea>());
        Assert.Throws<LogicException>(() => container.Tagged("nobody"));
    }

    [Fact]
    public void Flush_releases_newest_first_and_removes_all_bindings()
    {
        var released = new List<object?>();
        container.OnRelease(released.Add);
        container.Singleton<Tea>().Alias("tea").Tag("round");
        // While Flush runs, new bindings are refused; this callback checks that from inside the
        // release.
        container.Singleton<Cup>().OnRelease(() => Assert.Throws<LogicException>(() => container.Bind<Refill>()));
        // The cup is made first although it was bound second, so the release order below follows
        // the making, not the binding.
        object[] made = [container.Make<Cup>(), container.Make<Tea>()];
        container.Watch<Cup>(() => { });
        container.Flush();

        Assert.Equal([made[1], made[0]], released);
        Assert.False(container.HasBind<Tea>() || container.HasInstance<Tea>() || container.IsAlias("tea"));
        Assert.Throws<LogicException>(() => container.Tagged("round"));
        // The container remains usable after a flush and builds a new instance.
        container.Singleton<Tea>();
        Assert.NotSame(made[1], container.Make<Tea>());
    }

    [Fact]
    public void Type_finders_are_asked_by_priority()
    {
        Assert.False(container.CanMake("tea"));
        // Registered first but with priority 5, this finder is asked after the one with priority
        // 1, so the name leads to Tea. A finder returns null for a name it does not know.
        container.OnFindType(name => name == "tea" ? typeof(Refill) : null, 5);
        container.OnFindType(name => name == "tea" ? typeof(Tea) : null, 1);

        Assert.IsType<Tea>(container.Make("tea"));
        Assert.False(container.CanMake("coffee"));
    }
}

interface IDrink;

sealed class Tea : IDrink, IDisposable
{
    /// <summary>
    /// Shows tests whether releasing or replacing the instance disposed it.
    /// </summary>
    public bool IsDisposed { get; private set; }

    public void Dispose() => IsDisposed = true;
}

sealed class Cup;

/// <summary>
/// Both a drink and dependent on one, so binding IDrink to it closes a circle.
/// </summary>
sealed class Refill(IDrink drink) : IDrink
{
    public IDrink Drink { get; } = drink;
}
