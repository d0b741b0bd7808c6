using System.Diagnostics.CodeAnalysis;

namespace Zoqa.Container;

/// <summary>Creates an exception for <see cref="Guard"/>. If it returns null, the guard creates one itself.</summary>
public delegate Exception? ExtendException(string? message, Exception? innerException, object? state);

/// <summary>Checks of arguments and conditions, which throw an exception when they fail.</summary>
public sealed class Guard
{
    Guard()
    {
    }

    /// <summary>The only instance. Further checks can be added as its extension methods.</summary>
    public static Guard That { get; } = new();

    /// <summary>Functions that create the exceptions of <see cref="Guard"/>, by exception type.</summary>
    public static Dictionary<Type, ExtendException> ExceptionFactories { get; } = [];

    public static void Requires<TException>(
        [DoesNotReturnIf(false)] bool condition,
        string? message = null,
        Exception? innerException = null,
        object? state = null) where TException : Exception =>
        Requires(typeof(TException), condition, message, innerException, state);

    public static void Requires(
        Type exceptionType,
        [DoesNotReturnIf(false)] bool condition,
        string? message = null,
        Exception? innerException = null,
        object? state = null)
    {
        if (!condition)
            throw CreateException(exceptionType, message, innerException, state);
    }

    public static void ParameterNotNull(
        [NotNull] object? value,
        string name,
        string? message = null,
        Exception? innerException = null)
    {
        if (value is not null)
            return;

        message ??= $"Parameter {name} not allowed for null. please check the function input.";
        throw innerException is null
            ? new ArgumentNullException(name, message)
            : new ArgumentNullException($"{message} (Parameter '{name}')", innerException);
    }

    static Exception CreateException(Type type, string? message, Exception? innerException, object? state)
    {
        if (!typeof(Exception).IsAssignableFrom(type))
            return new ArgumentException(
                $"Type: {type} must be inherited from: {typeof(Exception)}.", "exceptionType");

        if (ExceptionFactories.TryGetValue(type, out var factory)
            && factory(message, innerException, state) is { } exception)
            return exception;

        var isPlain = string.IsNullOrEmpty(message) && innerException is null;
        var detailed = isPlain ? null : type.GetConstructor([typeof(string), typeof(Exception)]);
        return (Exception)(detailed?.Invoke([message, innerException]) ?? Activator.CreateInstance(type)!);
    }
}
