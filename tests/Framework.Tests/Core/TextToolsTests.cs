/*
 * Checks the text helpers: placeholders, version comparison, cutting, paths and JSON. Most cases
 * sit at an edge, such as a missing argument, a missing extension or broken input, where the
 * helpers return a defined result and do not throw.
 */
namespace Zoqa.Framework.Tests.Core;

public sealed class TextToolsTests
{
    /// <summary>
    /// A placeholder without a matching argument stays in the text as it is.
    /// </summary>
    [Theory]
    [InlineData("{0}-{0}", "a-a")]
    [InlineData("{1} before {0}", "b before a")]
    [InlineData("{2} stays", "{2} stays")]
    [InlineData("plain", "plain")]
    public void Format_inserts_arguments_by_number(string text, string filled) =>
        Assert.Equal(filled, StringTools.Format(text, "a", "b"));

    /// <summary>
    /// Parts are compared as numbers, so 1.10 is later than 1.9 although it sorts earlier as text.
    /// A missing part counts as zero: 1.0 is not later than 1.
    /// </summary>
    [Theory]
    [InlineData("1.10", "1.9", true)]
    [InlineData("1.2.0", "1.10", false)]
    [InlineData("1.0", "1", false)]
    [InlineData("2", "", true)]
    public void Versions_are_compared_as_numbers(string a, string b, bool later) => Assert.Equal(later, StringTools.isNeedUpdata(a, b));

    /// <summary>
    /// Counting starts at 0, so n = 1 cuts before the second slash. Too large an n cuts at the last
    /// one, and a negative n leaves the text whole.
    /// </summary>
    [Theory]
    [InlineData(0, "a")]
    [InlineData(1, "a/b")]
    [InlineData(5, "a/b")]
    [InlineData(-1, "a/b/c")]
    public void SubstringIndexOf_cuts_at_the_nth_occurrence(int n, string cut) => Assert.Equal(cut, StringTools.SubstringIndexOf("a/b/c", '/', n));

    [Fact]
    public void Paths_are_split_into_their_parts()
    {
        Assert.Equal("c.tar.gz", FilePathHelper.GetFileName("a/b/c.tar.gz"));
        Assert.Equal("gz", FilePathHelper.GetExName("a/b/c.tar.gz"));
        Assert.Null(FilePathHelper.GetExName("a/b/c"));
        Assert.Equal("level", FilePathHelper.GetTableName(@"data\level.json"));
        Assert.Equal("city", FilePathHelper.GetPackName(@"data\city"));
        // The two methods of this name differ: this one cuts at the first dot, the one in
        // StringTools at the last.
        Assert.Equal("a", FilePathHelper.RemoveExName("a.b.c"));
        Assert.Equal("a.b", StringTools.RemoveExName("a.b.c"));
    }

    [Fact]
    public void Records_are_unchanged_after_conversion_to_json_and_back()
    {
        // Quotes, a backslash, a line break and Chinese characters test the escaping;
        // long.MaxValue would lose digits if it passed through a double.
        var record = new Record { Text = "say \"hi\" \\ \n珍珠", Id = long.MaxValue, Counts = { [3] = 4 }, Next = new Record() };

        var json = Json.ToJson(record);
        var read = Json.ToObject<Record>(json)!;

        Assert.StartsWith("{\"Text\":", json);
        Assert.Contains("珍珠", json);
        Assert.Equal((record.Text, record.Id, 4), (read.Text, read.Id, read.Counts[3]));
        Assert.Equal(long.MaxValue, (long)Json.ToObject(json)!["Id"]!);
        Assert.Null(read.Next!.Next);
    }

    [Fact]
    public void Json_may_contain_a_byte_order_mark_null_lists_and_a_key_twice()
    {
        var read = Json.ToObject<Record>("\uFEFF{\"Id\":5,\"Counts\":null}");
        // The null list is read as an empty one, so Counts can be used without a check.
        Assert.Equal((5, 0), (read?.Id, read?.Counts.Count));
        // When a key occurs twice, the last value wins, even in an object nested in a list.
        Assert.Equal("7", $"{Json.ToObject("{\"a\":[{\"b\":6,\"b\":7}]}")!["a"]![0]!["b"]}");
    }

    [Theory]
    [InlineData("")]
    [InlineData("abc")]
    [InlineData("{\"Id\":")]
    [InlineData("{\"Id\":\"no number\"}")]
    public void Invalid_json_is_read_as_null(string text) => Assert.Null(Json.ToObject<Record>(text));

    sealed class Record
    {
        public string? Text;
        public long Id;
        public Dictionary<int, int> Counts = [];
        public Record? Next;
    }
}
