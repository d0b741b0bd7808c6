using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace Zoqa.Engine.Motion;

/// <summary>What happens at the end of a clip: it stops there, begins anew, goes back, or stays there and still plays.</summary>
public enum WrapMode { Once, Loop, PingPong, Hold }

/// <summary>Changes of an object and its children over time, written in a file.</summary>
public sealed class AnimationClip(string name, float length, WrapMode wrap, IReadOnlyList<ClipTrack> tracks)
{
    /// <summary>Stands in for a clip that is missing: it is over at once.</summary>
    public static AnimationClip Empty(string name) => new(name, 0, WrapMode.Once, []);

    public string Name { get; } = name;

    public float Length { get; } = length;

    public WrapMode Wrap { get; } = wrap;

    public IReadOnlyList<ClipTrack> Tracks { get; } = tracks;

    /// <summary>Every picture that it shows.</summary>
    public IEnumerable<AssetName> Assets => Tracks.Where(track => track.Property == "sprite")
        .SelectMany(track => track.Keys).Select(key => key.Choice).OfType<string>().Select(name => new AssetName(typeof(Sprite), name));
}

/// <summary>One property of one object.</summary>
/// <param name="Path">Leads from the animated object to a child; empty for the object itself.</param>
/// <param name="Numbers">How many numbers each key has.</param>
public sealed record ClipTrack(string Path, string Property, int Numbers, ClipKey[] Keys)
{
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
}

/// <summary>A value at a moment.</summary>
/// <param name="Value">Numbers or a colour; for anything else X is its place among the keys.</param>
/// <param name="Ease">The way there from the key before; without one the value leaps.</param>
/// <param name="Choice">What is no number: the value as it is written, or the thing itself.</param>
public readonly record struct ClipKey(float Time, Vector4 Value, Ease? Ease, object? Choice = null);
