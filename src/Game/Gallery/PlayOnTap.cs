using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A tap plays what lies on an object: a clip, particles, a sound.</summary>
public sealed class PlayOnTap : Component, IPointerClickHandler
{
    /// <summary>This object, when none is named.</summary>
    public GameObject? What { get; set; }

    public static void Play(GameObject what)
    {
        what.GetComponent<ClipPlayer>()?.Play();
        what.GetComponent<ParticleSystem>()?.Play();
        what.GetComponent<AudioSource>()?.Play();
    }

    public void OnPointerClick(PointerEvent e) => Play(What ?? GameObject);
}
