using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Plays a note when a finger touches it, or slides to it from another chime.</summary>
public sealed class Chime : Component, IPointerEnterHandler, IPointerDownHandler, IDragHandler
{
    int lastFrame;

    public AudioClip? Sound { get; set; }

    /// <summary>Index of the recording to play.</summary>
    public int Note { get; set; }

    public void OnPointerEnter(PointerEvent e)
    {
        if (Input.Touches.Count > 0)
            Ring();
    }

    public void OnPointerDown(PointerEvent e) => Ring();

    // Without this method, a finger that slides across the chimes would turn the page.
    public void OnDrag(PointerEvent e) { }

    void Ring()
    {
        if (lastFrame == Time.FrameCount || Sound == null)
            return;
        lastFrame = Time.FrameCount;
        Audio.PlayOnce(Sound, take: Note);
        GetComponent<Animation>()?.Play();
    }
}
