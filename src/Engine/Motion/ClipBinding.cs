using System.Numerics;

namespace Zoqa.Engine.Motion;

/// <summary>Connects a clip to the objects that it changes, so that they need not be searched for in every frame.</summary>
sealed class ClipBinding
{
    readonly List<(ClipTrack Track, GameObject Target, Action<Vector4> Set)> parts = [];
    readonly AnimationClip clip;

    public ClipBinding(GameObject root, AnimationClip clip)
    {
        this.clip = clip;
        foreach (var track in clip.Tracks)
            try
            {
                var target = track.Path == "" ? root : root.FindChild(track.Path)
                    ?? throw new InvalidOperationException($"'{root.Path}' has no child '{track.Path}'");
                parts.Add((track, target, ClipTarget.Find(target, track)));
            }
            catch (Exception error) when (error is InvalidOperationException or FormatException)
            {
                Log.Error($"Clip '{clip.Name}': {error.Message}");
            }
    }

    /// <summary>Whether all objects that the clip changes were found and still exist.</summary>
    public bool IsComplete => parts.Count == clip.Tracks.Count && parts.TrueForAll(static part => !part.Target.IsDestroyed);

    /// <summary>Sets all properties to their values at the given second of the clip.</summary>
    public void Show(float time)
    {
        foreach (var (track, target, set) in parts)
            if (!target.IsDestroyed)
                set(track.Curve.At(time));
    }

    /// <summary>Undoes changes that the clip only adds to others, such as "move".</summary>
    public void UndoAdditions()
    {
        foreach (var (track, target, set) in parts)
            if (!target.IsDestroyed && ClipTarget.NeutralValueOf(track.Property) is { } neutral)
                set(neutral);
    }
}
