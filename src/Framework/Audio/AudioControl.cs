using Zoqa.Engine;

namespace GameFrame;

/// <summary>Plays sounds and music by their numbers, and makes the device vibrate.</summary>
public sealed class AudioControl : ControlBase<AudioControl>
{
    /// <summary>Number of the sound for all buttons, in the table of sounds.</summary>
    public const int Click = 1009;

    /// <summary>Default number of seconds until a sound can be played again.</summary>
    const float CoolDown = 0.2f;

    /// <summary>Volume up to which sounds are not played at all.</summary>
    const float Inaudible = 0.01f;

    /// <summary>Number of times that a tune is played before the next one follows.</summary>
    const int PlaysPerTune = 2;

    readonly Dictionary<int, AudioCDData> coolDowns = [];
    int[] tunes = [];
    int tuneIndex;
    float secondsPlayed;

    /// <summary>
    /// Strength of the vibration when a move is refused, when a button is pressed, and when a guest receives cards.
    /// </summary>
    public int vibrativeType, vibrativeType_click, vibrativeType_comit;

    /// <summary>Duration of the vibration in milliseconds, for the same events as <see cref="vibrativeType"/>.</summary>
    public long vibrativeTime, vibrativeTime_click, vibrativeTime_comit;

    public static void PlayClickAudio()
    {
        I.PlayAudio(Click);
        I.PlayVibrative(I.vibrativeTime_click, I.vibrativeType_click);
    }

    public override void OnInit()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.GF_UIButtonClick, OnButtonClick);
        MsgDispatcher.AddEventListener(GlobalEventType.NewGamePause, OnPause);
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.GF_UIButtonClick, OnButtonClick);
        MsgDispatcher.RemoveEventListener(GlobalEventType.NewGamePause, OnPause);
        base.OnDispose();
    }

    /// <param name="cdTime">Seconds until the sound can be played again. The value of the first call applies to all later
    /// ones.</param>
    /// <returns>Whether the sound is played.</returns>
    public bool PlayAudio(int audioId, float cdTime = CoolDown) => PlayAudio(audioId, out _, cdTime);

    /// <param name="guid">Number for <see cref="StopAudio"/>; -1 if the sound is not played.</param>
    /// <inheritdoc cref="PlayAudio(int, float)"/>
    /// <param name="from">Object in the scene that the sound comes from; null for sounds of the screens.</param>
    public bool PlayAudio(int audioId, out int guid, float cdTime = CoolDown, GameObject? from = null)
    {
        guid = -1;
        if (AudioManager.Instance.GetAudioData(audioId) is not { } audio)
            return false;
        if (audio.VoiceType == VoiceType.Sound && GlobalData.SoundGameVolume <= Inaudible)
            return false;
        if (!coolDowns.TryGetValue(audioId, out var coolDown))
            coolDowns.Add(audioId, coolDown = new(cdTime));
        if (!coolDown.IsCanPlay())
            return false;
        coolDown.ResetCD();
        var guids = from == null
            ? UIAudioManager.Instance.Play(AudioCompositeType.Parallel, audioId)
            : SceneAudioManager.Instance.Play(from, audioId);
        guid = guids![0];
        return true;
    }

    /// <summary>Plays a sound that comes from an object in the scene.</summary>
    /// <inheritdoc cref="PlayAudio(int, float)"/>
    public bool PlayAudio(int audioId, GameObject from) => PlayAudio(audioId, out _, from: from);

    public void StopAudio(int guid)
    {
        UIAudioManager.Instance.StopParallelAudioByGUID(guid);
        SceneAudioManager.Instance.StopByGUID(guid);
    }

    /// <summary>Changes the music. Several tunes take turns. If the same tunes are already playing, they continue.</summary>
    public void PlayBGM(params int[] audioIds)
    {
        if (!audioIds.SequenceEqual(tunes))
        {
            tunes = audioIds;
            tuneIndex = 0;
            secondsPlayed = 0;
        }
        PlayCurrentTune();
    }

    public override void Updata(float elapsed, float realElapsed)
    {
        var length = AudioMonoCtl.I.PlayingLength;
        if (tunes.Length < 2 || length <= 0)
            return;
        secondsPlayed += realElapsed;
        if (secondsPlayed < length * PlaysPerTune)
            return;
        tuneIndex = (tuneIndex + 1) % tunes.Length;
        secondsPlayed = 0;
        PlayCurrentTune();
    }

    public void StopBGM() => AudioMonoCtl.I.StopAllAudioButID(0);

    /// <summary>Makes the device vibrate, if it can and the player has switched this on.</summary>
    public void PlayVibrative(long milliseconds, int type)
    {
        if (GlobalData.Vibration == 0)
            return;
        SDKToolManager.VibrateStatic(milliseconds, type);
        CLog.Log($"当前震动的强度{type}:震动时间{milliseconds}");
    }

    void PlayCurrentTune()
    {
        AudioMonoCtl.I.RegistAudio(tunes[tuneIndex]);
        AudioMonoCtl.I.PlayAudio(tunes[tuneIndex]);
    }

    /// <summary>
    /// Pauses the sounds of the scene together with the game, but not when the player only switches to another window.
    /// </summary>
    static void OnPause(object[] args)
    {
        if (args is [bool pause, PauseSource.ActiveTriggerPause])
            SceneAudioManager.Instance.PauseAll(pause);
    }

    static void OnButtonClick(object[] args) => PlayClickAudio();
}
