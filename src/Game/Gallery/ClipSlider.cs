using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A slider that follows a clip, and holds it at any moment when a finger moves it.</summary>
public sealed class ClipSlider : Component
{
    Slider slider = null!;

    public Animation Player { get; set; } = null!;

    protected override void Start()
    {
        slider = GetComponent<Slider>()!;
        slider.MaxValue = Player.Find()!.Length;
        slider.ValueChanged += moment =>
        {
            Player.Stop();
            Player.Sample(null, moment);
        };
    }

    protected override void Update()
    {
        if (Player.IsPlaying)
            slider.SetSilently(Player.Position % slider.MaxValue);
    }
}
