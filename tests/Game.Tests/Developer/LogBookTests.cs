using Zoqa.Developer;
using Zoqa.Engine;

namespace Zoqa.Tests.Developer;

public sealed class LogBookTests : IDisposable
{
    readonly LogBook book = new();

    public void Dispose() => book.Dispose();

    [Fact]
    public void It_keeps_the_latest_lines_of_all_threads_and_no_more()
    {
        for (var round = 0; round < 3; round++)
        {
            Parallel.For(0, LogBook.MostLines, static i => Log.Info($"line {i}"));
            book.Collect(60);
        }
        Log.Warning("the last");
        book.Collect(60);
        Assert.Equal(LogBook.MostLines, book.Lines.Count);
        Assert.Equal("the last", book.Lines[^1].Title);
        Assert.Equal((LogBook.MostLines - 1, 1), (book.Count(LogKind.Log), book.Count(LogKind.Warning)));
    }

    [Fact]
    public void Of_another_run_it_shows_how_that_ended()
    {
        var path = Path.GetTempFileName();
        File.WriteAllLines(path, Enumerable.Range(1, LogBook.MostLines + 1).Select(static i => $"12:00:00.000 Info line {i}"));
        book.Read(path);
        File.Delete(path);
        book.Collect(60);
        Assert.Equal($"line {LogBook.MostLines + 1}", book.Lines[^1].Title);
    }

    [Fact]
    public void Errors_of_others_are_counted_apart()
    {
        CLog.ErrorNoBugly("the server's host makes no sense");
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
    public void A_title_is_the_first_line_without_time_and_colours(string text, string title) => Assert.Equal(title, LogLine.Of(LogLevel.Info, text).Title);
}
