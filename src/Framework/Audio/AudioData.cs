namespace GameFrame;

/// <summary>A row of the sound table.</summary>
public sealed class AudioData : BaseConfig
{
    public int id;
    public VoiceType VoiceType = VoiceType.Sound;
    public int Atype = (int)AudioMode.A2D;
    public int Ptype = (int)AudioActionType.Once;

    /// <summary>The part of the clip that is played, in seconds; without an end, all the rest of it.</summary>
    public int StartTime, EndTime;

    /// <summary>On top of the clip's own volume; 0 for no change.</summary>
    public float Vol;

    /// <summary>The clip, such as "Audio/Once/click.ogg".</summary>
    public string ResPath = "";

    public override object UniqueID => id;
}
