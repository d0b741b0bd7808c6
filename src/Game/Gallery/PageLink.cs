using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Opens a page of the gallery when its object is tapped.</summary>
public sealed class PageLink : Component, IPointerClickHandler
{
    public string Page { get; set; } = "";

    public void OnPointerClick(PointerEvent e) => GameObject.GetComponentInParent<PageTurner>()!.TurnTo(Page);
}
