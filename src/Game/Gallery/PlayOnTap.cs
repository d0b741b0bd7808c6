using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Plays the clip, the particles and the sound on an object when tapped.</summary>
public sealed class PlayOnTap : Component, IPointerClickHandler
{
    /// <summary>The object to play; null for this object.</summary>
    public GameObject? What { get; set; }

    public static void Play(GameObject what)
    {
        what.GetComponent<ClipPlayer>()?.Play();
        what.GetComponent<ParticleSystem>()?.Play();
        what.GetComponent<AudioSource>()?.Play();
    }

    public void OnPointerClick(PointerEvent e) => Play(What ?? GameObject);
}
