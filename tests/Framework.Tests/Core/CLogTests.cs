/*
 * Captures log lines through the static Written event and checks which ones get through the on/off
 * switch and the tag filter. Both settings outlive a test, so the constructor and Dispose set
 * them. Tests that turn the log off clear the captured lines afterwards, so only later calls
 * count.
 */
using Zoqa.Engine;

namespace Zoqa.Framework.Tests.Core;

public sealed class CLogTests : IDisposable
{
    readonly List<(LogLevel Level, string Text)> lines = [];

    public CLogTests()
    {
        CLog.SetIsShowLog(true);
        Log.Written += Keep;
    }

    public void Dispose()
    {
        Log.Written -= Keep;
        CLog.SetIsShowLog(true);
        CLog.ActiveLogTag((LogTAG)0xFFFFFF);
    }

    [Fact]
    public void Only_errors_are_written_while_the_log_is_off()
    {
        CLog.SetIsShowLog(false);
        lines.Clear();

        CLog.Log("a");
        CLog.Warning("b");
        CLog.Sys("c");
        CLog.Error("d", null);

        var line = Assert.Single(lines);
        Assert.Equal(LogLevel.Error, line.Level);
        Assert.Matches(@"^\[\d\d:\d\d:\d\d:\d{3}-\d*\]d, null$", line.Text);
    }

    [Fact]
    public void Invalid_json_is_reported_even_while_the_log_is_off()
    {
        CLog.SetIsShowLog(false);
        lines.Clear();

        Assert.Null(Json.ToObject("{\"host\": \"example.org\""));

        Assert.Equal(LogLevel.Warning, Assert.Single(lines).Level);
    }

    [Fact]
    public void Lines_are_written_only_if_all_their_tags_are_active()
    {
        CLog.ActiveLogTag(LogTAG.UI | LogTAG.Audio);

        CLog.UILog("shown");
        // This line carries a tag besides Audio that isn't active, so it is dropped although Audio
        // is.
        CLog.ConfigAudioLog("hidden");
        CLog.LogByColor(LogTAG.Audio, 1, 0.5f, 0, 1, "orange");

        Assert.Equal(2, lines.Count);
        Assert.EndsWith("<color=#F1EB0C>[UI:] </color>shown", lines[0].Text);
        // Colour parts from 0 to 1 become two hex digits each: 1 gives FF, and 0.5 gives 127.5,
        // rounded to 128, or 80.
        Assert.EndsWith("<color=#FF8000>[Audio:]orange</color>", lines[1].Text);
    }

    void Keep(LogLevel level, string text) => lines.Add((level, text));
}
