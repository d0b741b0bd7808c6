using System.Globalization;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Typography;

/// <summary>Separates the tags of a text from its characters. Invalid tags remain part of the text.</summary>
sealed class Markup
{
    /// <summary>The character that takes the place of an <see cref="InlineBox"/> in the text.</summary>
    public const char BoxCharacter = '\uFFFC';

    /// <summary>Height of sprites in a line, relative to the font size.</summary>
    const float SpriteHeight = 1.04f;

    const string LinkStart = "a href=";

    static readonly HashSet<string>.AlternateLookup<ReadOnlySpan<char>> names = new HashSet<string>().GetAlternateLookup<ReadOnlySpan<char>>();

    enum Tag { Bold, Italic, Underline, Color, Size, Link, Font }

    readonly record struct OpenTag(Tag Tag, Color Color = default, float Scale = 1, string? Name = null);

    /// <summary>Characters with the same style, from <paramref name="Start"/> up to the next piece.</summary>
    public readonly record struct Piece(int Start, TextStyle Style, InlineBox? Box);

    readonly List<OpenTag> openTags = [];

    /// <summary>The text without tags, and after it free space for longer ones.</summary>
    char[] characters = [];

    /// <summary>Number of characters that belong to the text.</summary>
    int length;

    /// <summary>Font size of the text, by which absolute sizes in tags are divided.</summary>
    float textSize;

    public List<Piece> Pieces { get; } = [];

    public ReadOnlySpan<char> Text => characters.AsSpan(0, length);

    /// <param name="fontSize">Font size of the text. It converts absolute sizes in tags to relative ones.</param>
    public void Read(ReadOnlySpan<char> text, bool tags, float fontSize)
    {
        if (characters.Length < text.Length)
            characters = new char[text.Length * 2];
        length = 0;
        textSize = fontSize;
        openTags.Clear();
        Pieces.Clear();
        AddPiece();
        while (text.Length > 0)
        {
            var end = tags && text[0] == '<' ? text.IndexOf('>') : -1;
            if (end > 1 && Apply(text[1..end]))
            {
                text = text[(end + 1)..];
                continue;
            }
            if (text[0] != '\r')
                characters[length++] = text[0] == '\t' ? ' ' : text[0];
            text = text[1..];
        }
    }

    bool Apply(ReadOnlySpan<char> tag)
    {
        if (tag[0] == '/')
            return Find(tag[1..]) is { } closed && Close(closed);
        if (tag[0] == '#')
            return Open(Tag.Color, tag);
        var end = tag.IndexOfAny(' ', '=');
        var name = end < 0 ? tag : tag[..end];
        return name switch
        {
            "sprite" => AddSprite(tag, "name="),
            "quad" => AddSprite(tag, "img=") || AddSpace(tag),
            "a" => tag.StartsWith(LinkStart) && Open(Tag.Link, tag[LinkStart.Length..].Trim('"')),
            _ => Find(name) is { } opened && Open(opened, tag[name.Length..].TrimStart('=').Trim('"')),
        };
    }

    static Tag? Find(ReadOnlySpan<char> name) => name switch
    {
        "b" => Tag.Bold,
        "i" => Tag.Italic,
        "u" => Tag.Underline,
        "color" => Tag.Color,
        "size" => Tag.Size,
        "link" or "a" => Tag.Link,
        "font" => Tag.Font,
        _ => null,
    };

    bool Open(Tag tag, ReadOnlySpan<char> value)
    {
        var color = default(Color);
        var scale = 1f;
        string? name = null;
        var isValid = tag switch
        {
            Tag.Color => TryColor(value, out color),
            Tag.Size => TryScale(value, out scale),
            Tag.Link => (name = Intern(value)).Length > 0,
            Tag.Font => Fonts.Has(name = Intern(value)),
            _ => value.Length == 0,
        };
        if (isValid)
        {
            openTags.Add(new(tag, color, scale, name));
            AddPiece();
        }
        return isValid;
    }

    bool Close(Tag tag)
    {
        for (var i = openTags.Count - 1; i >= 0; i--)
            if (openTags[i].Tag == tag)
            {
                openTags.RemoveAt(i);
                AddPiece();
                return true;
            }
        return false;
    }

    void AddPiece(InlineBox? box = null)
    {
        var style = TextStyle.Plain;
        foreach (var tag in openTags)
            style = tag.Tag switch
            {
                Tag.Bold => style with { Bold = true },
                Tag.Italic => style with { Italic = true },
                Tag.Underline => style with { Underline = true },
                Tag.Color => style with { Color = tag.Color },
                Tag.Size => style with { Scale = tag.Scale },
                Tag.Font => style with { Font = tag.Name },
                _ => style with { Link = tag.Name, Color = TextLayout.LinkColor, Underline = true },
            };
        Pieces.Add(new(length, style, box));
    }

    bool AddSprite(ReadOnlySpan<char> tag, string attribute)
    {
        if (Attribute(tag, attribute) is not { Length: > 0 } name || TextLayout.FindSprite(Intern(name)) is not { } sprite)
            return false;
        var height = TryNumber(Attribute(tag, "size="), out var own) ? own / textSize : SpriteHeight;
        AddBox(new(sprite, sprite.Size * (height / sprite.Size.Y)));
        return true;
    }

    /// <summary>
    /// Adds an empty box for the game to fill. Its width and height are multiples of the font size or, if the tag has a "size",
    /// of that.
    /// </summary>
    bool AddSpace(ReadOnlySpan<char> tag)
    {
        if (!TryNumber(Attribute(tag, "width="), out var width) || !TryNumber(Attribute(tag, "height="), out var height))
            return false;
        var scale = TryNumber(Attribute(tag, "size="), out var own) ? own / textSize : 1;
        AddBox(new(null, new(width * scale, height * scale)));
        return true;
    }

    void AddBox(InlineBox box)
    {
        AddPiece(box);
        characters[length++] = BoxCharacter;
        AddPiece();
    }

    static ReadOnlySpan<char> Attribute(ReadOnlySpan<char> tag, string name)
    {
        foreach (var part in tag.Split(' '))
            if (tag[part].StartsWith(name))
                return tag[part][name.Length..].TrimEnd('/').Trim('"');
        return default;
    }

    /// <summary>Returns the same string for equal names, so that texts that change often allocate no memory.</summary>
    static string Intern(ReadOnlySpan<char> name)
    {
        names.Add(name);
        return names.TryGetValue(name, out var known) ? known : "";
    }

    static bool TryColor(ReadOnlySpan<char> text, out Color color)
    {
        color = text switch
        {
            "white" => Color.White,
            "black" => Color.Black,
            "red" => new(1, 0, 0),
            "yellow" => new(1, 0.92f, 0.016f),
            _ => Color.Clear,
        };
        return color != Color.Clear || Color.TryParse(text, out color);
    }

    bool TryScale(ReadOnlySpan<char> text, out float scale)
    {
        var isNumber = TryNumber(text.TrimEnd('%'), out scale);
        scale /= text.EndsWith("%") ? 100 : textSize;
        return isNumber;
    }

    static bool TryNumber(ReadOnlySpan<char> text, out float number) =>
        float.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out number);
}
