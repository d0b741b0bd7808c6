using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace GameFrame;

/// <summary>Contains the table of sounds, the player's volume settings, and the nodes that play sounds.</summary>
public sealed class AudioManager : Component
{
    /// <summary>Folder of the short sounds. They are loaded in advance, so that they can be played without delay.</summary>
    const string OnceFolder = "audio/once";

    static AudioManager? instance;

    readonly Dictionary<int, AudioData> sounds = [];
    readonly Dictionary<int, AudioCompositeBase> nodes = [];
    int lastNodeId;
    bool isInited;

    /// <summary>The only instance. It is created when first used, and kept when the scene changes.</summary>
    public static AudioManager Instance => Helper.Single(ref instance);

    internal AudioMonoCtl Music { get; } = new();

    internal UIAudioManager Interface { get; } = new();

    internal SceneAudioManager Scene { get; } = new();

    /// <summary>Loads the table of sounds.</summary>
    public void InitAudioManager()
    {
        if (isInited)
            return;
        if (ConfigRead.Source == null)
        {
            CLog.Error("Audio:配置文件AB资源为null");
            return;
        }
        CLog.AudioLog("Audio:设置音频数据");
        InitAudioManager(ConfigRead.or<AudioData>("AudioConfig") ?? []);
    }

    public void InitAudioManager(List<AudioData> table)
    {
        if (isInited)
            return;
        isInited = true;
        ConfigRead.AddRows(sounds, table, "音效表");
        Audio.MusicVolume = GlobalData.MusicGameVolume;
        Audio.EffectsVolume = GlobalData.SoundGameVolume;
        foreach (var sound in sounds.Values)
            if (sound.ResPath.StartsWith(OnceFolder, StringComparison.OrdinalIgnoreCase))
                LoadHelper.LoadSound(sound.ResPath).Then(Preload);

        static void Preload(AudioClip? clip)
        {
            if (clip != null)
                Audio.Preload(clip);
        }
    }

    public AudioData? GetAudioData(int id) => sounds.GetValueOrDefault(id);

    /// <summary>Changes one of the player's volume settings, and saves it.</summary>
    public void SetMusicGameVolume(VoiceType type, float volume)
    {
        if (type == VoiceType.Music)
            GlobalData.MusicGameVolume = Audio.MusicVolume = volume;
        else
            GlobalData.SoundGameVolume = Audio.EffectsVolume = volume;
        MsgDispatcher.SendMessage(GlobalEventType.GlobalVolumeChange, type, volume);
    }

    public void SetGameVolume(float volume)
    {
        SetMusicGameVolume(VoiceType.Music, volume);
        SetMusicGameVolume(VoiceType.Sound, volume);
    }

    /// <param name="parent">Parent of the node; by default this object, which is kept when the scene changes.</param>
    public AudioCompositeBase CreateNode(AudioCompositeType type, GameObject? parent = null)
    {
        parent ??= GameObject;
        var id = ++lastNodeId;
        return nodes[id] = type switch
        {
            AudioCompositeType.Single => new AudioSingle(parent, id, $"single_{id}"),
            AudioCompositeType.Sequence => new AudioSequence(parent, id, $"sequence_{id}"),
            _ => new AudioParallel(parent, id, $"parallel_{id}"),
        };
    }

    public void DestroyNode(int nodeId)
    {
        if (nodes.Remove(nodeId, out var node))
            node.Destroy();
    }

    /// <summary>Stops all sounds, and empties the table of sounds.</summary>
    public void ClearNode()
    {
        foreach (var id in nodes.Keys.ToList())
            DestroyNode(id);
        sounds.Clear();
        isInited = false;
    }

    public void Destroy()
    {
        ClearNode();
        GameObject.Destroy();
    }

    protected override void Awake() => GameObject.Name = "AudioRoot";
}
