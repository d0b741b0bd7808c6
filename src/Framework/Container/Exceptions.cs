namespace Zoqa.Container;

/// <summary>The base of the container's errors.</summary>
public class RuntimeException : Exception
{
    public RuntimeException()
    {
    }

    public RuntimeException(string? message, Exception? innerException = null) : base(message, innerException)
    {
    }
}

/// <summary>Misuse: duplicates, a wrong state, bad names.</summary>
public class LogicException : RuntimeException
{
    public LogicException()
    {
    }

    public LogicException(string? message, Exception? innerException = null) : base(message, innerException)
    {
    }
}

/// <summary>A service or an argument that cannot be built.</summary>
public class UnresolvableException : RuntimeException
{
    public UnresolvableException()
    {
    }

    public UnresolvableException(string? message, Exception? innerException = null) : base(message, innerException)
    {
    }
}

/// <summary>A broken assumption of the container itself.</summary>
public class AssertException : RuntimeException
{
    public AssertException()
    {
    }

    public AssertException(string? message, Exception? innerException = null) : base(message, innerException)
    {
    }
}
