using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Turns the music, or all other sounds, up and down.</summary>
public sealed class VolumeSlider : Component
{
    public bool IsMusic { get; set; }

    protected override void Start()
    {
        var slider = GetComponent<Slider>()!;
        slider.SetSilently(IsMusic ? Audio.MusicVolume : Audio.EffectsVolume);
        slider.ValueChanged += volume =>
        {
            if (IsMusic)
                Audio.MusicVolume = volume;
            else
                Audio.EffectsVolume = volume;
        };
    }
}
