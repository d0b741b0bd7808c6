using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A tap plays what lies on an object: a clip, particles, a sound.</summary>
public sealed class PlayOnTap : Component, IPointerClickHandler
{
    /// <summary>This object, when none is named.</summary>
    public GameObject? What { get; set; }

    /// <summary>The first one, when none is named.</summary>
    public string Clip { get; set; } = "";

    public void OnPointerClick(PointerEvent e)
    {
        var what = What ?? GameObject;
        what.GetComponent<ParticleSystem>()?.Play();
        what.GetComponent<AudioSource>()?.Play();
        if (what.GetComponent<Animation>() is not { } player)
            return;
        player.Play(Clip == "" ? null : Clip);
        if (player.Find() is { Wrap: WrapMode.Loop } rest && rest.Name != Clip)
            player.Queue(rest.Name);
    }
}
