/*
 * Routes interface sounds to nodes that Play creates on first use and keeps by type. Stopping by
 * GUID or voice type reaches only the Parallel node and leaves it in place. StopSingleNode and
 * StopAll instead destroy nodes through End, so the next Play of that type creates a new one.
 */
namespace GameFrame;

/// <summary>Plays the sounds of the screens, with one node for each <see cref="AudioCompositeType"/>.</summary>
public sealed class UIAudioManager
{
    readonly Dictionary<AudioCompositeType, AudioCompositeBase> nodes = [];

    public static UIAudioManager Instance => AudioManager.Instance.Interface;

    /// <inheritdoc cref="AudioCompositeBase.Play(List{int})"/>
    public List<int>? Play(AudioCompositeType type, params List<int> ids)
    {
        if (!nodes.TryGetValue(type, out var node))
            nodes.Add(type, node = AudioManager.Instance.CreateNode(type));
        return node.Play(ids);
    }

    public void StopParallelAudioByGUID(int guid) => nodes.GetValueOrDefault(AudioCompositeType.Parallel)?.StopByGUID(guid);

    public void PauseParallerNode(bool pause) => nodes.GetValueOrDefault(AudioCompositeType.Parallel)?.Pause(pause);

    /// <inheritdoc cref="AudioCompositeBase.Stop(int)"/>
    public void StopParallelNode(int voiceType)
    {
        CLog.AudioLog($"StopParallelNode==StopParallelNode[{voiceType}]");
        nodes.GetValueOrDefault(AudioCompositeType.Parallel)?.Stop(voiceType);
    }

    public void StopSingleNode() => End(AudioCompositeType.Single);

    public void StopAll()
    {
        foreach (var type in Enum.GetValues<AudioCompositeType>())
            End(type);
    }

    /// <summary>
    /// Reaches only the nodes that exist now, not one that Play creates later.
    /// </summary>
    public void PauseAll(bool pause)
    {
        foreach (var node in nodes.Values)
            node.Pause(pause);
    }

    void End(AudioCompositeType type)
    {
        // Taking the entry out keeps Play from using a destroyed node again; a type without an
        // entry is skipped.
        if (nodes.Remove(type, out var node))
            AudioManager.Instance.DestroyNode(node.GetNodeId());
    }
}
