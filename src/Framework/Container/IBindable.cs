namespace Zoqa.Container;

/// <summary>A binding of the container: a service or a method with its name.</summary>
public interface IBindable
{
    string Service { get; }

    IContainer Container { get; }

    void Unbind();
}

/// <summary>A binding whose dependencies can be replaced: <c>Needs(...).Given(...)</c>.</summary>
public interface IBindable<TReturn> : IBindable
{
    /// <summary>
    /// Chooses the dependency that the next call of Given replaces: a service, or "$" and the name of a parameter or property.
    /// </summary>
    IGivenData<TReturn> Needs(string service);

    IGivenData<TReturn> Needs<TService>();
}

/// <summary>Second part of <c>Needs(...).Given(...)</c>: what to use instead of the dependency.</summary>
public interface IGivenData<TReturn>
{
    TReturn Given(string service);

    TReturn Gieven<TService>();

    TReturn Given(Func<object?> factory);
}

/// <summary>A method that can be called by name.</summary>
public interface IMethodBind : IBindable<IMethodBind>;
