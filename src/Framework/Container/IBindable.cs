namespace Zoqa.Container;

/// <summary>What the container keeps about one service name.</summary>
public interface IBindable
{
    string Service { get; }

    IContainer Container { get; }

    void Unbind();
}

/// <summary>A binding whose dependencies can be replaced: <c>Needs(...).Given(...)</c>.</summary>
public interface IBindable<TReturn> : IBindable
{
    /// <summary>Names a service, or "$" and the name of a parameter or property, that the next Given replaces.</summary>
    IGivenData<TReturn> Needs(string service);

    IGivenData<TReturn> Needs<TService>();
}

/// <summary>The second half of a replacement.</summary>
public interface IGivenData<TReturn>
{
    TReturn Given(string service);

    TReturn Gieven<TService>();

    TReturn Given(Func<object?> factory);
}

/// <summary>A method that is bound by name.</summary>
public interface IMethodBind : IBindable<IMethodBind>;
