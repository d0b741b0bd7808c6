using Zoqa.Engine;

namespace GameFrame;

/// <summary>What the player hears and feels of the game: its sounds by their numbers, its music, and vibration.</summary>
public sealed class AudioControl : ControlBase<AudioControl>
{
    /// <summary>The sound of every button, by its number in the table of sounds.</summary>
    public const int Click = 1009;

    const float CoolDown = 0.2f, Inaudible = 0.01f;

    /// <summary>How often a tune is heard until the next one has its turn.</summary>
    const int Rounds = 2;

    readonly Dictionary<int, AudioCDData> coolDowns = [];
    int turn;
    float heard;

    /// <summary>The music of the place where the player is.</summary>
    public int[] Tunes { get; private set; } = [];

    /// <summary>Strength and milliseconds of the vibration when a move is refused, when a button is pressed and when cards reach a customer.</summary>
    public int vibrativeType, vibrativeType_click, vibrativeType_comit;

    /// <inheritdoc cref="vibrativeType"/>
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

    /// <param name="cdTime">Seconds after which the sound can be heard again; the first call decides for all.</param>
    /// <returns>Whether it is played.</returns>
    public bool PlayAudio(int audioId, float cdTime = CoolDown) => PlayAudio(audioId, out _, cdTime);

    /// <param name="guid">For <see cref="StopAudio"/>; -1 when it is not played.</param>
    /// <inheritdoc cref="PlayAudio(int, float)"/>
    /// <param name="from">Heard from where the player sees it, if the sound is one of the scene.</param>
    public bool PlayAudio(int audioId, out int guid, float cdTime = CoolDown, GameObject? from = null)
    {
        guid = -1;
        if (AudioManager.Instance.GetAudioData(audioId) is not { } audio || (audio.VoiceType == VoiceType.Sound && GlobalData.SoundGameVolume <= Inaudible))
            return false;
        if (!coolDowns.TryGetValue(audioId, out var coolDown))
            coolDowns.Add(audioId, coolDown = new(cdTime));
        if (!coolDown.IsCanPlay())
            return false;
        coolDown.ResetCD();
        guid = (from == null ? UIAudioManager.Instance.Play(AudioCompositeType.Parallel, audioId) : SceneAudioManager.Instance.Play(from, audioId))![0];
        return true;
    }

    /// <summary>Lets a sound come from an object of the scene.</summary>
    /// <inheritdoc cref="PlayAudio(int, float)"/>
    public bool PlayAudio(int audioId, GameObject from) => PlayAudio(audioId, out _, from: from);

    public void StopAudio(int guid)
    {
        UIAudioManager.Instance.StopParallelAudioByGUID(guid);
        SceneAudioManager.Instance.StopByGUID(guid);
    }

    /// <summary>Changes the music. Several tunes take turns; those that play already go on.</summary>
    public void PlayBGM(params int[] audioIds)
    {
        if (!audioIds.SequenceEqual(Tunes))
            (Tunes, turn, heard) = (audioIds, 0, 0);
        PlayTurn();
    }

    public override void Updata(float elapsed, float realElapsed)
    {
        if (Tunes.Length < 2 || AudioMonoCtl.I.PlayingLength is not (> 0 and var length) || (heard += realElapsed) < length * Rounds)
            return;
        (turn, heard) = ((turn + 1) % Tunes.Length, 0);
        PlayTurn();
    }

    public void StopBGM() => AudioMonoCtl.I.StopAllAudioButID(0);

    /// <summary>For players who have switched it on, on devices that can.</summary>
    public void PlayVibrative(long milliseconds, int type)
    {
        if (GlobalData.Vibration == 0)
            return;
        SDKToolManager.VibrateStatic(milliseconds, type);
        CLog.Log($"当前震动的强度{type}:震动时间{milliseconds}");
    }

    void PlayTurn()
    {
        AudioMonoCtl.I.RegistAudio(Tunes[turn]);
        AudioMonoCtl.I.PlayAudio(Tunes[turn]);
    }

    /// <summary>Whatever stands still makes no noise. Who only looks elsewhere stops nothing.</summary>
    static void OnPause(object[] args)
    {
        if (args is [bool pause, PauseSource.ActiveTriggerPause])
            SceneAudioManager.Instance.PauseAll(pause);
    }

    static void OnButtonClick(object[] args) => PlayClickAudio();
}
