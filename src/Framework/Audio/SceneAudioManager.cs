/*
 * Plays scene sounds through a single Parallel node that the first Play creates; before that,
 * stopping and pausing do nothing.
 */
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Plays sounds that come from objects in the scene.</summary>
public sealed class SceneAudioManager
{
    AudioCompositeBase? node;

    public static SceneAudioManager Instance => AudioManager.Instance.Scene;

    /// <inheritdoc cref="AudioCompositeBase.Play(GameObject?, List{int})"/>
    public List<int>? Play(GameObject root, params List<int> ids) =>
        (node ??= AudioManager.Instance.CreateNode(AudioCompositeType.Parallel)).Play(root, ids);

    public void StopByGUID(int guid) => node?.StopByGUID(guid);

    /// <summary>
    /// Voice type 0 matches every action; the node stays and can play again.
    /// </summary>
    public void StopAll() => node?.Stop(0);

    public void PauseAll(bool pause) => node?.Pause(pause);
}
