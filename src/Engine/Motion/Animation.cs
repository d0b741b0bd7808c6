namespace Zoqa.Engine.Motion;

/// <summary>Plays clips by their names.</summary>
public sealed class Animation : ClipPlayer
{
    /// <summary>The first is the one that plays by itself.</summary>
    public AnimationClip[] Clips { get; set; } = [];

    public override AnimationClip? Find(string? name = null)
    {
        foreach (var clip in Clips)
            if (name == null || clip.Name == name)
                return clip;
        return null;
    }
}
