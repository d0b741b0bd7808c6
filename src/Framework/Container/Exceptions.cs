namespace Zoqa.Container;

/// <summary>Base class of the container's exceptions.</summary>
public class RuntimeException : Exception
{
    public RuntimeException()
    {
    }

    public RuntimeException(string? message, Exception? innerException = null) : base(message, innerException)
    {
    }
}

/// <summary>Thrown when the container is used wrongly, for example with a duplicate or an invalid name.</summary>
public class LogicException : RuntimeException
{
    public LogicException()
    {
    }

    public LogicException(string? message, Exception? innerException = null) : base(message, innerException)
    {
    }
}

/// <summary>Thrown when a service or one of its arguments cannot be built.</summary>
public class UnresolvableException : RuntimeException
{
    public UnresolvableException()
    {
    }

    public UnresolvableException(string? message, Exception? innerException = null) : base(message, innerException)
    {
    }
}

/// <summary>Thrown when an internal check of the container fails.</summary>
public class AssertException : RuntimeException
{
    public AssertException()
    {
    }

    public AssertException(string? message, Exception? innerException = null) : base(message, innerException)
    {
    }
}
