namespace GameFrame;

/// <summary>Where an effect belongs: into the interface, on its way through it, between two points of it, or into the world.</summary>
public enum EffectType { Normal, Fly, Line, Scene }

/// <summary>A row of the effect table.</summary>
public sealed class EffectData : BaseConfig
{
    public int id;
    public int type;

    /// <summary>The template, below the folder of its type.</summary>
    public string res = "";

    /// <summary>Seconds until it is gone; 0 for one that stays until it is closed.</summary>
    public double duration;

    public override object UniqueID => id;

    /// <summary>Such as "Effect/UI/Stars".</summary>
    public string Path => $"Effect/{(EffectType)type switch
    {
        EffectType.Normal => "UI/",
        EffectType.Fly => "Fly/",
        EffectType.Line => "Line/",
        EffectType.Scene => "Scene/",
        _ => "",
    }}{res}";
}
