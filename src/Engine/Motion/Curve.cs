using System.Globalization;
using System.Numerics;
using Zoqa.Engine.Templates;

namespace Zoqa.Engine.Motion;

/// <summary>
/// A value that changes over time. Written as keys such as "0: 0.8; 0.2: 1 out-back": the time, the value, and the ease with
/// which it is reached. Without an ease the change is linear; with "leap" the value jumps at that time.
/// </summary>
/// <param name="Numbers">How many numbers the value consists of; 0 when it is something else, such as a word.</param>
public sealed record Curve(Curve.Key[] Keys, int Numbers)
{
    const string Leap = "leap";

    /// <summary>The value at one point in time.</summary>
    /// <param name="Value">Up to four numbers, or a colour. For any other value, X is the index of the key.</param>
    /// <param name="Ease">How the value changes between the previous key and this one; null if it jumps.</param>
    /// <param name="Choice">A value that does not consist of numbers: its text or the object itself.</param>
    public readonly record struct Key(float Time, Vector4 Value, Ease? Ease, object? Choice = null);

    public float End => Keys[^1].Time;

    public Vector4 At(float time)
    {
        var next = 0;
        while (next < Keys.Length && Keys[next].Time <= time)
            next++;
        if (next == 0)
            return Keys[0].Value;
        var last = Keys[next - 1];
        return next < Keys.Length && Keys[next] is { Ease: { } ease } to
            ? Vector4.Lerp(last.Value, to.Value, ease.At((time - last.Time) / (to.Time - last.Time)))
            : last.Value;
    }

    /// <exception cref="FormatException">The text is no curve; the message says what is wrong with it.</exception>
    public static Curve Parse(string text)
    {
        var keys = new List<Key>();
        var numbers = 0;
        foreach (var part in text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var (key, count) = ParseKey(part, keys.Count);
            var isSameKind = (count == 0) == (numbers == 0);
            if (keys.Count > 0 && (!isSameKind || key.Time <= keys[^1].Time))
                throw new FormatException($"'{part}' must come later than the key before and be of the same kind");
            numbers = Math.Max(numbers, count);
            keys.Add(key);
        }
        return keys.Count > 0 ? new([.. keys], numbers) : throw new FormatException("there is no key");
    }

    static (Key Key, int Numbers) ParseKey(string text, int index)
    {
        var colon = text.IndexOf(':');
        var words = text[(colon + 1)..].Split(' ', StringSplitOptions.RemoveEmptyEntries).ToList();
        if (colon < 0 || words.Count == 0)
            throw new FormatException($"'{text}' is no key; write 'time: value ease'");
        var time = (float)Values.Read(typeof(float), text[..colon].Trim());
        var ease = words.Count > 1 ? TakeEase(words) : Ease.Linear;
        if (words.Count == 1 && Color.TryParse(words[0], out var color))
            return (new(time, new(color.R, color.G, color.B, color.A), ease), 4);
        return TryNumbers(words, out var value)
            ? (new(time, value, ease), words.Count)
            : (new(time, new(index), null, string.Join(' ', words)), 0);
    }

    static Ease? TakeEase(List<string> words)
    {
        var word = words[^1];
        Ease? ease = Ease.Linear;
        if (word == Leap)
            ease = null;
        else if (char.IsLetter(word[0]) && Enum.TryParse<Ease>(word.Replace("-", ""), ignoreCase: true, out var named))
            ease = named;
        else
            return ease;
        words.RemoveAt(words.Count - 1);
        return ease;
    }

    /// <summary>Reads up to four numbers. A single one is used for all four.</summary>
    static bool TryNumbers(List<string> words, out Vector4 value)
    {
        value = default;
        if (words.Count > 4)
            return false;
        for (var i = 0; i < 4; i++)
            if (i < words.Count || words.Count == 1)
            {
                if (!float.TryParse(words[words.Count == 1 ? 0 : i], NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
                    return false;
                value[i] = number;
            }
        return true;
    }
}
