using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>A text with pictures in its lines and links that can be tapped.</summary>
public sealed class ImageText : Text, IPointerClickHandler
{
    /// <summary>Tells what the tapped link stands for.</summary>
    [Runtime] public Signal<string> HelfClick { get; set; } = new();

    /// <summary>A picture, written as a part of the text.</summary>
    /// <param name="name">Atlas and sprite, such as "ui/coin".</param>
    /// <param name="size">Its height.</param>
    public static string GetImageText(string name, int size) => $"<quad img={name} size={size} width=0.5 height=0.5/>";

    /// <summary>A link, written as a part of the text.</summary>
    public static string GetLinkText(string text, string param) => $"<a href={param}>{text}</a>";

    public void OnPointerClick(PointerEvent e)
    {
        if (Placed.LinkAt(Transform.ScreenToLocal(e.Position)) is { } link)
            HelfClick.Raise(link);
    }
}
