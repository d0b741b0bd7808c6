using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Is gone after a tap, and there again after a while.</summary>
public sealed class Snack : Component, IPointerClickHandler
{
    const float SecondsToGrow = 2;

    public void OnPointerClick(PointerEvent e)
    {
        GameObject.SetActive(false);
        Tween.Call(SecondsToGrow, () => GameObject.SetActive(true)).OwnedBy(this);
    }
}
