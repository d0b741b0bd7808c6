using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Starts the game when tapped. Leaving the game leads back to the gallery.</summary>
public sealed class ShopDoor : Component, IPointerClickHandler
{
    public void OnPointerClick(PointerEvent e) => GameFrameEntry.StartGame(Startup.FirstScene, Scenes.Current!);
}
