using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Typography;

/// <summary>A text in its area: shaped and broken into lines once, kept until something about it changes.</summary>
public sealed class TextLayout(Action changed)
{
    readonly List<string> lines = [];
    readonly SKFont font = new() { Subpixel = true, Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None };
    readonly SKPaint paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
    string text = "", fontName = "";
    float size = 36, lineSpacing = 1, rimWidth, minSize = 10, maxSize;
    HorizontalAlign align;
    VerticalAlign verticalAlign;
    Overflow overflow;
    bool richText = true, bestFit;
    int visibleCharacters = -1;
    Color rimColor = Color.Clear;
    Vector2 area;
    bool valid;

    public string Text { get => text; set => Set(ref text, value ?? ""); }

    public string Font { get => fontName; set => Set(ref fontName, value); }

    public float Size { get => size; set => Set(ref size, value); }

    public float LineSpacing { get => lineSpacing; set => Set(ref lineSpacing, value); }

    public HorizontalAlign Align { get => align; set => Set(ref align, value); }

    public VerticalAlign VerticalAlign { get => verticalAlign; set => Set(ref verticalAlign, value); }

    public Overflow Overflow { get => overflow; set => Set(ref overflow, value); }

    public bool RichText { get => richText; set => Set(ref richText, value); }

    public bool BestFit { get => bestFit; set => Set(ref bestFit, value); }

    public float MinSize { get => minSize; set => Set(ref minSize, value); }

    public float MaxSize { get => maxSize; set => Set(ref maxSize, value); }

    public int VisibleCharacters { get => visibleCharacters; set => Set(ref visibleCharacters, value); }

    public Color RimColor { get => rimColor; set => Set(ref rimColor, value); }

    public float RimWidth { get => rimWidth; set => Set(ref rimWidth, value); }

    public Vector2 Area { get => area; set => Set(ref area, value); }

    /// <summary>The width of the text with no line broken for want of room.</summary>
    public float PreferredWidth
    {
        get
        {
            Prepare();
            return text.Split('\n').Max(line => font.MeasureText(line));
        }
    }

    /// <summary>The height of the text at the width of its area.</summary>
    public float PreferredHeight
    {
        get
        {
            Prepare();
            return lines.Count * LineHeight;
        }
    }

    float LineHeight => size * 1.2f * lineSpacing;

    /// <summary>Draws into <paramref name="frame"/>, y up.</summary>
    public void Draw(Painter painter, Rect frame, Color color)
    {
        Area = frame.Size;
        Prepare();
        var canvas = painter.Canvas;
        var free = frame.Height - lines.Count * LineHeight;
        var y = -frame.Top + size * 0.95f + verticalAlign switch { VerticalAlign.Top => 0, VerticalAlign.Middle => free / 2, _ => free };
        canvas.Save();
        canvas.Scale(1, -1);
        foreach (var line in lines)
        {
            var width = font.MeasureText(line);
            var x = align switch { HorizontalAlign.Left => frame.X, HorizontalAlign.Center => frame.Center.X - width / 2, _ => frame.Right - width };
            if (rimColor.A > 0)
            {
                paint.Style = SKPaintStyle.StrokeAndFill;
                paint.StrokeWidth = size * (rimWidth > 0 ? rimWidth : 0.2f);
                paint.Color = rimColor.WithAlpha(rimColor.A * painter.Alpha);
                canvas.DrawText(line, x, y, SKTextAlign.Left, font, paint);
                canvas.DrawText(line, x, y + size * 0.07f, SKTextAlign.Left, font, paint);
            }
            paint.Style = SKPaintStyle.Fill;
            paint.Color = color.WithAlpha(color.A * painter.Alpha);
            canvas.DrawText(line, x, y, SKTextAlign.Left, font, paint);
            y += LineHeight;
        }
        canvas.Restore();
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        valid = false;
        changed();
    }

    void Prepare()
    {
        if (valid)
            return;
        valid = true;
        font.Typeface = Fonts.Get(fontName).Faces[0];
        font.Size = size;
        lines.Clear();
        foreach (var paragraph in text.Split('\n'))
        {
            var rest = paragraph.AsSpan();
            while (overflow != Overflow.Overflow && area.X > 0 && font.BreakText(rest, area.X) is var fits && fits > 0 && fits < rest.Length)
            {
                var space = rest[..fits].LastIndexOf(' ');
                var end = space > 0 ? space : fits;
                lines.Add(rest[..end].ToString());
                rest = rest[end..].TrimStart(' ');
            }
            lines.Add(rest.ToString());
        }
    }
}
