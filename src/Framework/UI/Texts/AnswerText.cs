using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Text with blanks that can be filled with answers.</summary>
public sealed class AnswerText : Text
{
    readonly List<GameObject> blanks = [];

    /// <summary>Text, size and font size for which the blanks were placed.</summary>
    (string, Vector2, float) placedFor;

    /// <summary>Template of the blanks: an underline with a text on it.</summary>
    public GameObject? Blank { get; set; }

    /// <summary>Width of a blank, as a multiple of the font size.</summary>
    public float UnderlineWidth { get; set; } = 1;

    /// <summary>Distance by which the blanks are moved up, in layout units.</summary>
    public float OffsetY { get; set; }

    /// <summary>Markup for a blank, to be inserted into the text.</summary>
    public string GetUnderLineStr() => FormattableString.Invariant($"<quad width={UnderlineWidth} height=1>");

    /// <summary>Text component for the answer in a blank; null if there are fewer blanks.</summary>
    public Text? GetUnderLineText(int index) => BlankAt(index)?.GetComponentInChildren<Text>();

    /// <summary>Underline of a blank; null if there are fewer blanks.</summary>
    public Image? GetUnderLineIamge(int index) => BlankAt(index)?.GetComponentInChildren<Image>();

    protected override void LateUpdate() => PlaceBlanks();

    GameObject? BlankAt(int index)
    {
        PlaceBlanks();
        return index < blanks.Count && blanks[index].ActiveSelf ? blanks[index] : null;
    }

    void PlaceBlanks()
    {
        if (!Set(ref placedFor, (Value, RectTransform.Size, FontSize)))
            return;
        Blank!.SetActive(false);
        var rooms = Placed.InlineBoxes();
        while (blanks.Count < rooms.Count)
            blanks.Add(Blank.Clone(Transform));
        for (var i = 0; i < blanks.Count; i++)
        {
            blanks[i].SetActive(i < rooms.Count);
            if (i >= rooms.Count)
                continue;
            blanks[i].RectTransform.SetSize(rooms[i].Size);
            blanks[i].RectTransform.PutMiddle(RectTransform.Pivot, rooms[i].Center + new Vector2(0, OffsetY));
        }
    }
}
