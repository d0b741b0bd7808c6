/*
 * Prepares the audio system for the derived tests and undoes it afterwards. The constructor
 * redirects the user folder, starts the framework and registers six sounds, each backed by a
 * generated bundle; then it begins to record start and end messages. Derived tests play sounds by
 * id and read Playing, VolumeOf and Messages to see the effect.
 */
using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace Zoqa.Framework.Tests.Audio;

/// <summary>Creates a table of sounds with a few silent clips.</summary>
public abstract class AudioTest : AssetTest
{
    /// <summary>
    /// Missing is deliberately absent from the table below, so requests for it find no sound.
    /// </summary>
    protected const int Tick = 1, Hum = 2, Swell = 3, Wave = 4, Song = 5, Ballad = 6, Missing = 99;

    readonly string userFolderBefore = Platform.UserFolder;

    protected AudioTest()
    {
        // The folder is redirected before the preferences are initialised, so that they work in
        // the test folder.
        Platform.UserFolder = Folder;
        UserDataPrefs.OnInit();
        StartFramework();
        AudioManager.Instance.InitAudioManager(
        [
            Sound(Tick, "Once/tick", 1, AudioActionType.Once),
            Sound(Hum, "Loop/hum", 1, AudioActionType.Loop),
            Sound(Swell, "Once/swell", 5, AudioActionType.Fade),
            Sound(Wave, "Once/wave", 4, AudioActionType.LoopFade),
            Sound(Song, "Music/song", 60, AudioActionType.Loop, VoiceType.Music),
            Sound(Ballad, "Music/ballad", 60, AudioActionType.Loop, VoiceType.Music),
        ]);
        RunFrames(2);
        // Cutting nine characters, the length of "AudioPlay", leaves "Start" or "End", followed by
        // the sound's guid.
        foreach (var message in (string[])[GlobalEventType.AudioPlayStart, GlobalEventType.AudioPlayEnd])
            MsgDispatcher.AddEventListener(message, args => Messages.Add($"{message[9..]} {args[0]}"));
    }

    protected List<string> Messages { get; } = [];

    /// <summary>Names of the clips that are playing, separated by spaces.</summary>
    protected static string Playing => string.Join(' ', GameObject.FindObjectsOfType<AudioSource>()
        .Where(static source => source.IsPlaying)
        .Select(static source => source.Clip!.Name));

    public override void Dispose()
    {
        // Volume and preferences are reset while the user folder still points to the test folder,
        // so anything they write lands there.
        MsgDispatcher.ClearEvent();
        AudioManager.Instance.SetGameVolume(1);
        UserDataPrefs.Reset();
        Platform.UserFolder = userFolderBefore;
        base.Dispose();
    }

    /// <summary>
    /// Single throws unless exactly one source holds the clip, so a sound played twice cannot be
    /// measured this way.
    /// </summary>
    protected static float VolumeOf(string clip) => GameObject.FindObjectsOfType<AudioSource>().Single(source => source.Clip!.Name == clip).Volume;

    /// <summary>
    /// The table entry and the bundle use the same path, which is how an id leads to its clip. The
    /// clip's length decides when a sound that does not loop ends.
    /// </summary>
    AudioData Sound(int id, string name, float seconds, AudioActionType type, VoiceType voice = VoiceType.Sound)
    {
        var path = AssetPath.Sound(name);
        AddBundle(path, [], ("audio", AssetPath.Name(path), AudioClipReader.Write(new() { Name = "", Seconds = seconds })));
        return new() { id = id, VoiceType = voice, Atype = (int)AudioMode.A2D, Ptype = (int)type, ResPath = path };
    }
}
