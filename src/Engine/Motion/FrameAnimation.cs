using System.Text.RegularExpressions;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Motion;

/// <summary>
/// Shows a sequence of sprites on a sprite renderer or an image. The sprites "dance-1", "dance-2" and so on become the clip
/// "dance".
/// </summary>
public sealed partial class FrameAnimation : ClipPlayer
{
    readonly List<(string Name, IReadOnlyList<Sprite> Frames)> added = [];
    List<AnimationClip>? clips;
    string atlas = "";
    float framesPerSecond = 12;
    WrapMode wrap = WrapMode.Loop;

    /// <summary>Name of the atlas with the sprites.</summary>
    public string Atlas { get => atlas; set => Change(ref atlas, value); }

    public float FramesPerSecond { get => framesPerSecond; set => Change(ref framesPerSecond, value); }

    public WrapMode Wrap { get => wrap; set => Change(ref wrap, value); }

    public override AnimationClip? Find(string? name = null)
    {
        clips ??= [.. added.Concat(InAtlas()).Select(ToClip)];
        return name == null ? clips.FirstOrDefault() : clips.Find(clip => clip.Name == name);
    }

    /// <summary>Adds a clip whose sprites are not in the atlas.</summary>
    public void Add(string name, params IReadOnlyList<Sprite> frames)
    {
        added.Add((name, frames));
        clips = null;
    }

    void Change<T>(ref T field, T value)
    {
        if (Set(ref field, value))
            clips = null;
    }

    AnimationClip ToClip((string Name, IReadOnlyList<Sprite> Frames) sequence)
    {
        var keys = sequence.Frames.Select((frame, i) => new Curve.Key(i / framesPerSecond, new(i), null, frame));
        return new(sequence.Name, sequence.Frames.Count / framesPerSecond, wrap, [new("", "sprite", new([.. keys], 0))]);
    }

    /// <summary>Groups the numbered sprites of the atlas by their names.</summary>
    IEnumerable<(string Name, IReadOnlyList<Sprite> Frames)> InAtlas() => atlas == "" ? [] :
        from sprite in BundleStore.Content.Load<SpriteAtlas>(AssetPath.Atlas(atlas)).Sprites
        let parts = Numbered().Match(sprite.Name)
        where parts.Success
        group (Sprite: sprite, Number: int.Parse(parts.Groups[2].Value)) by parts.Groups[1].Value into sequence
        select (sequence.Key, (IReadOnlyList<Sprite>)[.. sequence.OrderBy(frame => frame.Number).Select(frame => frame.Sprite)]);

    [GeneratedRegex(@"^(.+)[-_](\d{1,6})$")]
    private static partial Regex Numbered();
}
