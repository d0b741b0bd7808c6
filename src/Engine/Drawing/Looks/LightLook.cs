using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>Multiplies the brightness of a visual; 1 leaves it as it is. All visuals that share a look change together.</summary>
public sealed class LightLook(float brightness = 1.5f) : Look
{
    SKColorFilter filter = Create(brightness);

    public float Brightness
    {
        get => brightness;
        set
        {
            if (brightness == value)
                return;
            brightness = value;
            filter = Create(value);
            World.Current.Redraw();
        }
    }

    protected internal override SKColorFilter Filter => filter;

    static SKColorFilter Create(float brightness) => FilterLook.Create(1, new(brightness, brightness, brightness), 0);
}
