namespace GameFrame;

/// <summary>Row in the table of sounds.</summary>
public sealed class AudioData : BaseConfig
{
    public int id;
    public VoiceType VoiceType = VoiceType.Sound;

    /// <summary>An <see cref="AudioMode"/>.</summary>
    public int Atype = (int)AudioMode.A2D;

    /// <summary>An <see cref="AudioActionType"/>.</summary>
    public int Ptype = (int)AudioActionType.Once;

    /// <summary>Start and end of the part that is played, in seconds. An end of 0 stands for the end of the clip.</summary>
    public int StartTime, EndTime;

    /// <summary>Factor for the volume of the clip; 0 to leave it unchanged.</summary>
    public float Vol;

    /// <summary>Path of the clip, such as "Audio/Once/click.ogg".</summary>
    public string ResPath = "";

    public override object UniqueID => id;
}
