using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Opens a page of the gallery when its object is tapped.</summary>
public sealed class PageLink : Component, IPointerClickHandler
{
    public string Page { get; set; } = "";

    /// <summary>Index of the page.</summary>
    public int Number => Pages.NumberOf(Page);

    PageTurner Pages => GameObject.GetComponentInParent<PageTurner>()!;

    public void OnPointerClick(PointerEvent e) => Pages.TurnTo(Number);
}
