using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Sets the volume of the music or of all other sounds.</summary>
public sealed class VolumeSlider : Component
{
    public bool IsMusic { get; set; }

    protected override void Start()
    {
        var slider = GetComponent<Slider>()!;
        slider.SetWithoutNotify(IsMusic ? Audio.MusicVolume : Audio.EffectsVolume);
        slider.ValueChanged += volume =>
        {
            if (IsMusic)
                Audio.MusicVolume = volume;
            else
                Audio.EffectsVolume = volume;
        };
    }
}
