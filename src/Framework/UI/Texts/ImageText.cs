using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Text that can contain images, and links for the player to tap.</summary>
public sealed class ImageText : Text, IPointerClickHandler
{
    /// <summary>Raised when the player taps a link, with the link's parameter.</summary>
    [Runtime] public Signal<string> HelfClick { get; set; } = new();

    /// <summary>Markup for an image, to be inserted into the text.</summary>
    /// <param name="name">Atlas and sprite, such as "ui/coin".</param>
    /// <param name="size">Height of the image.</param>
    public static string GetImageText(string name, int size) => $"<quad img={name} size={size} width=0.5 height=0.5/>";

    /// <summary>Markup for a link, to be inserted into the text.</summary>
    public static string GetLinkText(string text, string param) => $"<a href={param}>{text}</a>";

    public void OnPointerClick(PointerEvent e)
    {
        if (Placed.LinkAt(Transform.ScreenToLocal(e.Position)) is { } link)
            HelfClick.Raise(link);
    }

    // Taps beside the links reach what is behind the text.
    protected override bool Hit(Vector2 point) => Placed.LinkAt(point) != null;
}
