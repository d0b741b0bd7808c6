using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Rings when a finger comes upon it, also when the finger glides on from the one beside.</summary>
public sealed class Chime : Component, IPointerEnterHandler, IPointerDownHandler, IDragHandler
{
    int rangIn;

    public AudioClip? Sound { get; set; }

    /// <summary>Which recording of the sound.</summary>
    public int Note { get; set; }

    public void OnPointerEnter(PointerEvent e)
    {
        if (Input.Touches.Count > 0)
            Ring();
    }

    public void OnPointerDown(PointerEvent e) => Ring();

    /// <summary>Keeps the page from turning meanwhile.</summary>
    public void OnDrag(PointerEvent e) { }

    void Ring()
    {
        if (rangIn == Time.FrameCount || Sound == null)
            return;
        rangIn = Time.FrameCount;
        Audio.PlayOnce(Sound, take: Note);
        GetComponent<Animation>()?.Play();
    }
}
