using System.Globalization;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Typography;

/// <summary>Reads the tags out of a text. What is no proper tag stays in it as it stands.</summary>
sealed class Markup
{
    /// <summary>Stands in the text for an <see cref="InlineBox"/>.</summary>
    public const char BoxCharacter = '\uFFFC';

    /// <summary>Pictures in a line are a little taller than the font size.</summary>
    const float PictureHeight = 1.04f;

    const string Reference = "a href=";

    static readonly HashSet<string>.AlternateLookup<ReadOnlySpan<char>> names = new HashSet<string>().GetAlternateLookup<ReadOnlySpan<char>>();

    enum Tag { Bold, Italic, Underline, Color, Size, Link, Font }

    readonly record struct OpenTag(Tag Tag, Color Color = default, float Scale = 1, string? Name = null);

    /// <summary>Characters that share a style, from <paramref name="Start"/> up to the next piece.</summary>
    public readonly record struct Piece(int Start, TextStyle Style, InlineBox? Box);

    readonly List<OpenTag> open = [];
    char[] characters = [];
    int length;
    float size;

    public List<Piece> Pieces { get; } = [];

    public ReadOnlySpan<char> Text => characters.AsSpan(0, length);

    /// <param name="fontSize">What absolute sizes in tags are compared with.</param>
    public void Read(ReadOnlySpan<char> text, bool tags, float fontSize)
    {
        if (characters.Length < text.Length)
            characters = new char[text.Length * 2];
        (length, size) = (0, fontSize);
        open.Clear();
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
            "sprite" => AddPicture(tag, "name="),
            "quad" => AddPicture(tag, "img=") || AddRoom(tag),
            "a" => tag.StartsWith(Reference) && Open(Tag.Link, tag[Reference.Length..].Trim('"')),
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
        var (color, scale, name) = (default(Color), 1f, default(string));
        var proper = tag switch
        {
            Tag.Color => TryColor(value, out color),
            Tag.Size => TryScale(value, out scale),
            Tag.Link => (name = Name(value)).Length > 0,
            Tag.Font => Fonts.Has(name = Name(value)),
            _ => value.Length == 0,
        };
        if (proper)
        {
            open.Add(new(tag, color, scale, name));
            AddPiece();
        }
        return proper;
    }

    bool Close(Tag tag)
    {
        for (var i = open.Count - 1; i >= 0; i--)
            if (open[i].Tag == tag)
            {
                open.RemoveAt(i);
                AddPiece();
                return true;
            }
        return false;
    }

    void AddPiece(InlineBox? box = null)
    {
        var style = TextStyle.Plain;
        foreach (var tag in open)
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

    bool AddPicture(ReadOnlySpan<char> tag, string attribute)
    {
        if (Attribute(tag, attribute) is not { Length: > 0 } name || TextLayout.FindSprite(Name(name)) is not { } sprite)
            return false;
        var height = TryNumber(Attribute(tag, "size="), out var own) ? own / size : PictureHeight;
        AddBox(new(sprite, sprite.Size * (height / sprite.Size.Y)));
        return true;
    }

    /// <summary>Room that the game fills itself, in multiples of the font size or of a size of its own.</summary>
    bool AddRoom(ReadOnlySpan<char> tag)
    {
        if (!TryNumber(Attribute(tag, "width="), out var width) || !TryNumber(Attribute(tag, "height="), out var height))
            return false;
        var scale = TryNumber(Attribute(tag, "size="), out var own) ? own / size : 1;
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

    /// <summary>The same string every time: texts with pictures in them tick too.</summary>
    static string Name(ReadOnlySpan<char> name)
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
        var proper = TryNumber(text.TrimEnd('%'), out scale);
        scale /= text.EndsWith("%") ? 100 : size;
        return proper;
    }

    static bool TryNumber(ReadOnlySpan<char> text, out float number) =>
        float.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out number);
}
