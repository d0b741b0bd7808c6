/*
 * Checks how LogBook gathers what Log and CLog write, and what it reads from a log file. Lines may
 * come from several threads, so the tests call Collect before they look at counts and lists. xUnit
 * creates the class anew for each test and disposes it afterwards, which gives each test its own
 * book. The cases cover folding, the memory limit, the kinds of errors and the titles of lines.
 */
using Zoqa.Developer;
using Zoqa.Engine;

namespace Zoqa.Tests.Developer;

public sealed class LogBookTests : IDisposable
{
    readonly LogBook book = new();

    public void Dispose() => book.Dispose();

    [Fact]
    public void Lines_of_all_threads_are_kept_up_to_twenty_megabytes()
    {
        for (var round = 0; round < 3; round++)
        {
            Parallel.For(0, 2000, static i => Log.Info($"line {i}"));
            book.Collect(60);
        }
        Log.Warning("the last");
        book.Collect(60);
        Assert.Equal((6000, 2000, 1), (book.Count(LogKind.Log), book.Count(LogKind.Log, isFolded: true), book.Count(LogKind.Warning)));
        Assert.Equal((6001, "the last"), (book.Lines.Count, book.Lines[^1].Title));
        // Three rounds of the same 2000 texts fold to 2000 entries that occurred 3 times each; the
        // skipped last entry is the single warning.
        Assert.All(book.Folded.SkipLast(1), static line => Assert.Equal(3, line.Times));

        var longest = new string('.', 10_000);
        // 1050 lines of 10,000 characters are 10.5 million characters, or 21 MB at two bytes each,
        // just over the limit.
        for (var i = 0; i < 1050; i++)
            Log.Info(longest);
        book.Collect(60);
        book.Collect(60);
        Assert.InRange(book.Lines.Count, 1, 50);
        Assert.Equal("Memory Usage Reach20 mb So It is Cleared", book.Lines[^1].Title);
    }

    [Fact]
    public void Log_file_is_read_to_its_end()
    {
        var path = Path.GetTempFileName();
        File.WriteAllLines(path, Enumerable.Range(1, 9000).Select(static i => $"12:00:00.000 Info line {i}"));
        book.Read(path);
        File.Delete(path);
        book.Collect(60);
        Assert.Equal("line 9000", book.Lines[^1].Title);
    }

    [Fact]
    public void Errors_not_caused_by_the_game_are_counted_separately()
    {
        CLog.ErrorNoBugly("the server's host makes no sense");
        // The tag inside a text does not make a CustomError: this line and the next count as plain
        // errors, hence 1 and 2 below.
        CLog.Error("no tag: [ErrorNoBugly]");
        Log.Error("[ErrorNoBugly:] nor is the first");
        Log.Info("[12:00:01:250-17][ErrorNoBugly:] and this is no error");
        book.Collect(60);
        Assert.Equal((1, 2, 1), (book.Count(LogKind.CustomError), book.Count(LogKind.Error), book.Count(LogKind.Log)));
        Assert.True(book.HasErrors);
    }

    [Theory]
    [InlineData("[12:00:01:250-17]<color=#F1EB0C>[UI:] </color>open\nat once", "[UI:] open")]
    [InlineData("[UI] open", "[UI] open")]
    [InlineData("", "")]
    public void Title_is_the_first_line_without_time_and_colours(string text, string title) =>
        Assert.Equal(title, LogLine.Of(LogLevel.Info, text).Title);
}
