/*
 * Exercises how the container finds values for constructor parameters, marked properties and the
 * parameters of bound or wrapped functions. xUnit creates the class anew for each test, so each
 * one starts with its own container, where IDrink is a singleton Tea and Order is bound. The tests
 * add further bindings, then compare what the small nested classes received.
 */
using Zoqa.Container;
using ServiceContainer = Zoqa.Container.Container;

namespace Zoqa.Framework.Tests.Container;

public class InjectionTests
{
    readonly ServiceContainer container = new();

    public InjectionTests()
    {
        container.Singleton<IDrink, Tea>();
        container.Bind<Order>();
    }

    [Fact]
    public void Arguments_are_found_by_name_then_type_then_service()
    {
        // "Mia" goes to customer by name, "7" is converted to the int table, drink comes from the
        // IDrink binding and straws keeps its default of 2.
        var order = container.Make<Order>("7", new ParamsCollection { ["customer"] = "Mia" });

        Assert.Equal(("Mia", 7, 2), (order.Customer, order.Table, order.Straws));
        Assert.Same(container.Make<IDrink>(), order.Drink);
    }

    [Fact]
    public void Needs_and_Given_replace_a_dependency()
    {
        // This Tea is not the container's singleton, so the identity check below passes only if
        // the replacement was used.
        var water = new Tea();
        container.Bind<Refill>().Needs<IDrink>().Given(() => water);
        container.Instance("name", "Leo");
        // A leading $ addresses a parameter by its name. A string passed to Given names a service,
        // here the instance "Leo", while a delegate supplies the value itself.
        container.GetBind<Order>()!.Needs("$customer").Given("name").Needs("$table").Given(() => 3);

        Assert.Same(water, container.Make<Refill>().Drink);
        var order = container.Make<Order>();
        Assert.Equal(("Leo", 3), (order.Customer, order.Table));
        // $table already has a replacement by now, and giving it another throws.
        Assert.Throws<LogicException>(() => container.GetBind<Order>()!.Needs("$table").Given("name"));
    }

    [Fact]
    public void Properties_marked_with_Inject_are_set()
    {
        container.Bind<Tray>();
        var tray = container.Make<Tray>();

        Assert.Same(container.Make<IDrink>(), tray.Drink);
        // Nothing can supply a string here, but the property isn't required, so it keeps its
        // initial value instead of failing the build.
        Assert.Equal("paper", tray.Napkin);
        Assert.Null(tray.Unmarked);
        // Drink is required, so without its binding the whole build fails and the message names
        // the property.
        container.Unbind<IDrink>();
        Assert.Contains("Drink", Assert.Throws<UnresolvableException>(() => container.Make<Tray>()).Message);
    }

    [Fact]
    public void The_first_constructor_with_available_arguments_is_used()
    {
        container.Bind<Picky>();
        // Cup isn't bound, so the first constructor can't be filled and the second is taken;
        // passing a Cup makes the first one usable.
        Assert.Equal("drink", container.Make<Picky>().Chosen);
        Assert.Equal("cup", container.Make<Picky>(new Cup()).Chosen);
    }

    [Fact]
    public void A_plain_value_is_converted_to_a_variant_type()
    {
        container.Bind<Bill>();
        container.Bind<Price>();
        // Bill needs a Price but gets the number 12; because Price is marked as a variant, a Price
        // is built with 12 as its coins.
        Assert.Equal(12, container.Make<Bill>(12).Price.Coins);
    }

    [Fact]
    public void Build_errors_contain_the_service_and_the_cause()
    {
        container.Bind<Broken>();
        var error = Assert.Throws<UnresolvableException>(() => container.Make<Broken>());

        // IsType demands the exact type, so the constructor's own exception must be the direct
        // cause, with no reflection wrapper in between.
        Assert.IsType<TimeoutException>(error.InnerException);
        Assert.Contains(typeof(Broken).ToString(), error.Message);
        Assert.Contains("customer", Assert.Throws<UnresolvableException>(() => container.Make<Order>()).Message);
    }

    [Fact]
    public void Bound_methods_get_missing_arguments_from_the_container()
    {
        var counter = new Counter();
        // No method name is passed, so Serve is taken from the part of the bound name after the
        // dot.
        container.BindMethod("Shop.Serve", counter);
        container.BindMethod("greet", (string name, IDrink drink) => $"{name}: {drink.GetType().Name}");

        Assert.Equal(5, container.Invoke("Shop.Serve", 5));
        Assert.Equal("Mia: Tea", container.Invoke("greet", "Mia"));
        // The counter keeps its total between calls: 5 from the bound method plus 1 gives 6, which
        // shows that both calls reached the same object.
        Assert.Equal(6, container.Call(counter, "Serve", 1));
        Assert.Throws<LogicException>(() => container.Call(counter, "Close"));
        Assert.Throws<LogicException>(() => container.BindMethod("greet", counter, "Serve"));

        // Passing the target removes the methods bound to that object; "greet" belongs to no
        // counter and stays.
        container.UnbindMethod(counter);
        Assert.Throws<LogicException>(() => container.Invoke("Shop.Serve", 5));
        Assert.Equal("Leo: Tea", container.Invoke("greet", "Leo"));
    }

    [Fact]
    public void Wrapped_functions_run_at_every_call()
    {
        var served = new List<string>();
        // "Mia" is the only argument given but fills the second parameter, because arguments are
        // matched by type and the drink comes from the container.
        var serve = container.Wrap((IDrink _, string name) => served.Add(name), "Mia");
        Assert.Empty(served);

        serve();
        serve();
        // Wrapping null still gives a callable action, which does nothing to the list.
        container.Wrap(null)();
        container.Call((string name) => served.Add(name), "Leo");
        Assert.Equal(["Mia", "Mia", "Leo"], served);
    }

    sealed class Order(string customer, int table, IDrink drink, int straws = 2)
    {
        public string Customer { get; } = customer;
        public int Table { get; } = table;
        public IDrink Drink { get; } = drink;
        public int Straws { get; } = straws;
    }

    sealed class Tray
    {
        [Inject] public IDrink? Drink { get; set; }
        [Inject(Required = false)] public string Napkin { get; set; } = "paper";
        public IDrink? Unmarked { get; set; }
    }

    sealed class Picky
    {
        /// <summary>
        /// The null check leaves Chosen empty if a missing argument was passed as null, so that
        /// such a call can't look like a proper choice.
        /// </summary>
        public Picky(Cup cup) => Chosen = cup is null ? "" : "cup";

        public Picky(IDrink drink) => Chosen = drink is null ? "" : "drink";

        public string Chosen { get; }
    }

    [Variant]
    sealed class Price(int coins)
    {
        public int Coins { get; } = coins;
    }

    sealed class Bill(Price price)
    {
        public Price Price { get; } = price;
    }

    sealed class Broken
    {
        public Broken() => throw new TimeoutException();
    }

    sealed class Counter
    {
        int served;

        public int Serve(int drinks) => served += drinks;
    }
}
