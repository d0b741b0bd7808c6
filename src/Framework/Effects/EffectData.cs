namespace GameFrame;

/// <summary>
/// Type of an effect: in a fixed place on a screen, flying across it, a line between two points, or in the world.
/// </summary>
public enum EffectType { Normal, Fly, Line, Scene }

/// <summary>Row in the table of effects.</summary>
public sealed class EffectData : BaseConfig
{
    public int id;

    /// <summary>An <see cref="EffectType"/>.</summary>
    public int type;

    /// <summary>Path of the template, below the folder for the type.</summary>
    public string res = "";

    /// <summary>Seconds until the effect ends; 0 if it lasts until it is closed.</summary>
    public double duration;

    public override object UniqueID => id;

    /// <summary>Full path of the template, such as "Effect/UI/Stars".</summary>
    public string Path => $"Effect/{(EffectType)type switch
    {
        EffectType.Normal => "UI/",
        EffectType.Fly => "Fly/",
        EffectType.Line => "Line/",
        EffectType.Scene => "Scene/",
        _ => "",
    }}{res}";
}
