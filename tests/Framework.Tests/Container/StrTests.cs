/*
 * Checks the static text helpers: matching, splitting, padding, replacing, truncating, measuring
 * distance and making random text. The theories list inputs beside their expected results, mostly
 * edge cases such as null, empty text and positions out of range. The tests share no state, so any
 * one can be changed alone.
 */
using System.Text.RegularExpressions;
using Zoqa.Container;

namespace Zoqa.Framework.Tests.Container;

public class StrTests
{
    /// <summary>
    /// The name is what follows the dot, without parentheses or leading digits, so "99" leaves
    /// nothing; null also gives an empty text.
    /// </summary>
    [Theory]
    [InlineData("Shop.Echo", "Echo")]
    [InlineData("Shop.Echo()", "Echo")]
    [InlineData("Shop.9Echo", "Echo")]
    [InlineData("Shop.99", "")]
    [InlineData(null, "")]
    public void Method_returns_the_method_name_of_a_call(string? name, string method) => Assert.Equal(method, Str.Method(name));

    /// <summary>
    /// Only the star is special: the dot in "a.c" stands for itself, case matters, and a star also
    /// matches an empty text.
    /// </summary>
    [Theory]
    [InlineData("Shop.*", "Shop.Echo", true)]
    [InlineData("Shop.*", "shop.Echo", false)]
    [InlineData("a.c", "abc", false)]
    [InlineData("*", "", true)]
    public void Is_matches_wildcards(string pattern, string value, bool matches)
    {
        Assert.Equal(matches, Str.Is(pattern, value));
        Assert.Equal(matches, Str.Is(["nothing", pattern], value));
    }

    [Fact]
    public void Texts_are_split_repeated_and_padded()
    {
        Assert.Equal(["ab", "cd", "e"], Str.Split("abcde", 2));
        // A size of 0 splits into single characters.
        Assert.Equal(["a", "b"], Str.Split("ab", 0));
        Assert.Equal("ababab", Str.Repeat("ab", 3));
        Assert.Equal("", Str.Repeat("ab", -1));
        // Three characters are missing; the left side gets one and the right side two, and each
        // side starts the padding from its beginning.
        Assert.Equal("xabxy", Str.Pad(5, "ab", "xy", Str.PadType.Both));
        Assert.Equal("   ab", Str.Pad(5, "ab", null, Str.PadType.Left));
        Assert.Equal("abcdef", Str.Pad(5, "abcdef", "x", Str.PadType.Right));
        Assert.Equal("cba", Str.Reverse("abc"));
        Assert.Equal(["a", "a/b", "a/b/c"], Str.JoinList(["a", "b", "c"], '/'));
    }

    /// <summary>
    /// In "aaaa" matches start at 0 and 2. A start of -2 counts from the end and leaves "aa"; a
    /// length of -1 drops the last character and leaves "aaa", which holds one match; a start past
    /// the end gives 0.
    /// </summary>
    [Theory]
    [InlineData("aaaa", 0, null, 2)]
    [InlineData("aaaa", -2, null, 1)]
    [InlineData("aaaa", 0, -1, 1)]
    [InlineData("aaaa", 9, 4, 0)]
    public void SubstringCount_ignores_overlapping_matches(string text, int start, int? length, int count) =>
        Assert.Equal(count, Str.SubstringCount(text, "aa", start, length));

    [Fact]
    public void Texts_are_found_and_replaced()
    {
        Assert.Equal("b/c", Str.After("a/b/c", "/"));
        Assert.Equal("abc", Str.After("abc", "/"));
        Assert.True(Str.Contains("milk tea", "coffee", "tea"));
        Assert.False(Str.Contains("milk tea"));
        Assert.Equal("x-x", Str.Replace(["a", "b"], "x", "a-b"));
        Assert.Equal("x-a", Str.ReplaceFirst("a", "x", "a-a"));
        Assert.Equal("a-x", Str.ReplaceLast("a", "x", "a-a"));
        Assert.Equal("a-a", Str.ReplaceLast("b", "x", "a-a"));
    }

    /// <summary>
    /// The length includes the dots: 13 leaves 10 characters, "hello big ", which are cut at the
    /// last space. A text must be shorter than the length to stay whole, so "abc" survives 4 but
    /// not 3.
    /// </summary>
    [Theory]
    [InlineData("hello world", 8, null, "hello...")]
    [InlineData("hello world", 8, " ", "hello...")]
    [InlineData("hello big world", 13, " ", "hello big...")]
    [InlineData("abc", 3, null, "...")]
    [InlineData("abc", 4, null, "abc")]
    [InlineData("abc", -1, null, "...")]
    public void Truncate_shortens_long_texts(string text, int length, string? separator, string result) =>
        Assert.Equal(result, Str.Truncate(text, length, separator));

    [Fact]
    public void Truncate_cuts_at_the_last_match_of_an_expression() =>
        Assert.Equal("one, two…", Str.Truncate("one, two; three four", 14, new Regex("[,;]"), "…"));

    [Theory]
    [InlineData("flaw", "lawn", 2)]
    [InlineData("", "tea", 3)]
    [InlineData("tea", "tea", 0)]
    [InlineData(null, "tea", -1)]
    public void Levenshtein_counts_the_edits_between_texts(string? a, string b, int distance) => Assert.Equal(distance, Str.Levenshtein(a, b));

    [Fact]
    public void Random_texts_consist_of_letters_and_digits()
    {
        Assert.Matches("^[A-Za-z0-9]{200}$", Str.Random(200));
        Assert.Equal(Str.Random(20, seed: 3), Str.Random(20, seed: 3));
        Assert.Equal("abcdef", string.Concat(Str.Shuffle("fedcba").Order()));
        // Both orders must turn up among 50 seeds, which catches a shuffle that never moves
        // anything or one that always swaps.
        Assert.Contains(Enumerable.Range(0, 50), seed => Str.Shuffle("ab", seed) == "ab");
        Assert.Contains(Enumerable.Range(0, 50), seed => Str.Shuffle("ab", seed) == "ba");
    }
}
