using Zoqa.Engine;

namespace Zoqa.Tests.Config;

public sealed class ConfigReadTests
{
    [Theory]
    [InlineData("""{"Datas":[{"id":7,"title":{"key":"hello"}}]}""", 7)]
    [InlineData("""[{"id":7,"title":{"key":"hello"}}]""", 7)]
    [InlineData("""exported {"sheet":[1,2],"Datas":[{"id":7,"unknown":{"a":[1]},"title":{"key":"hello"},"channelID":null}]}""", 7)]
    [InlineData("""{"Datas":[]}""", null)]
    [InlineData("""{"Rows":[{"id":7}]}""", null)]
    [InlineData("""{"Datas":[{"id":"seven"}]}""", null)]
    [InlineData("""{"Datas":[{"id":7""", null)]
    [InlineData("", null)]
    public void Tables_come_wrapped_or_as_a_list_and_mistakes_cost_the_table_only(string text, int? id)
    {
        var rows = new Dictionary<int, AssistantConfig>();
        ConfigRead.LoadTableFromText(rows, text);

        Assert.Equal(id, rows.Values.SingleOrDefault()?.id);
        if (id != null)
            Assert.Equal(("hello", "", 0), (rows[7].title.key, rows[7].imgUrl, rows[7].channelID));
    }

    [Fact]
    public void The_first_row_with_a_key_wins_and_the_other_is_reported()
    {
        var errors = "";
        void Keep(LogLevel level, string line) => errors += level == LogLevel.Error ? line : "";
        Log.Written += Keep;
        var rows = new Dictionary<int, LargeNumConfig>();
        ConfigRead.LoadTableFromText(rows, """{"Datas":[{"mag":3,"magName":"K"},{"mag":3,"magName":"T"},{"mag":6,"magName":"M"}]}""");
        Log.Written -= Keep;

        Assert.Equal(["K", "M"], rows.Values.Select(row => row.magName));
        Assert.Contains("表[LargeNumConfig]中有相同键(3)", errors, StringComparison.Ordinal);
    }
}
