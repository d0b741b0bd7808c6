using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A tap plays some sounds, one after the other.</summary>
public sealed class Medley : Component, IPointerClickHandler
{
    /// <summary>Their numbers in the table of sounds.</summary>
    public string Sounds { get; set; } = "";

    public void OnPointerClick(PointerEvent e) => UIAudioManager.Instance.Play(AudioCompositeType.Sequence, [.. Sounds.ToInts(' ')]);
}
