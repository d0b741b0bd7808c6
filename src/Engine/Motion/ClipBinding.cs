using System.Numerics;

namespace Zoqa.Engine.Motion;

/// <summary>A clip together with the objects that it changes.</summary>
sealed class Pose
{
    readonly List<(ClipTrack Track, GameObject Target, Action<Vector4> Set)> parts = [];
    readonly AnimationClip clip;

    public Pose(GameObject root, AnimationClip clip)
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
            if (!target.IsDestroyed && ClipTarget.RestOf(track.Property) is { } rest)
                set(rest);
    }
}
