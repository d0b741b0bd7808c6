using System.Text.RegularExpressions;

namespace Zoqa.Content.Art;

/// <summary>Combines several drawings of a kit into one SVG document.</summary>
static partial class KitLayer
{
    /// <summary>Returns the elements of a drawing in new colours. The prefix makes their ids unique among the layers.</summary>
    public static string Of(ContentFile file, IReadOnlyDictionary<string, string> colours, string prefix)
    {
        var text = Wrapping().Replace(file.Text, "").Trim();
        // All colours are replaced at the same time, because a new colour may be the key colour of another.
        if (colours.Count > 0)
            text = Regex.Replace(text, string.Join('|', colours.Keys), match => colours[match.Value]);
        return Ids().Replace(text, match => match.Value + prefix);
    }

    public static string Document(int width, int height, IEnumerable<string> layers) =>
        $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 {width} {height}\">\n{string.Join('\n', layers)}\n</svg>\n";

    [GeneratedRegex(@"<svg[^>]*>|</svg>|<!--.*?-->", RegexOptions.Singleline)]
    private static partial Regex Wrapping();

    [GeneratedRegex("""\bid="|url\(#""")]
    private static partial Regex Ids();
}
