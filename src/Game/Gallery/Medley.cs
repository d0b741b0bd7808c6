using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Plays several sounds one after the other when tapped.</summary>
public sealed class Medley : Component, IPointerClickHandler
{
    /// <summary>Ids of the sounds in their table, separated by spaces.</summary>
    public string Sounds { get; set; } = "";

    public void OnPointerClick(PointerEvent e) => UIAudioManager.Instance.Play(AudioCompositeType.Sequence, [.. Sounds.ToInts(' ')]);
}
