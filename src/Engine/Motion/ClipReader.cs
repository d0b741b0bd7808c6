using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Zoqa.Engine.Templates;

namespace Zoqa.Engine.Motion;

/// <summary>
/// Reads clips. Each element is an object, each attribute one of its properties, with keys such as
/// <c>scale="0: 0.8; 0.2: 1 out-back"</c>: time, value and the ease that leads there (linear, or "leap" for none).
/// </summary>
public sealed class ClipReader(string name) : MarkupReader<AnimationClip>(name)
{
    const string Leap = "leap";

    readonly List<ClipTrack> tracks = [];
    float length;
    WrapMode wrap;

    protected override AnimationClip Empty => AnimationClip.Empty(Name);

    protected override AnimationClip Read(XElement root)
    {
        foreach (var attribute in root.Attributes())
            Guard(attribute, () => ReadSetting(attribute.Name.LocalName, attribute.Value));
        foreach (var part in root.Elements())
        {
            if (part.Name != "part")
                Report(part, $"<{part.Name}> is unknown; a clip has parts");
            foreach (var attribute in part.Attributes())
                if (attribute.Name != "path")
                    Guard(attribute, () => ReadTrack(part.Attribute("path")?.Value ?? "", attribute.Name.LocalName, attribute.Value));
        }
        var end = tracks.Count > 0 ? tracks.Max(track => track.Keys[^1].Time) : 0;
        return new(Name, Math.Max(length, end), wrap, tracks);
    }

    void ReadSetting(string setting, string value)
    {
        if (setting == "length")
            length = Number(value);
        else if (setting == "wrap")
            wrap = (WrapMode)Values.Read(typeof(WrapMode), value);
        else
            throw new FormatException("a clip has only length and wrap");
    }

    void ReadTrack(string path, string property, string value)
    {
        if (!ClipTarget.IsKnown(property))
            throw new FormatException("no component has such a property");
        var keys = new List<ClipKey>();
        var numbers = 0;
        foreach (var text in value.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var (key, count) = ReadKey(text, keys.Count);
            if (keys.Count > 0 && (count == 0 != (numbers == 0) || key.Time <= keys[^1].Time))
                throw new FormatException($"'{text}' must come later than the key before and be of the same kind");
            numbers = Math.Max(numbers, count);
            keys.Add(key);
        }
        if (keys.Count == 0)
            throw new FormatException("there is no key");
        tracks.Add(new(path, property, numbers, [.. keys]));
    }

    /// <summary>Also tells how many numbers it has; 0 for a text.</summary>
    static (ClipKey Key, int Numbers) ReadKey(string text, int index)
    {
        var colon = text.IndexOf(':');
        if (colon < 0)
            throw new FormatException($"'{text}' is no key; write 'time: value ease'");
        var time = Number(text[..colon]);
        var words = text[(colon + 1)..].Split(' ', StringSplitOptions.RemoveEmptyEntries).ToList();
        Ease? ease = Ease.Linear;
        if (words.Count > 1 && words[^1] == Leap)
            ease = null;
        else if (words.Count > 1 && Enum.TryParse<Ease>(words[^1].Replace("-", ""), true, out var named) && char.IsLetter(words[^1][0]))
            ease = named;
        else
            words.Add("");
        words.RemoveAt(words.Count - 1);
        if (words.Count == 1 && Color.TryParse(words[0], out var color))
            return (new(time, new(color.R, color.G, color.B, color.A), ease), 4);
        if (words.Count is 0 or > 4)
            throw new FormatException($"'{text}' is no key; write 'time: value ease'");
        return TryNumbers(words, out var value)
            ? (new(time, value, ease), words.Count)
            : (new(time, new(index), null, string.Join(' ', words)), 0);
    }

    /// <summary>A single number stands for all.</summary>
    static bool TryNumbers(List<string> words, out Vector4 value)
    {
        value = default;
        for (var i = 0; i < 4; i++)
            if (i < words.Count || words.Count == 1)
            {
                if (!float.TryParse(words[words.Count == 1 ? 0 : i], NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
                    return false;
                value[i] = number;
            }
        return true;
    }

    static float Number(string text) => (float)Values.Read(typeof(float), text.Trim());
}
