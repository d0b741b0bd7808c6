using System.Globalization;
using System.Numerics;
using Zoqa.Engine.Templates;

namespace Zoqa.Engine.Motion;

/// <summary>
/// A value that changes over time, written as keys such as "0: 0.8; 0.2: 1 out-back": time, value and the ease that
/// leads there (linear when none is named, "leap" for none).
/// </summary>
/// <param name="Numbers">How many numbers a key has; 0 when the values are something else.</param>
public sealed record Curve(Curve.Key[] Keys, int Numbers)
{
    const string Leap = "leap";

    /// <summary>A value at a moment.</summary>
    /// <param name="Value">Numbers or a colour; for anything else X is its place among the keys.</param>
    /// <param name="Ease">The way there from the key before; without one the value leaps.</param>
    /// <param name="Choice">What is no number: the value as it is written, or the thing itself.</param>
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

    /// <summary>Throws a <see cref="FormatException"/> that says what is wrong.</summary>
    public static Curve Parse(string text)
    {
        var keys = new List<Key>();
        var numbers = 0;
        foreach (var part in text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var (key, count) = ParseKey(part, keys.Count);
            if (keys.Count > 0 && (count == 0 != (numbers == 0) || key.Time <= keys[^1].Time))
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

    /// <summary>A single number stands for all.</summary>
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
