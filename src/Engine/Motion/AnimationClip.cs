using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace Zoqa.Engine.Motion;

/// <summary>How a clip continues after its end.</summary>
public enum WrapMode
{
    /// <summary>The clip ends.</summary>
    Once,

    /// <summary>The clip starts again from its beginning.</summary>
    Loop,

    /// <summary>The clip plays backwards, then forwards again, and so on.</summary>
    PingPong,

    /// <summary>The clip stays at its last moment, and still counts as playing.</summary>
    Hold,
}

/// <summary>An animation of an object and its children. It is loaded from a file.</summary>
public sealed class AnimationClip(string name, float length, WrapMode wrap, IReadOnlyList<ClipTrack> tracks)
{
    /// <summary>Replaces a clip that is missing. It ends immediately.</summary>
    public static AnimationClip Placeholder(string name) => new(name, 0, WrapMode.Once, []);

    public string Name { get; } = name;

    public float Length { get; } = length;

    public WrapMode Wrap { get; } = wrap;

    public IReadOnlyList<ClipTrack> Tracks { get; } = tracks;

    /// <summary>All sprites that the clip shows.</summary>
    public IEnumerable<AssetName> Assets => Tracks.Where(track => track.Property == "sprite")
        .SelectMany(track => track.Curve.Keys).Select(key => key.Choice).OfType<string>().Select(name => new AssetName(typeof(Sprite), name));
}

/// <summary>The part of a clip that changes one property of one object.</summary>
/// <param name="Path">Path from the animated object to a child; empty for the object itself.</param>
public sealed record ClipTrack(string Path, string Property, Curve Curve);
