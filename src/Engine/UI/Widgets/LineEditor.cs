using System.Globalization;

namespace Zoqa.Engine.UI;

/// <summary>
/// A line of text with a caret and a selection. Positions are indices into the text, always at the start or the end of a letter,
/// because a letter can consist of several characters.
/// </summary>
sealed class LineEditor
{
    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    /// <summary>
    /// The end of the selection at which the caret is not; the same as <see cref="Caret"/> if nothing is selected.
    /// </summary>
    public int Anchor { get; private set; }

    public Range Selection => Math.Min(Anchor, Caret)..Math.Max(Anchor, Caret);

    public string SelectedText => Text[Selection];

    /// <summary>Replaces the whole text, and moves the caret to its end.</summary>
    public void Set(string text)
    {
        Text = text;
        Move(text.Length, select: false);
    }

    public void Select(int anchor, int caret)
    {
        Anchor = Math.Clamp(anchor, 0, Text.Length);
        Caret = Math.Clamp(caret, 0, Text.Length);
    }

    /// <summary>Moves the caret, and either extends the selection or removes it.</summary>
    public void Move(int to, bool select) => Select(select ? Anchor : to, to);

    /// <summary>
    /// Replaces the selection with a text, which is cut off if it is too long. Returns false if nothing has changed.
    /// </summary>
    /// <param name="maxLength">Maximum number of characters in the line; 0 for no limit.</param>
    public bool Write(string text, int maxLength = 0)
    {
        var (start, length) = Selection.GetOffsetAndLength(Text.Length);
        text = string.Concat(text.Where(static character => !char.IsControl(character)));
        if (maxLength > 0)
            text = text[..LengthOfWholeLetters(text, maxLength - Text.Length + length)];
        if (text.Length + length == 0)
            return false;
        Text = string.Concat(Text.AsSpan(0, start), text, Text.AsSpan(start + length));
        Move(start + text.Length, select: false);
        return true;
    }

    /// <summary>Deletes the selection or, if there is none, everything between the caret and a position.</summary>
    public bool Erase(int to)
    {
        if (Anchor == Caret)
            Anchor = to;
        return Write("");
    }

    public int NextPosition(int position) => position >= Text.Length ? Text.Length : position + StringInfo.GetNextTextElementLength(Text, position);

    public int PreviousPosition(int position)
    {
        var last = 0;
        for (var next = NextPosition(0); next < position; next = NextPosition(next))
            last = next;
        return last;
    }

    /// <summary>Number of characters in the longest beginning of a text that ends with a whole letter.</summary>
    static int LengthOfWholeLetters(string text, int maxLength)
    {
        var end = 0;
        while (end < text.Length && end + StringInfo.GetNextTextElementLength(text, end) is var next && next <= maxLength)
            end = next;
        return end;
    }
}
