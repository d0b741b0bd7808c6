using System.Globalization;

namespace Zoqa.Engine.UI;

/// <summary>A line of text with a caret. Places lie before a letter; a letter may consist of several characters.</summary>
sealed class EditedLine
{
    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    /// <summary>The other end of the selection; the caret's own place when nothing is selected.</summary>
    public int Anchor { get; private set; }

    public Range Selection => Math.Min(Anchor, Caret)..Math.Max(Anchor, Caret);

    public string SelectedText => Text[Selection];

    public void Set(string text) => (Text, Caret, Anchor) = (text, text.Length, text.Length);

    public void Select(int anchor, int caret) => (Anchor, Caret) = (Math.Clamp(anchor, 0, Text.Length), Math.Clamp(caret, 0, Text.Length));

    /// <summary>Moves the caret; the selection goes with it, or is left behind.</summary>
    public void Move(int to, bool select) => Select(select ? Anchor : to, to);

    /// <summary>Puts a text in the place of the selection, as far as there is room; 0 is any length.</summary>
    public bool Write(string text, int maxLength = 0)
    {
        var (start, length) = Selection.GetOffsetAndLength(Text.Length);
        text = string.Concat(text.Where(static character => !char.IsControl(character)));
        if (maxLength > 0)
            text = text[..WholeLetters(text, maxLength - Text.Length + length)];
        if (text.Length + length == 0)
            return false;
        Text = string.Concat(Text.AsSpan(0, start), text, Text.AsSpan(start + length));
        Move(start + text.Length, select: false);
        return true;
    }

    /// <summary>Takes out the selection or, when there is none, everything up to a place.</summary>
    public bool Erase(int to)
    {
        if (Anchor == Caret)
            Anchor = to;
        return Write("");
    }

    public int After(int place) => place >= Text.Length ? Text.Length : place + StringInfo.GetNextTextElementLength(Text, place);

    public int Before(int place)
    {
        var last = 0;
        for (var next = After(0); next < place; next = After(next))
            last = next;
        return last;
    }

    static int WholeLetters(string text, int room)
    {
        var end = 0;
        while (end < text.Length && end + StringInfo.GetNextTextElementLength(text, end) is var next && next <= room)
            end = next;
        return end;
    }
}
