namespace Zoqa.Engine.Motion;

/// <summary>Plays animation clips by name.</summary>
public sealed class Animation : ClipPlayer
{
    /// <summary>
    /// The clips that can be played. The first one starts by itself, see <see cref="ClipPlayer.PlayOnEnable"/>.
    /// </summary>
    public AnimationClip[] Clips { get; set; } = [];

    public override AnimationClip? Find(string? name = null)
    {
        foreach (var clip in Clips)
            if (name == null || clip.Name == name)
                return clip;
        return null;
    }
}
