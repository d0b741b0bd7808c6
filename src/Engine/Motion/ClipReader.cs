/*
 * Turns the root's attributes into the length and wrap mode, and those of its direct children into
 * tracks. Read collects both in fields through ReadSetting and ReadTrack, and builds the clip
 * last.
 */
using System.Xml.Linq;
using Zoqa.Engine.Templates;

namespace Zoqa.Engine.Motion;

/// <summary>
/// Reads clips from XML. Each element stands for an object, and each attribute is the <see cref="Curve"/> of one of its
/// properties.
/// </summary>
public sealed class ClipReader(string name) : MarkupReader<AnimationClip>(name)
{
    /// <summary>
    /// The clip keeps this very list, so reading again with the same reader would also add tracks
    /// to the earlier clip.
    /// </summary>
    readonly List<ClipTrack> tracks = [];
    float length;
    WrapMode wrap;

    protected override AnimationClip Placeholder => AnimationClip.Placeholder(Name);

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
        // A given length can only extend the clip: with length 0.5 and a last key at 0.8, it lasts
        // 0.8 seconds.
        return new(Name, tracks.Aggregate(length, static (end, track) => Math.Max(end, track.Curve.End)), wrap, tracks);
    }

    void ReadSetting(string setting, string value)
    {
        if (setting == "length")
            length = (float)Values.Read(typeof(float), value);
        else if (setting == "wrap")
            wrap = (WrapMode)Values.Read(typeof(WrapMode), value);
        else
            throw new FormatException("a clip has only length and wrap");
    }

    /// <summary>
    /// Both checks throw before Add runs, so a bad attribute leaves no track. Whether the target
    /// object has the property is only checked in ClipBinding.
    /// </summary>
    void ReadTrack(string path, string property, string value) => tracks.Add(new(path, property,
        ClipTarget.IsKnown(property) ? Curve.Parse(value) : throw new FormatException("no component has such a property")));
}
