using Zoqa.Engine;

namespace Zoqa.Gallery;

/// <summary>Lays its row anew whenever there is more or less room.</summary>
public sealed class Signboard : Component
{
    float width;

    protected override void LateUpdate()
    {
        if (Set(ref width, GameObject.RectTransform.Size.X))
            GetComponent<HorizontalLayout_FitM>()!.CenterElement();
    }
}
