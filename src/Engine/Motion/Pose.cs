/*
 * Binds each track of a clip to its target object and a setter once, in the constructor, so that
 * Show only has to sample the curves and pass on the values. Release then applies rest values.
 * Both skip targets that have been destroyed since.
 */
using System.Numerics;

namespace Zoqa.Engine.Motion;

/// <summary>A clip tied to the objects that it changes.</summary>
sealed class Pose
{
    readonly List<(ClipTrack Track, GameObject Target, Action<Vector4> Set)> parts = [];
    readonly AnimationClip clip;

    public Pose(GameObject root, AnimationClip clip)
    {
        this.clip = clip;
        // A track that fails is logged and left out, so the others still play, but IsWhole then
        // stays false.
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

    /// <summary>Everything that the clip changes is there.</summary>
    public bool IsWhole => parts.Count == clip.Tracks.Count && parts.TrueForAll(static part => !part.Target.IsDestroyed);

    public void Show(float time)
    {
        foreach (var (track, target, set) in parts)
            if (!target.IsDestroyed)
                set(track.Curve.At(time));
    }

    /// <summary>Takes back what it only added to the objects.</summary>
    public void Release()
    {
        // Properties without a rest value keep what Show set last.
        foreach (var (track, target, set) in parts)
            if (!target.IsDestroyed && ClipTarget.RestOf(track.Property) is { } rest)
                set(rest);
    }
}
