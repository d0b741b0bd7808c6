using SkiaSharp;

namespace Zoqa.Engine.Drawing;

/// <summary>Everything that wears it shines equally bright.</summary>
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
