namespace Zoqa.Engine.Motion;

/// <summary>How the speed of a change varies. In starts slowly, Out ends slowly, InOut does both.</summary>
public enum Ease
{
    Linear,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InSine, OutSine, InOutSine,
    InExpo, OutExpo, InOutExpo,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce,
}

public static class Eases
{
    /// <summary>Default strength of the Back eases: the value goes beyond its target by about a tenth of the change.</summary>
    public const float Overshoot = 1.70158f;

    /// <summary>
    /// Converts progress in time into progress of the change, both from 0 to 1. Some eases leave that range on the way.
    /// </summary>
    public static float At(this Ease ease, float time, float overshoot = Overshoot)
    {
        if (ease == Ease.Linear || time <= 0 || time >= 1)
            return Math.Clamp(time, 0, 1);
        // After Linear, the eases come in groups of three: In, Out and InOut.
        var family = ((int)ease - 1) / 3;
        return (((int)ease - 1) % 3) switch
        {
            0 => EaseIn(family, time, overshoot),
            1 => 1 - EaseIn(family, 1 - time, overshoot),
            _ when time < 0.5f => EaseIn(family, 2 * time, overshoot) / 2,
            _ => 1 - EaseIn(family, 2 - 2 * time, overshoot) / 2,
        };
    }

    static float EaseIn(int family, float t, float overshoot) => family switch
    {
        0 => t * t,
        1 => t * t * t,
        2 => t * t * t * t,
        3 => 1 - MathF.Cos(t * MathF.PI / 2),
        4 => MathF.Pow(2, 10 * (t - 1)),
        5 => t * t * ((overshoot + 1) * t - overshoot),
        6 => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
        _ => 1 - Bounce(1 - t),
    };

    static float Bounce(float t)
    {
        const float height = 7.5625f, width = 2.75f;
        var (middle, floor) = t switch
        {
            < 1 / width => (0f, 0f),
            < 2 / width => (1.5f, 0.75f),
            < 2.5f / width => (2.25f, 0.9375f),
            _ => (2.625f, 0.984375f),
        };
        t -= middle / width;
        return height * t * t + floor;
    }
}
