using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace Zoqa.Engine.Motion;

/// <summary>What happens at the end of a clip: it stops there, begins anew, goes back, or stays there and still plays.</summary>
public enum WrapMode { Once, Loop, PingPong, Hold }

/// <summary>Changes of an object and its children over time, written in a file.</summary>
public sealed class AnimationClip(string name, float length, WrapMode wrap, IReadOnlyList<ClipTrack> tracks)
{
    /// <summary>Stands in for a clip that is missing: it is over at once.</summary>
    public static AnimationClip Placeholder(string name) => new(name, 0, WrapMode.Once, []);

    public string Name { get; } = name;

    public float Length { get; } = length;

    public WrapMode Wrap { get; } = wrap;

    public IReadOnlyList<ClipTrack> Tracks { get; } = tracks;

    /// <summary>Every picture that it shows.</summary>
    public IEnumerable<AssetName> Assets => Tracks.Where(track => track.Property == "sprite")
        .SelectMany(track => track.Curve.Keys).Select(key => key.Choice).OfType<string>().Select(name => new AssetName(typeof(Sprite), name));
}

/// <summary>One property of one object.</summary>
/// <param name="Path">Leads from the animated object to a child; empty for the object itself.</param>
public sealed record ClipTrack(string Path, string Property, Curve Curve);
