using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Leads into the game, and the game's own way out leads back here.</summary>
public sealed class ShopDoor : Component, IPointerClickHandler
{
    public void OnPointerClick(PointerEvent e) => GameFrameEntry.StartGame(Startup.FirstScene, Scenes.Current!);
}
