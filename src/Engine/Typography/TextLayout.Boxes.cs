using System.Numerics;

namespace Zoqa.Engine.Typography;

/// <summary>The area of a link. A link that covers several lines has one for each.</summary>
public readonly record struct LinkBox(string Link, Rect Area);

// Tells where the characters, inline boxes and links of the text are.
public sealed partial class TextLayout
{
    /// <summary>The area that all lines take up.</summary>
    public Rect Covered
    {
        get
        {
            Prepare(Step.Picture);
            return covered;
        }
    }

    /// <summary>The area of a character. Empty for line ends and for characters that were cut off.</summary>
    public Rect BoxOf(int character)
    {
        Prepare(Step.Picture);
        var glyphs = shaped.Glyphs;
        var end = shaped.Characters.Length;
        for (var i = shaped.Length - 1; i >= 0; end = glyphs[i--].Character)
        {
            if (glyphs[i].Character > character)
                continue;
            if (character >= end || float.IsNaN(pens[i].X))
                return default;
            // The glyph may be a ligature of several characters, which then share its width equally.
            var box = BoxAt(i);
            var width = box.Width / (end - glyphs[i].Character);
            return box with { X = box.X + width * (character - glyphs[i].Character), Width = width };
        }
        return default;
    }

    /// <summary>The areas of the sprites and empty boxes in the text, in their order.</summary>
    public List<Rect> InlineBoxes()
    {
        Prepare(Step.Picture);
        var boxes = new List<Rect>();
        for (var i = 0; i < shaped.Length; i++)
            if (!float.IsNaN(pens[i].X) && shaped.IsBox(i) && shaped.Runs[shaped.Glyphs[i].Run].Box is { } box)
            {
                var area = box.Place(pens[i], size);
                boxes.Add(new(area.Left, -area.Bottom, area.Width, area.Height));
            }
        return boxes;
    }

    public List<LinkBox> LinkBoxes()
    {
        Prepare(Step.Picture);
        var boxes = new List<LinkBox>();
        foreach (var line in lines)
        {
            var first = boxes.Count;
            for (var i = line.Start; i < line.End; i++)
            {
                if (shaped.Runs[shaped.Glyphs[i].Run].Style.Link is not { } link)
                    continue;
                var box = BoxAt(i);
                if (boxes.Count > first && boxes[^1].Link == link)
                    boxes[^1] = new(link, boxes[^1].Area with { Width = box.Right - boxes[^1].Area.X });
                else
                    boxes.Add(new(link, box));
            }
        }
        return boxes;
    }

    /// <summary>The link at a point, in the coordinates of <see cref="Frame"/>; null if there is none.</summary>
    public string? LinkAt(Vector2 point)
    {
        foreach (var box in LinkBoxes())
            if (box.Area.Contains(point))
                return box.Link;
        return null;
    }

    Rect BoxAt(int glyph)
    {
        var height = LineHeight * size * shaped.Runs[shaped.Glyphs[glyph].Run].Height;
        return new(pens[glyph].X, -pens[glyph].Y - height * (1 - CapHeight / LineHeight) / 2, shaped.Glyphs[glyph].Advance * size, height);
    }
}
