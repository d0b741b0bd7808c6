/*
 * Feeds small handwritten texts to ConfigRead and checks which rows come out, which are dropped
 * and what is logged. ConfigRead.Source and Log.Written are static, so tests that change them put
 * them back before asserting, and a failed assertion leaves nothing behind for other tests.
 */
using Zoqa.Engine;

namespace Zoqa.Tests.Config;

public sealed class ConfigReadTests
{
    /// <summary>
    /// An id of null means that no row may come out. Text before the first bracket, unknown fields
    /// and null rows are skipped, while a wrong type, a cut-off text or a missing Datas list gives
    /// an empty table rather than an exception.
    /// </summary>
    [Theory]
    [InlineData("""{"Datas":[{"id":7,"title":{"key":"hello"}}]}""", 7)]
    [InlineData("""[{"id":7,"title":{"key":"hello"}}]""", 7)]
    [InlineData("""exported {"sheet":[1,2],"Datas":[{"id":7,"unknown":{"a":[1]},"title":{"key":"hello"},"channelID":null}]}""", 7)]
    [InlineData("""[null,{"id":7,"title":{"key":"hello"}}]""", 7)]
    [InlineData("""{"Datas":[]}""", null)]
    [InlineData("""{"Rows":[{"id":7}]}""", null)]
    [InlineData("""{"Datas":[{"id":"seven"}]}""", null)]
    [InlineData("""{"Datas":[{"id":7""", null)]
    [InlineData("", null)]
    public void Tables_are_read_from_an_object_or_a_list(string text, int? id)
    {
        var rows = new Dictionary<int, AssistantConfig>();
        ConfigRead.LoadTableFromText(rows, text);

        Assert.Equal(id, rows.Values.SingleOrDefault()?.id);
        // Fields that are absent or null in the text keep their defaults, here an empty imgUrl and
        // a channelID of 0.
        if (id != null)
            Assert.Equal(("hello", "", 0), (rows[7].title.key, rows[7].imgUrl, rows[7].channelID));
    }

    [Fact]
    public void First_row_with_a_key_is_used_and_others_are_logged()
    {
        var errors = "";
        void Keep(LogLevel level, string line) => errors += level == LogLevel.Error ? line : "";
        Log.Written += Keep;
        var rows = new Dictionary<int, LargeNumConfig>();
        // This table is keyed by mag. K takes key 3 first, so T is dropped and logged, and M still
        // loads under 6.
        ConfigRead.LoadTableFromText(rows, """{"Datas":[{"mag":3,"magName":"K"},{"mag":3,"magName":"T"},{"mag":6,"magName":"M"}]}""");
        Log.Written -= Keep;

        Assert.Equal(["K", "M"], rows.Values.Select(row => row.magName));
        Assert.Contains("表[LargeNumConfig]中有相同键(3)", errors, StringComparison.Ordinal);
    }

    [Fact]
    public void Rows_separated_by_carets_are_returned_as_text()
    {
        var before = ConfigRead.Source;
        // The parts need not be strict JSON, as the first has unquoted names. Each complete part
        // is returned unparsed under its id, and the unclosed third one is left out.
        ConfigRead.Source = static name => new(name, "{id:1,name:\"tea\"}^{\"id\":\"B2\",\"name\":\"milk\"}^{id:3,left over"u8.ToArray());
        var rows = ConfigRead.readConfigB<LargeNumConfig>()!;
        ConfigRead.Source = before;

        Assert.Equal(["1", "B2"], rows.Keys);
        Assert.Equal("{id:1,name:\"tea\"}", rows["1"]);
    }

    [Fact]
    public void Missing_rows_are_copied_from_another_table()
    {
        var own = new Dictionary<int, Drink> { [1] = new() { id = 1, name = "tea" } };
        var other = new Dictionary<int, Cup>
        {
            [1] = new() { number = 1, title = "water" },
            [2] = new() { number = 2, title = "milk" },
        };
        // Row 1 exists already and keeps "tea". Only row 2 is added, with its values moved into
        // the fields of Drink.
        ConfigRead.CopyTableByFields(own, other);

        Assert.Equal([(1, "tea"), (2, "milk")], own.Values.Select(static row => (row.id, row.name)));
    }

    sealed class Drink : BaseConfig
    {
        public int id;
        public string name = "";
    }

    /// <summary>
    /// Has the same field types in the same order as Drink but other names, so copying cannot rely
    /// on equal names.
    /// </summary>
    sealed class Cup : BaseConfig
    {
        public int number;
        public string title = "";
    }
}
