using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Disappears when it is clicked, and comes back after a while.</summary>
public sealed class Snack : Component, IPointerClickHandler
{
    const float SecondsToGrow = 2;

    public void OnPointerClick(PointerEvent e)
    {
        GameObject.SetActive(false);
        Tween.Call(SecondsToGrow, () => GameObject.SetActive(true)).OwnedBy(this);
    }
}
