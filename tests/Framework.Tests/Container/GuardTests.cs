/*
 * Checks that the guard helpers throw the requested exception type with the given message and
 * cause. Each test passes a failing condition and inspects what comes out. The factories are
 * static state shared by the whole process, so the test that registers one clears them in a
 * finally block.
 */
using Zoqa.Container;

namespace Zoqa.Framework.Tests.Container;

public class GuardTests
{
    [Fact]
    public void Requires_throws_an_exception_of_the_given_type()
    {
        var cause = new TimeoutException();
        var error = Assert.Throws<LogicException>(() => Guard.Requires<LogicException>(false, "no tea", cause));

        Assert.Equal(("no tea", cause), (error.Message, error.InnerException));
        // With no message given, the type's own default text must appear; it is read from a fresh
        // instance so that the test doesn't depend on its wording.
        Assert.Equal(
            new ArgumentNullException().Message,
            Assert.Throws<ArgumentNullException>(() => Guard.Requires<ArgumentNullException>(false)).Message);
        Guard.Requires(typeof(string), true);
        Assert.Equal(
            "exceptionType",
            Assert.Throws<ArgumentException>(() => Guard.Requires(typeof(string), false)).ParamName);
    }

    [Fact]
    public void Exception_factories_replace_the_exception()
    {
        var full = new TimeoutException("full");
        // Returning null declines: the second call passes no state, so the exception is built from
        // "slow" as usual.
        Guard.ExceptionFactories[typeof(TimeoutException)] = (_, _, state) => state is "tea" ? full : null;
        try
        {
            var error = Assert.Throws<TimeoutException>(() => Guard.Requires<TimeoutException>(false, state: "tea"));
            Assert.Same(full, error);
            error = Assert.Throws<TimeoutException>(() => Guard.Requires<TimeoutException>(false, "slow"));
            Assert.Equal("slow", error.Message);
        }
        finally
        {
            Guard.ExceptionFactories.Clear();
        }
    }

    [Fact]
    public void ParameterNotNull_names_the_missing_parameter()
    {
        var cause = new TimeoutException();
        var error = Assert.Throws<ArgumentNullException>(
            () => Guard.ParameterNotNull(null, "target", innerException: cause));

        Assert.StartsWith("Parameter target not allowed for null.", error.Message);
        Assert.Equal(cause, error.InnerException);
        // ArgumentNullException has no constructor for both a parameter name and a cause, so
        // ParamName is checked only here, without a cause.
        Assert.Equal(
            "target", Assert.Throws<ArgumentNullException>(() => Guard.ParameterNotNull(null, "target")).ParamName);
    }
}
