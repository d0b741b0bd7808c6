using Zoqa.Engine;

namespace Zoqa.Gallery;

/// <summary>Arranges its row again whenever its width has changed.</summary>
public sealed class Signboard : Component
{
    float width;

    protected override void LateUpdate()
    {
        if (Set(ref width, GameObject.RectTransform.Size.X))
            GetComponent<HorizontalLayout_FitM>()!.CenterElement();
    }
}
