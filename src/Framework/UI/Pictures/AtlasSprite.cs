using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Shows a sprite of an atlas that is read only when somebody sees the object, and let go when nobody does.</summary>
public sealed class AtlasSprite : Component
{
    Image? image;

    public string atlasName { get; set; } = "";

    public string spriteName { get; set; } = "";

    protected override void Awake() => image = GetComponent<Image>();

    protected override void OnEnable() => image.SetSprite(spriteName, atlasName);

    protected override void OnDisable() => image?.Sprite = null;
}
