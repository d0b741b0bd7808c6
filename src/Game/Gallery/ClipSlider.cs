using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A slider that shows the position of an animation. Moving it stops the animation there.</summary>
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
            slider.SetWithoutNotify(Player.Position % slider.MaxValue);
    }
}
